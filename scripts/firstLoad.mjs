import { readFileSync } from 'node:fs'
import { brotliCompressSync } from 'node:zlib'
import { Refusal, root } from './packages.mjs'

const limit = 122_000

const manifestOf = folder => JSON.parse(readFileSync(`${folder}/.vite/manifest.json`, 'utf8'))

/** All scripts that these entries of the manifest need, with their imports. */
function scriptsOf(manifest, names) {
  const files = new Set()
  const add = name => {
    const { file, imports = [] } = manifest[name]
    if (files.has(file)) return
    files.add(file)
    imports.forEach(add)
  }
  names.forEach(add)
  return files
}

const sizeOf = (folder, files) =>
  [...files].reduce((sum, file) => sum + brotliCompressSync(readFileSync(`${folder}/${file}`)).length, 0)

/** The compressed size of every script that a browser loads before the sign-in page, a part of the start, is usable. */
export function firstLoadSize(folder = `${root}/dist/client`, page = 'index.html') {
  const files = scriptsOf(manifestOf(folder), [page])
  const markup = readFileSync(`${folder}/${page}`, 'utf8')
  for (const [, file] of markup.matchAll(/<script [^>]*src="\/([^"]+)"/g)) files.add(file)
  return sizeOf(folder, files)
}

/** Pages and windows with the size of their compressed scripts beyond the main page's, the largest first. */
export function pageSizes(folder = `${root}/dist/client`) {
  const manifest = manifestOf(folder)
  const entries = Object.entries(manifest)
  const ofMainPage = entries.filter(([key, { name }]) => key === 'index.html' || ['customer', 'home'].includes(name))
  const known = scriptsOf(
    manifest,
    ofMainPage.map(([key]) => key),
  )
  const ownScripts = key => [...scriptsOf(manifest, [key])].filter(file => !known.has(file))
  return entries
    .filter(([key, { isDynamicEntry }]) => isDynamicEntry && !key.includes('/catalogue/'))
    .map(([key, { name }]) => ({ name, size: sizeOf(folder, ownScripts(key)) }))
    .sort((one, other) => other.size - one.size)
}

export function checkFirstLoad() {
  const size = firstLoadSize()
  console.log(`First load: ${(size / 1000).toFixed(1)} kB of compressed script (at most ${limit / 1000})`)
  if (size <= limit) return
  throw new Refusal(
    `The first load is ${size - limit} bytes over its limit. It is all that src/main.tsx reaches without import():
look for a new import in src/app/start, src/auth/login, src/core, src/forms or a startingState.ts.
A file comes whole, also with what only other pages use of it: move that to a file of its own.`,
  )
}
