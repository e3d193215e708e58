/*
 * Starts all checks at once as child processes, waits until each has ended and turns their results
 * into one exit code. A failed check doesn't stop the others, because its promise resolves to
 * false instead of rejecting.
 */
import { spawn } from 'node:child_process'
import { join } from 'node:path'

import { root } from './build'

/** The quick part of the tests: each runs beside the others, and only what fails is shown in full. */
const checks: Record<string, [command: string, ...args: string[]]> = {
  'types, phones': ['tsc', '--noEmit', '-p', 'tsconfig.json'],
  'types, browser': ['tsc', '--noEmit', '-p', 'tsconfig.web.json'],
  lint: ['eslint', '.'],
  format: ['prettier', '--check', '--log-level', 'warn', '.'],
  'import rules': ['depcruise', '--config', '.dependency-cruiser.cjs', '--output-type', 'err', '.'],
  'unit tests': ['jest', '--maxWorkers=50%'],
}

const run = (name: string, [command, ...args]: [string, ...string[]]) =>
  new Promise<boolean>((resolve) => {
    const started = Date.now()
    const child = spawn(join(root, 'node_modules/.bin', command), args, { cwd: root })
    const output: Buffer[] = []
    child.stdout.on('data', (data: Buffer) => output.push(data))
    child.stderr.on('data', (data: Buffer) => output.push(data))
    // Unlike 'exit', 'close' comes after both output streams have ended, so the text is complete.
    // A check killed by a signal has the code null and counts as failed.
    child.on('close', (code) => {
      const text = Buffer.concat(output).toString()
      const seconds = ((Date.now() - started) / 1000).toFixed(0)
      console.log(`${code === 0 ? 'passed' : 'FAILED'}  ${name} (${seconds} s)`)
      // Jest shows the end of its output even when it passes, for its summary.
      if (code !== 0 || command === 'jest') console.log(code === 0 ? text.split('\n').slice(-6).join('\n') : text)
      resolve(code === 0)
    })
  })

async function main() {
  const results = await Promise.all(Object.entries(checks).map(([name, command]) => run(name, command)))
  const failed = results.filter((passed) => !passed).length
  console.log(`checks: ${results.length - failed} passed, ${failed} failed`)
  // If one of the six checks fails, the line above says 5 passed, 1 failed, and the exit code is
  // 1.
  process.exit(failed === 0 ? 0 : 1)
}

void main()
