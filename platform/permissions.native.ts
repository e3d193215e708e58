import { PermissionsAndroid, Platform } from 'react-native'

const { READ_EXTERNAL_STORAGE, WRITE_EXTERNAL_STORAGE, RECORD_AUDIO, CAMERA, POST_NOTIFICATIONS } =
  PermissionsAndroid.PERMISSIONS

const permissions = {
  readStorage: READ_EXTERNAL_STORAGE,
  writeStorage: WRITE_EXTERNAL_STORAGE,
  microphone: RECORD_AUDIO,
  camera: CAMERA,
  notifications: POST_NOTIFICATIONS,
}

export type Permission = keyof typeof permissions

/** The system's answer to one permission of Android. Other systems ask by themselves at the first use. */
export async function askPermission(permission: Permission): Promise<'granted' | 'denied' | 'blocked'> {
  if (Platform.OS !== 'android') return 'granted'
  const answer = await PermissionsAndroid.request(permissions[permission])
  return answer === 'never_ask_again' ? 'blocked' : answer
}
