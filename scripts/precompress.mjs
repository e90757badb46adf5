import { readdir, readFile, writeFile } from 'node:fs/promises'
import { promisify } from 'node:util'
import { brotliCompress, gzip } from 'node:zlib'

const packings = { br: promisify(brotliCompress), gz: promisify(gzip) }

/**
 * Writes compressed copies beside the client's files, so that no server has to compress them for each customer. Only
 * beside those in `assets`, whose names contain a hash: any other file may be edited in a finished build.
 */
export async function precompress(folder) {
  const assets = `${folder}/assets`
  const files = (await readdir(assets)).filter(file => /\.(js|css|svg)$/.test(file))
  await Promise.all(
    files.map(async file => {
      const content = await readFile(`${assets}/${file}`)
      for (const [ending, pack] of Object.entries(packings))
        await writeFile(`${assets}/${file}.${ending}`, await pack(content))
    }),
  )
}
