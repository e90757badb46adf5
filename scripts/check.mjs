import { checkFloors } from './floors.mjs'
import { run, task } from './packages.mjs'

export function check() {
  run('tsc', '--noEmit')
  run('biome', 'check', '--error-on-warnings')
  checkFloors()
}

if (process.argv[1]?.endsWith('check.mjs')) await task(check)
