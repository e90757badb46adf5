/*
 * Builds the client and then runs Vitest's `engines` project, once every command that it needs is
 * found on the path.
 */
import { build } from './build.mjs'
import { onPath } from './chromium.mjs'
import { Refusal, run, task } from './packages.mjs'

/**
 * Command to Debian package: without `xvfb-run`, the message asks for `xvfb`.
 */
const needed = { 'firefox-esr': 'firefox-esr', WebKitWebDriver: 'webkit2gtk-driver', 'xvfb-run': 'xvfb' }

await task(async () => {
  const missing = Object.keys(needed).filter(command => !onPath([command]))
  if (missing.length > 0) {
    const packages = missing.map(command => needed[command]).join(' ')
    throw new Refusal(`Safari's engine and Firefox are needed (Debian: apt-get install ${packages}).`)
  }
  await build()
  await run('vitest', 'run', '--project', 'engines', '--reporter=./scripts/briefReporter.ts')
})
