/*
 * Reads the client's own source text, to show an entry's code beside the properties of the
 * components it imports. `readEntrySource` opens the entry, takes the capitalised names out of its
 * imports, opens each module relative to the entry and hands both to `propertiesOf`. In production
 * `files` is empty, so the answer is undefined.
 */
import { type ComponentProperties, type Module, propertiesOf } from './propertiesOf'

/** The client's own files as text; a build for customers contains none of them. */
const files =
  import.meta.env.MODE === 'production'
    ? {}
    : import.meta.glob<string>(['/src/**/*.{ts,tsx}', '!/src/**/*.test.*'], { query: '?raw', import: 'default' })

async function open(path: string): Promise<Module | undefined> {
  const read = files[`${path}.tsx`] ?? files[`${path}.ts`]
  if (!read) return undefined
  // From `/src/ui/list/ListRow`, `./Item` becomes `/src/ui/list/Item` and `@/core/money` becomes
  // `/src/core/money`.
  const pathOf = (module: string) => new URL(module.replace(/^@/, '/src'), `file://${path}`).pathname
  return { code: await read(), open: module => open(pathOf(module)) }
}

export interface EntrySource {
  readonly code: string
  readonly components: readonly ComponentProperties[]
}

/**
 * Default imports and `import type {` don't match.
 */
const imports = /import \{([^}]+)\} from '([.@][^']+)'/g

/** The code of an entry, and the properties of the components in it. */
export async function readEntrySource(file: string): Promise<EntrySource | undefined> {
  const entry = await open(file.replace(/\.tsx$/, ''))
  if (!entry) return undefined
  const components = [...entry.code.matchAll(imports)]
    .filter(([, , path]) => path !== '../Example')
    .flatMap(([, names = '', path = '']) =>
      [...names.matchAll(/(?<!type )\b[A-Z]\w+/g)].map(([name]) => ({ name, path })),
    )
  // A module that can't be opened adds nothing to the list.
  const read = async ({ name, path }: (typeof components)[number]) => {
    const module = await entry.open(path)
    return module ? [await propertiesOf(name, module)] : []
  }
  return { code: entry.code, components: (await Promise.all(components.map(read))).flat() }
}
