import { spawn, spawnSync } from 'node:child_process'
import { createHash } from 'node:crypto'
import { existsSync, mkdirSync, readFileSync, rmSync, writeFileSync } from 'node:fs'
import { join } from 'node:path'

import { givenSettings } from './standinSettings'

export const root = join(__dirname, '..')
export const webBuild = join(root, 'dist/web')

type Environment = Readonly<Record<string, string>>

const pathOf = (command: string) => join(root, 'node_modules/.bin', command)
const inProject = (environment: Environment) => ({
  cwd: root,
  stdio: 'inherit' as const,
  env: { ...process.env, EXPO_OFFLINE: '1', EXPO_NO_TELEMETRY: '1', ...environment },
})

/** Runs a tool of the project; its output is shown. A failed tool ends the script with its exit code. */
export function tool(command: string, args: readonly string[], environment: Environment = {}) {
  const { status } = spawnSync(pathOf(command), args, inProject(environment))
  if (status !== 0) process.exit(status ?? 1)
}

/** The same beside this script, which goes on with its own work and ends with the tool. */
export function toolBeside(command: string, args: readonly string[], environment: Environment) {
  spawn(pathOf(command), args, inProject(environment)).on('exit', (status) => process.exit(status ?? 1))
}

/** Changes whenever a file that can end up in a bundle does. */
function sourceMark(settings: Record<string, string>) {
  const listed = spawnSync('git', ['ls-files', '-co', '--exclude-standard'], { cwd: root, encoding: 'utf8' }).stdout
  const hash = createHash('sha1').update(JSON.stringify(settings))
  for (const file of listed.split('\n').sort()) {
    const aside = /^(standin|tests|scripts|docs|bench|\.ci)\/|\.test\.tsx?$|\.md$/.test(file)
    if (file && !aside && existsSync(join(root, file))) hash.update(file).update(readFileSync(join(root, file)))
  }
  return hash.digest('hex')
}

/** Exports the application for the given platforms, unless the last export is of the same sources and settings. */
export function exportApp(platforms: readonly ('web' | 'android' | 'ios')[], folder: string) {
  const settings = givenSettings()
  const mark = sourceMark(settings)
  const markFile = join(folder, '.built-from')
  if (existsSync(markFile) && readFileSync(markFile, 'utf8') === mark) return
  rmSync(folder, { recursive: true, force: true })
  tool('expo', ['export', '--output-dir', folder, ...platforms.flatMap((name) => ['--platform', name])], settings)
  mkdirSync(folder, { recursive: true })
  writeFileSync(markFile, mark)
}
