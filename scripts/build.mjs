/*
 * Builds the client, then the server bundle from `sandbox/main.ts`, and at last compresses the
 * client's assets. Other scripts import `build`; run by itself, the file wraps it in `task`.
 */
import { mkdirSync, rmSync } from 'node:fs'
import { root, run, task } from './packages.mjs'
import { precompress } from './precompress.mjs'

/** The client goes to dist/client, the sandbox that serves it to dist/sandbox. */
export async function build() {
  rmSync(`${root}/dist`, { recursive: true, force: true })
  mkdirSync(`${root}/dist`)
  await run('vite', 'build', '--logLevel', 'warn')
  await run('vite', 'build', '--logLevel', 'warn', '--ssr', 'sandbox/main.ts', '--outDir', 'dist/sandbox')
  // Comes last, as it reads the finished `assets` folder.
  await precompress(`${root}/dist/client`)
}

if (process.argv[1]?.endsWith('build.mjs')) {
  await task(async () => {
    await build()
    console.log('The client is in dist/client.')
  })
}
