import { existsSync, mkdirSync, readFileSync, statSync, writeFileSync } from 'node:fs'
import { root } from './packages.mjs'

const packages = `${root}/node_modules`
const sources = {
  types: `${packages}/@typescript/typescript-${process.platform}-${process.arch}/lib/lib.dom.d.ts`,
  support: `${packages}/@mdn/browser-compat-data/data.json`,
  oldest: `${root}/scripts/oldestBrowsers.json`,
  rules: `${root}/scripts/pageTypes.mjs`,
}
/** TypeScript takes a package of this name in place of its own types of the page (`libReplacement`). */
const folder = `${packages}/@typescript/lib-dom`
const made = `${folder}/index.d.ts`

const numbersOf = version => version.replace('≤', '').split('.').map(Number)

function isSince(added, version) {
  if (typeof added !== 'string' || added === 'preview') return false
  const [[major, minor = 0], [oldestMajor, oldestMinor = 0]] = [numbersOf(added), numbersOf(version)]
  return major < oldestMajor || (major === oldestMajor && minor <= oldestMinor)
}

const isPlain = ({ flags, prefix, alternative_name, version_removed }) =>
  !flags && !prefix && !alternative_name && !version_removed

/**
 * The types of the page as the oldest supported browsers know it: a method that one of them lacks is optional, so that
 * code has to ask whether it is there.
 */
export function typesOf(types, support, oldest) {
  const isMissing = feature =>
    feature !== undefined &&
    Object.entries(oldest).some(([browser, version]) => {
      const releases = feature.__compat?.support[browser]
      return releases && ![releases].flat().some(it => isPlain(it) && isSince(it.version_added, version))
    })
  let owner = ''
  let suffix = ''
  const typeLine = line => {
    const head = /^(interface|declare var) (\w+)/.exec(line)
    if (head) {
      owner = head[2]
      suffix = head[1] === 'interface' ? '' : '_static'
    }
    const method = /^ {4}(\w+)(?=[(<])/.exec(line)?.[1]
    return method && isMissing(support.api[owner]?.[method + suffix]) ? line.replace(method, `${method}?`) : line
  }
  return types.split('\n').map(typeLine).join('\n')
}

/** Editors take the result as well, once it is written. */
export function writePageTypes() {
  const written = existsSync(made) ? statSync(made).mtimeMs : 0
  // An installed file may bear an old date of change, but not an old `ctime`.
  if (Object.values(sources).every(source => statSync(source).ctimeMs < written)) return
  const [types, support, oldest] = [sources.types, sources.support, sources.oldest].map(it => readFileSync(it, 'utf8'))
  mkdirSync(folder, { recursive: true })
  writeFileSync(made, typesOf(types, JSON.parse(support), JSON.parse(oldest)))
}
