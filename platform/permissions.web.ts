export type Permission = 'readStorage' | 'writeStorage' | 'microphone' | 'camera' | 'notifications'

/** A browser asks by itself at the first use. */
export const askPermission = async (_permission: Permission): Promise<'granted' | 'denied' | 'blocked'> => 'granted'
