import { build } from './build.mjs'
import { check } from './check.mjs'
import { findChromium } from './chromium.mjs'
import { checkFirstLoad } from './firstLoad.mjs'
import { run, task } from './packages.mjs'

await task(() => {
  process.env.CHROMIUM = findChromium()
  check()
  run('vitest', 'run', '--project', 'client', '--project', 'sandbox')
  build()
  checkFirstLoad()
  run('vitest', 'run', '--project', 'journeys')
})
