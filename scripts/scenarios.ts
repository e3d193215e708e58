import { rmSync } from 'node:fs'
import { join } from 'node:path'

import { exportApp, root, tool, webBuild } from './build'

/**
 * `npm run scenarios`: what a teacher does, in a real browser against the stand-in. `--pictures` also writes a picture
 * of every screen that is opened; further arguments go to the test runner.
 */
const pictures = process.argv.includes('--pictures')
const others = process.argv.slice(2).filter((argument) => argument !== '--pictures')

exportApp(['web'], webBuild)
if (pictures) rmSync(join(root, 'pictures'), { recursive: true, force: true })
tool('playwright', ['test', ...others], pictures ? { PICTURES: '1' } : {})
