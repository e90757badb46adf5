/*
 * Builds the client and the bare page one after the other and reports the compressed script of
 * each first load, so that the libraries' share can be told from the client's own.
 */
import { barePage, withBuild } from '../benchPage.mjs'
import { firstLoadSize } from '../firstLoad.mjs'

export const name = 'First load, compressed script'
export const target = '120 kB'

const inKilobytes = size => `${(size / 1000).toFixed(1)} kB`

export async function measure() {
  const client = await withBuild('index.html', outDir => firstLoadSize(outDir))
  const bare = await withBuild(barePage, outDir => firstLoadSize(outDir, barePage))
  return `${inKilobytes(client)}, beside ${inKilobytes(bare)} with nothing but React, Redux and the router`
}
