import { readFileSync } from 'node:fs'
import { gzipSync } from 'node:zlib'
import { root } from './packages.mjs'

const limit = 220_000

/** The compressed size of the script that a browser loads before the sign-in page is usable. */
export function firstLoadSize(folder = `${root}/dist/client`) {
  const manifest = JSON.parse(readFileSync(`${folder}/.vite/manifest.json`, 'utf8'))
  const files = new Set()
  const add = name => {
    const chunk = manifest[name]
    if (!chunk || files.has(chunk.file)) return
    files.add(chunk.file)
    chunk.imports?.forEach(add)
  }
  // What the start path loads by itself, beside what its entry imports.
  for (const [name, chunk] of Object.entries(manifest)) {
    if (name === 'index.html' || startChunks.some(part => chunk.src?.includes(part))) add(name)
  }
  return [...files]
    .filter(file => file.endsWith('.js'))
    .reduce((sum, file) => sum + gzipSync(readFileSync(`${folder}/${file}`)).length, 0)
}

const startChunks = ['src/app/bootstrap', 'src/auth/login/LoginPage']

export function checkFirstLoad() {
  const size = firstLoadSize()
  console.log(`First load: ${(size / 1000).toFixed(1)} kB of compressed script (at most ${limit / 1000})`)
  if (size > limit) throw new Error('The first load has grown over its limit.')
}
