import { keyValueStore } from '../platform/keyValueStore'
import { secureStore } from '../platform/secureStore'
import { isRecord, parseJson, text } from '../utils/reading'
import type { AppState } from './store'

/** The one with secrets comes last: a phone whose secure store refuses them still keeps the others. */
const slices = ['classGrade', 'examGrade', 'drafts', 'settingData', 'userData'] as const

type StoredState = Partial<{ [slice in (typeof slices)[number]]: object }>

const keyOf = (slice: string) => `primary.${slice}`
const secretsKey = 'primary.secrets'

/** The fields of `userData` that count as secrets: they rest apart, where the device keeps secrets. */
const withoutSecrets = (state: AppState['userData']) => {
  const { token, authenticationResultModel, data, ...rest } = state
  const { Token, ...openData } = data ?? {}
  return { open: { ...rest, data: data && openData }, secrets: { token, authenticationResultModel, Token } }
}

/** A record that can't be read leaves the defaults in place. */
function parse(text: string | null) {
  const value = parseJson(text ?? '')
  return isRecord(value) ? value : undefined
}

const readSecrets = () => parse(secureStore.get(secretsKey))

/** The token as the device keeps it; nothing where that can't be read. */
export const readToken = () => text(readSecrets()?.token)

/** What the last run left, slice by slice. Secrets without a stored state are a deleted installation's: they are ignored. */
export function readState(): StoredState {
  const stored: Record<string, Readonly<Record<string, unknown>>> = {}
  for (const slice of slices) {
    const record = parse(keyValueStore.get(keyOf(slice)))
    if (record) stored[slice] = record
  }
  const secrets = readSecrets()
  if (stored.userData && secrets) {
    const { Token, ...others } = secrets
    const data = stored.userData.data
    stored.userData = { ...stored.userData, ...others, ...(data && Token ? { data: { ...data, Token } } : {}) }
  }
  return stored
}

/** Writes the slices that differ between two states. */
export function writeState(state: AppState, written: AppState) {
  for (const slice of slices) {
    if (state[slice] === written[slice]) continue
    if (slice !== 'userData') {
      keyValueStore.set(keyOf(slice), JSON.stringify(state[slice]))
      continue
    }
    const { open, secrets } = withoutSecrets(state.userData)
    keyValueStore.set(keyOf(slice), JSON.stringify(open))
    const secretText = JSON.stringify(secrets)
    if (secretText !== JSON.stringify(withoutSecrets(written.userData).secrets)) secureStore.set(secretsKey, secretText)
  }
}
