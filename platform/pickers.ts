import * as DocumentPicker from 'expo-document-picker'
import { manipulateAsync, SaveFormat, type Action } from 'expo-image-manipulator'
import * as ImagePicker from 'expo-image-picker'
import { Image, Platform } from 'react-native'

/** A file as the system's picker hands it over. Its address may die with the page or be emptied by the system. */
export interface PickedFile {
  uri: string
  name?: string
  type?: string
  /** Bytes, where the system tells them. */
  size?: number
}

/** A single picture is taken over at this width and height at most: sharp on every screen, small on the way. */
const largestSide = 1500

const read = ({ uri, fileName, mimeType, fileSize }: ImagePicker.ImagePickerAsset): PickedFile => ({
  uri,
  name: fileName ?? undefined,
  type: mimeType,
  size: fileSize,
})

/** Writes a picture anew. Its name and type follow what it is now, whatever the phone had called it. */
async function rewrite(
  { uri, name }: PickedFile,
  actions: Action[],
  format: SaveFormat.JPEG | SaveFormat.PNG,
  compress: number,
) {
  const ending = format === SaveFormat.PNG ? 'png' : 'jpg'
  const written: PickedFile = {
    uri: (await manipulateAsync(uri, actions, { format, compress })).uri,
    name: name && `${name.replace(/\.[^.]*$/, '')}.${ending}`,
    type: `image/${format}`,
  }
  return written
}

async function fit(asset: ImagePicker.ImagePickerAsset): Promise<PickedFile> {
  const { width, height, mimeType } = asset
  const picked = read(asset)
  if (Math.max(width, height) <= largestSide) return picked
  const resize = width > height ? { width: largestSide } : { height: largestSide }
  try {
    return await rewrite(picked, [{ resize }], mimeType === 'image/png' ? SaveFormat.PNG : SaveFormat.JPEG, 1)
  } catch {
    return picked // A picture that can't be drawn here is still a file.
  }
}

/** One picture from the device, or nothing. */
export async function pickImage(): Promise<PickedFile | undefined> {
  const { assets } = await ImagePicker.launchImageLibraryAsync({ mediaTypes: ['images'], quality: 1 })
  return assets?.[0] && fit(assets[0])
}

/** Pictures in the order in which they were picked, or nothing. */
export async function pickImages(): Promise<PickedFile[] | undefined> {
  const { assets } = await ImagePicker.launchImageLibraryAsync({
    mediaTypes: ['images'],
    quality: 1,
    allowsMultipleSelection: true,
    orderedSelection: true,
  })
  return assets?.map(read)
}

/** A new picture from the camera; nothing when it was left without one, "refused" when the system keeps it closed. */
export async function takePhoto(): Promise<PickedFile | 'refused' | undefined> {
  if (!(await ImagePicker.requestCameraPermissionsAsync()).granted) return 'refused'
  const { assets } = await ImagePicker.launchCameraAsync({ mediaTypes: ['images'], quality: 1 })
  return assets?.[0] && fit(assets[0])
}

/** One file of any kind, or nothing. */
export async function pickDocument(): Promise<PickedFile | undefined> {
  const { assets } = await DocumentPicker.getDocumentAsync({
    // Android would copy on the thread that draws, and stand still for a whole film. There the file is read where it lies.
    copyToCacheDirectory: Platform.OS !== 'android',
    // Asked for its letters, a browser stands still in the same way.
    base64: false,
  })
  const asset = assets?.[0]
  return asset && { uri: asset.uri, name: asset.name, type: asset.mimeType, size: asset.size }
}

/** Width and height of a picture in pixels; nothing for what isn't one. */
export const imageSize = (uri: string) =>
  new Promise<{ width: number; height: number } | undefined>((resolve) => {
    Image.getSize(
      uri,
      (width, height) => resolve({ width, height }),
      () => resolve(undefined),
    )
  })

/** Writes a picture anew as JPEG in its own size; `quality` from 0 to 1. */
export const saveAsJpeg = (picked: PickedFile, quality: number) => rewrite(picked, [], SaveFormat.JPEG, quality)
