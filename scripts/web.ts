import { join } from 'node:path'

import { startStandin } from '../standin/server'
import { root, toolBeside } from './build'
import { givenSettings } from './standinSettings'

/** `npm run web`: the development server, which shows each change at once, against the stand-in. */
async function main() {
  const { url } = await startStandin({ port: 8081, dataFile: join(root, '.standin/data.json') })
  toolBeside('expo', ['start', '--web', '--port', '8082'], givenSettings(new URL(url).origin))
}

void main()
