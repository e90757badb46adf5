import { rmSync } from 'node:fs'
import { root, run, task } from './packages.mjs'

/** The client goes to dist/client, the stand that serves it to dist/stand. */
export function build() {
  rmSync(`${root}/dist`, { recursive: true, force: true })
  run('vite', 'build', '--logLevel', 'warn')
  run('vite', 'build', '--logLevel', 'warn', '--ssr', 'stand/main.ts', '--outDir', 'dist/stand')
}

if (process.argv[1]?.endsWith('build.mjs')) await task(build)
