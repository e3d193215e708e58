import { join } from 'node:path'

import { startStandin } from '../standin/server'
import { exportApp, root, webBuild } from './build'

/** `npm start`: the browser version and the stand-in for the service, at one address. */
async function main() {
  exportApp(['web'], webBuild)
  const { url } = await startStandin({
    port: Number(process.env.PORT ?? 8080),
    webRoot: webBuild,
    dataFile: join(root, '.standin/data.json'),
  })
  console.log(`\nThe application runs at ${url}`)
}

main().catch((error: NodeJS.ErrnoException) => {
  console.error(error.code === 'EADDRINUSE' ? `${error.message}. Another port: PORT=8090 npm start` : error)
  process.exit(1)
})
