import { checkFloors } from './floors.mjs'
import { run, task } from './packages.mjs'
import { writePageTypes } from './pageTypes.mjs'

export async function check() {
  writePageTypes()
  await run('tsc', '--noEmit')
  await run('biome', 'check', '--error-on-warnings')
  checkFloors()
}

if (process.argv[1]?.endsWith('check.mjs')) await task(check)
