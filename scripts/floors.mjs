import { readdirSync, readFileSync } from 'node:fs'
import { posix } from 'node:path'
import { Refusal, task } from './packages.mjs'

/** The folders of `src/`, from the top. Those in one line share a floor; "+" joins two that count as one. */
const floors = [
  'app',
  'catalogue',
  'home auth',
  'accounts cards deposits credits brokerage insurance transfers fps services messaging profile map',
  'productPages',
  'payments',
  'history',
  'confirmation',
  'documents',
  'products',
  'forms',
  'ui',
  'navigation',
  'platform',
  'icons',
  'core+i18n',
]

const places = new Map(
  floors.flatMap((floor, depth) =>
    floor.split(' ').flatMap(room => room.split('+').map(folder => [folder, { room, depth }])),
  ),
)

/** The entries, which lie in `src/` itself, belong to `app`. */
const folderOf = file => (file.includes('/') ? file.split('/')[0] : 'app')

/** `import` and `export … from`, but neither `import type` nor `import()`. */
const valueImports = /^(?:import|export)\s+(?!type\s)(?:[\w\s{},*$]+?\sfrom\s+)?['"]([^'"]+)['"]/gm

function targetOf(file, module) {
  if (module.startsWith('.')) return posix.join(posix.dirname(file), module)
  if (/^@(sandbox|test)\//.test(module)) return `../${module.slice(1)}`
  return /^(@|\/src)\//.test(module) ? posix.normalize(module.replace(/^(@|\/src)\//, '')) : undefined
}

/** The imports by which a file breaks the order of the floors. The file is named from `src/`. */
export function faultsOf(file, code) {
  const folder = folderOf(file)
  const own = places.get(folder)
  if (!own) return [`src/${file}: give ${folder}/ a floor in scripts/floors.mjs and ARCHITECTURE.md`]
  return [...code.matchAll(valueImports)].flatMap(({ 1: module, index }) => {
    const target = targetOf(file, module)
    if (target === undefined) return []
    const other = places.get(folderOf(target))
    if (other && (other.room === own.room || other.depth > own.depth)) return []
    const line = code.slice(0, index).split('\n').length
    const where = other ? `${other.depth === own.depth ? 'beside' : 'above'} ${folder}/` : 'on no floor'
    return `src/${file}:${line}: '${module}' stands ${where}`
  })
}

export function checkFloors(sources = 'src') {
  const faults = readdirSync(sources, { recursive: true })
    .map(file => file.replaceAll('\\', '/'))
    .filter(file => /\.tsx?$/.test(file) && !/\.test\.tsx?$/.test(file))
    .flatMap(file => faultsOf(file, readFileSync(`${sources}/${file}`, 'utf8')))
  if (faults.length === 0) return
  const advice = 'Values are imported downwards only. Move what is shared down, or use import type, import() or a port.'
  throw new Refusal([...faults, advice].join('\n'))
}

if (process.argv[1]?.endsWith('floors.mjs')) await task(checkFloors)
