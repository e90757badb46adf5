import { type ComponentProperties, propertiesOf } from './propertiesOf'

/** The client's own files as text; a build for customers contains none of them. */
const files =
  import.meta.env.MODE === 'production'
    ? {}
    : import.meta.glob<string>('/src/**/*.tsx', { query: '?raw', import: 'default' })

const read = async (file: string): Promise<string | undefined> => files[file]?.()

/** The path of a module that an entry of the catalogue imports. */
const pathOf = (module: string) =>
  new URL(`${module.replace(/^@/, '/src')}.tsx`, 'file:///src/catalogue/entries/').pathname

export interface EntrySource {
  readonly code: string
  readonly components: readonly ComponentProperties[]
}

/** The code of an entry, and the properties of the components in it. */
export async function readEntrySource(file: string): Promise<EntrySource | undefined> {
  const code = await read(file)
  if (code === undefined) return undefined
  const modules = [...code.matchAll(/from '([.@]\/[^']+|\.\.\/[^']+)'/g)].map(([, module = '']) => pathOf(module))
  const used = modules.filter(module => !module.endsWith('/catalogue/Example.tsx'))
  const texts = await Promise.all(used.map(read))
  return { code, components: texts.flatMap(text => propertiesOf(text ?? '')) }
}
