import { build } from './build.mjs'
import { check } from './check.mjs'
import { findChromium } from './chromium.mjs'
import { checkFirstLoad } from './firstLoad.mjs'
import { run, task } from './packages.mjs'

const runTests = project => run('vitest', 'run', '--project', project, '--reporter=./scripts/briefReporter.ts')

await task(async () => {
  process.env.CHROMIUM = findChromium()
  await check()
  // The client's tests leave cores free. The journeys need them all.
  await Promise.all([runTests('client'), runTests('sandbox'), build()])
  checkFirstLoad()
  await runTests('journeys')
})
