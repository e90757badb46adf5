import { readFileSync } from 'node:fs'
import { gzipSync } from 'node:zlib'
import { root } from './packages.mjs'

const limit = 220_000

/** The page itself, and what the start fetches beside the page's own imports. */
const startModules = ['index.html', 'src/auth/login/LoginPage.tsx']

/** The compressed size of every script that a browser loads before the sign-in page is usable. */
export function firstLoadSize(folder = `${root}/dist/client`, modules = startModules) {
  const manifest = JSON.parse(readFileSync(`${folder}/.vite/manifest.json`, 'utf8'))
  const files = new Set()
  const add = name => {
    const chunk = manifest[name]
    if (!chunk) throw new Error(`The build has no part of its own for ${name}.`)
    if (files.has(chunk.file)) return
    files.add(chunk.file)
    chunk.imports?.forEach(add)
  }
  modules.forEach(add)
  const page = readFileSync(`${folder}/${modules[0]}`, 'utf8')
  for (const [tag, file] of page.matchAll(/<script [^>]*src="\/([^"]+)"/g))
    if (!tag.includes('nomodule')) files.add(file)
  return [...files].reduce((sum, file) => sum + gzipSync(readFileSync(`${folder}/${file}`)).length, 0)
}

export function checkFirstLoad() {
  const size = firstLoadSize()
  console.log(`First load: ${(size / 1000).toFixed(1)} kB of compressed script (at most ${limit / 1000})`)
  if (size > limit) throw new Error('The first load has grown over its limit.')
}
