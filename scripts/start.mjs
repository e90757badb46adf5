import { build } from './build.mjs'
import { root, task } from './packages.mjs'

await task(async () => {
  await build()
  await import(`${root}/dist/sandbox/main.js`)
})
