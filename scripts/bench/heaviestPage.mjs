/*
 * Builds the client and reports the first entry of `pageSizes`, which therefore has to put the
 * heaviest page first.
 */
import { withBuild } from '../benchPage.mjs'
import { pageSizes } from '../firstLoad.mjs'

export const name = 'The heaviest page, compressed script beyond what the main page has'
export const target = '100 kB'

export async function measure() {
  const [heaviest] = await withBuild('index.html', pageSizes)
  return `${heaviest.name}, ${(heaviest.size / 1000).toFixed(1)} kB`
}
