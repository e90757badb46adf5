import { run, task } from './packages.mjs'

export function check() {
  run('tsc', '--noEmit')
  run('biome', 'check', '--error-on-warnings')
}

if (process.argv[1]?.endsWith('check.mjs')) await task(check)
