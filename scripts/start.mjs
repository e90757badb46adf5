/*
 * Builds, then starts the sandbox by importing its bundle, which the build has just written.
 */
import { build } from './build.mjs'
import { task } from './packages.mjs'

await task(async () => {
  await build()
  await import('../dist/sandbox/main.js')
})
