import { AppVersionThatMustDeleteBefore } from '../../../config/constants'

type VersionStep = 'first' | 'same' | 'newer' | 'download'

/**
 * What an installed version means after the one that ran last. Names are compared as texts ("3.8" is newer than
 * "3.46"), the threshold as a decimal number. Records of the oldest versions must be downloaded again.
 */
export function versionStep(installed: string, stored: string | undefined, isSignedIn: boolean): VersionStep {
  if (!stored) return 'first'
  if (!(installed > stored)) return 'same'
  return isSignedIn && Number(stored) < AppVersionThatMustDeleteBefore ? 'download' : 'newer'
}
