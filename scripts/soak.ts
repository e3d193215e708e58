import { parseArgs } from 'node:util'

import { tool } from './build'

/**
 * `npm run soak -- --seed N --steps M`: two phones and a colleague work at random while everything goes wrong that can.
 * It fails when something is lost or doubled, and tells the shortest way to get there.
 */
const { values } = parseArgs({ options: { seed: { type: 'string' }, steps: { type: 'string', default: '10000' } } })
const seed = values.seed ?? String(Math.floor(Math.random() * 1_000_000) + 1)
console.log(`seed ${seed}, ${values.steps} steps`)
tool('jest', ['tests/soak'], { SOAK_SEED: seed, SOAK_STEPS: values.steps })
console.log(`Nothing was lost, nothing was doubled (seed ${seed}).`)
