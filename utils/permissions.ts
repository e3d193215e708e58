import { askPermission, type Permission } from '../platform/permissions'

/**
 * A permission that the system no longer asks for ("blocked") counts as given: newer systems answer so for permissions
 * that they have given up, and what is really closed fails at its use.
 */
const request = (permission: Permission) => async () => (await askPermission(permission)) !== 'denied'

export const RequestPermissionStorage = request('readStorage')
export const RequestWritePermissionStorage = request('writeStorage')
export const RequestPermissionMicrophone = request('microphone')
export const RequestPermissionCamera = request('camera')
export const RequestPermissionNotification = request('notifications')
