import { build } from './build.mjs'
import { check } from './check.mjs'
import { findChromium } from './chromium.mjs'
import { checkFirstLoad } from './firstLoad.mjs'
import { run, task } from './packages.mjs'

const runTests = (...projects) =>
  run('vitest', 'run', ...projects.flatMap(name => ['--project', name]), '--reporter=./scripts/briefReporter.ts')

await task(async () => {
  process.env.CHROMIUM = findChromium()
  check()
  runTests('client', 'sandbox')
  await build()
  checkFirstLoad()
  runTests('journeys')
})
