import { rmSync } from 'node:fs'
import { root, run, task } from './packages.mjs'

/** The client goes to dist/client, the sandbox that serves it to dist/sandbox. */
export function build() {
  rmSync(`${root}/dist`, { recursive: true, force: true })
  run('vite', 'build', '--logLevel', 'warn')
  run('vite', 'build', '--logLevel', 'warn', '--ssr', 'sandbox/main.ts', '--outDir', 'dist/sandbox')
}

if (process.argv[1]?.endsWith('build.mjs')) await task(build)
