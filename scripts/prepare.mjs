// Makes `npm start` and `npm test` work straight after a clone: installs the packages and, where asked, a browser.
// It runs before any package is there, so it uses Node alone.
import { execFileSync, spawnSync } from 'node:child_process'
import { existsSync, readFileSync } from 'node:fs'

const run = (command, ...args) => execFileSync(command, args, { stdio: 'inherit' })
const onPath = (command) => spawnSync('sh', ['-c', `command -v ${command}`]).status === 0

const installed = 'node_modules/.package-lock.json'
const versions = (lock) =>
  JSON.stringify(
    Object.entries(JSON.parse(readFileSync(lock, 'utf8')).packages)
      .filter(([path, { optional }]) => path !== '' && !optional)
      .map(([path, { version }]) => [path, version]),
  )
if (!existsSync(installed) || versions(installed) !== versions('package-lock.json')) {
  console.log('Installing the packages …')
  run('npm', 'ci', '--no-audit', '--no-fund', '--loglevel=error')
}

if (process.argv.includes('--browser')) {
  const chromium = process.env.CHROMIUM_PATH
  if (chromium ? !existsSync(chromium) : !['chromium', 'chromium-browser', 'google-chrome'].some(onPath)) {
    if (!chromium && onPath('apt-get') && process.getuid?.() === 0) {
      console.log('Installing Chromium …')
      run('apt-get', 'update', '-qq')
      run('apt-get', 'install', '-y', '-qq', 'chromium')
    } else {
      console.error('The tests need Chromium: install it, or name its program in CHROMIUM_PATH.')
      process.exit(1)
    }
  }
}
