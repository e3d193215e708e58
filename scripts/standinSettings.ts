import { readFileSync } from 'node:fs'
import { join } from 'node:path'
import { parseEnv } from 'node:util'

/**
 * The build settings that point at the stand-in. With an address they name it in full (a phone, a test); without,
 * the browser takes the address that it was opened from.
 */
export function standinSettings(address = ''): Record<string, string> {
  const values = parseEnv(readFileSync(join(__dirname, '../config/standin.env'), 'utf8')) as Record<string, string>
  return Object.fromEntries(
    Object.entries(values).map(([name, value]) => [name, value.startsWith('/') ? address + value : value]),
  )
}

/** The same for a build, in which what the environment sets goes before them. */
export const givenSettings = (address?: string) =>
  Object.fromEntries(
    Object.entries(standinSettings(address)).map(([name, value]) => [name, process.env[name] ?? value]),
  )
