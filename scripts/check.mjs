/*
 * Runs the static checks one after another, so that the first failure ends the run and the later
 * ones stay silent.
 */
import { readdirSync } from 'node:fs'
import { checkFloors } from './floors.mjs'
import { Refusal, root, run, task } from './packages.mjs'
import { writePageTypes } from './pageTypes.mjs'

/** Imports name no ending, so on a Mac and on Windows `./Link` may find `link.ts` beside `Link.tsx`. */
function checkCase() {
  const known = new Map()
  const pairs = []
  for (const folder of ['src', 'sandbox', 'test']) {
    for (const file of readdirSync(`${root}/${folder}`, { recursive: true })) {
      if (!/\.tsx?$/.test(file)) continue
      const module = `${folder}/${file}`.replace(/\.tsx?$/, '')
      // Two spellings under one lower-case key are a clash: `ui/Link.tsx` and `ui/link.ts` are
      // reported, but `ui/Link.ts` beside `ui/Link.tsx` isn't.
      const other = known.get(module.toLowerCase()) ?? module
      if (other !== module) pairs.push(`${other} and ${module}`)
      known.set(module.toLowerCase(), module)
    }
  }
  if (pairs.length > 0) throw new Refusal(`These names differ only in their case: ${pairs.join(', ')}`)
}

export async function check() {
  // Before `tsc`, which takes the types of the page from the package written here.
  writePageTypes()
  await run('tsc', '--noEmit')
  await run('biome', 'check', '--error-on-warnings')
  checkCase()
  checkFloors()
}

if (process.argv[1]?.endsWith('check.mjs')) await task(check)
