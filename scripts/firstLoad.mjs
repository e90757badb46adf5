import { readFileSync } from 'node:fs'
import { gzipSync } from 'node:zlib'
import { root } from './packages.mjs'

const limit = 190_000

/** The compressed size of every script that a browser loads before the sign-in page, a part of the start, is usable. */
export function firstLoadSize(folder = `${root}/dist/client`, page = 'index.html') {
  const manifest = JSON.parse(readFileSync(`${folder}/.vite/manifest.json`, 'utf8'))
  const files = new Set()
  const add = name => {
    const { file, imports = [] } = manifest[name]
    if (files.has(file)) return
    files.add(file)
    imports.forEach(add)
  }
  add(page)
  const markup = readFileSync(`${folder}/${page}`, 'utf8')
  for (const [tag, file] of markup.matchAll(/<script [^>]*src="\/([^"]+)"/g))
    if (!tag.includes('nomodule')) files.add(file)
  return [...files].reduce((sum, file) => sum + gzipSync(readFileSync(`${folder}/${file}`)).length, 0)
}

export function checkFirstLoad() {
  const size = firstLoadSize()
  console.log(`First load: ${(size / 1000).toFixed(1)} kB of compressed script (at most ${limit / 1000})`)
  if (size > limit) throw new Error('The first load has grown over its limit.')
}
