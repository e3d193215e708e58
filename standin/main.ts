import { parseArgs } from 'node:util'

import { hostsOf, startStandin } from './server'

async function main() {
  const { values } = parseArgs({
    options: {
      port: { type: 'string', default: '8080' },
      web: { type: 'string' },
      data: { type: 'string' },
      world: { type: 'string', default: 'school' },
    },
  })
  // Any `world` other than `large` means `school`, so a misspelt one raises no error.
  const { url } = await startStandin({
    port: Number(values.port),
    webRoot: values.web,
    dataFile: values.data,
    world: values.world === 'large' ? 'large' : 'school',
  })
  console.log(`The stand-in runs at ${url}; its stored rows show at ${url}_standin/`)
  for (const [name, address] of Object.entries(hostsOf(url))) console.log(`${name.padEnd(7)}${address}`)
}

main().catch((error: unknown) => {
  console.error(error)
  process.exitCode = 1
})
