export interface Property {
  readonly name: string
  readonly format: string
  readonly isRequired: boolean
  readonly description: string
}

export interface ComponentProperties {
  readonly component: string
  readonly properties: readonly Property[]
}

/** A file of the client as text, with what reads the files that it imports. */
export interface Module {
  readonly code: string
  readonly open: (path: string) => Promise<Module | undefined>
}

const brackets: Readonly<Record<string, number>> = {
  '(': 1,
  '[': 1,
  '{': 1,
  '<': 1,
  ')': -1,
  ']': -1,
  '}': -1,
  '>': -1,
}

/** Comments and texts are whole tokens, and "=>" is no bracket. */
const tokens = /\/\*[\s\S]*?\*\/|\/\/.*|'[^'\n]*'|=>|[\s\S]/g

/** Cuts the text at the separators that stand in no brackets. */
function split(text: string, separator: string): readonly string[] {
  const parts: string[] = []
  let depth = 0
  let start = 0
  for (const { 0: token, index } of text.matchAll(tokens)) {
    if (token === separator && depth === 0) {
      parts.push(text.slice(start, index))
      start = index + 1
    }
    depth += brackets[token] ?? 0
  }
  return [...parts, text.slice(start)].map(part => part.trim()).filter(Boolean)
}

/** The members of "A & B" and "A | B". */
const typesIn = (type: string) => split(type, '&').flatMap(part => split(part, '|'))

/** What stands between the first bracket of the text and the one that closes it. */
function inside(text: string): string {
  let depth = 0
  let start = 0
  for (const { 0: token, index } of text.matchAll(tokens)) {
    const step = brackets[token] ?? 0
    if (step > 0 && depth === 0) start = index + 1
    depth += step
    if (step < 0 && depth === 0) return text.slice(start, index)
  }
  return ''
}

/** What follows the name of a declaration, without its type parameters. */
function afterName(code: string, pattern: string): string | undefined {
  const found = new RegExp(`^(?:export )?${pattern}\\b`, 'm').exec(code)
  if (!found) return undefined
  const rest = code.slice(found.index + found[0].length)
  return (rest.startsWith('<') ? rest.slice(inside(rest).length + 2) : rest).trim()
}

const plain = (comment = '') => comment.replace(/\s*\n\s*\*?\s*/g, ' ').trim()

const membersOf = (body: string): readonly Property[] =>
  split(body, '\n').flatMap((line, index, lines) => {
    const [, name, optional, kind, rest = ''] = /^(?:readonly )?(\w+)(\??)([:(])([\s\S]*)$/.exec(line) ?? []
    if (!name) return []
    const [, comment] = /^\/\*\*([\s\S]*)\*\/$/.exec(lines[index - 1] ?? '') ?? []
    const format = kind === '(' ? `(${rest}` : rest.trim()
    return [{ name, format: format.replace(/ \| undefined$/, ''), isRequired: !optional, description: plain(comment) }]
  })

/** The types of which an interface or an alias of this name is made. */
function declarationOf(code: string, name: string): readonly string[] | undefined {
  const alias = afterName(code, `type ${name}`)
  if (alias) return typesIn(alias.slice(1).split(/\n(?=\S)/)[0] ?? '')
  const rest = afterName(code, `interface ${name}`)
  if (!rest) return undefined
  const [head = '', body = ''] = split(rest.replace(/^(extends)?/, 'extends'), '{')
  return [`{${inside(`{${body}`)}}`, ...split(head.replace('extends', ''), ',')]
}

const moduleOf = (code: string, name: string) =>
  new RegExp(`import (?:type )?\\{[^}]*\\b${name}\\b[^}]*\\} from '([^']+)'`).exec(code)?.[1]

const keysIn = (union = ''): ReadonlySet<string> =>
  new Set([...union.matchAll(/'([^']+)'/g)].map(([, key = '']) => key))

/** The properties of a type. Those that it takes from a library, such as all attributes of an element, are left out. */
async function propertiesOfType(type: string, module: Module): Promise<readonly Property[]> {
  if (type.startsWith('{')) return membersOf(inside(type))
  const [, name = '', args] = /^(\w+)(<[\s\S]*)?$/.exec(type) ?? []
  const [inner = '', keys] = args ? split(inside(args), ',') : []
  const ofInner = () => propertiesOfTypes(typesIn(inner), module)
  if (name === 'Omit') return (await ofInner()).filter(property => !keysIn(keys).has(property.name))
  if (name === 'Pick') return (await ofInner()).filter(property => keysIn(keys).has(property.name))
  if (name === 'Partial') return (await ofInner()).map(property => ({ ...property, isRequired: false }))
  const own = name && declarationOf(module.code, name)
  if (own) return propertiesOfTypes(own, module)
  const path = name && moduleOf(module.code, name)
  const other = path ? await module.open(path) : undefined
  return other && declarationOf(other.code, name) ? propertiesOfType(name, other) : []
}

async function propertiesOfTypes(types: readonly string[], module: Module): Promise<readonly Property[]> {
  const all = (await Promise.all(types.map(type => propertiesOfType(type, module)))).flat()
  return [...new Map(all.toReversed().map(property => [property.name, property])).values()].toReversed()
}

/** The type of a component's only parameter: the text after "props:" or "}:". */
function parameterOf(code: string, component: string): string | undefined {
  const [parameter = ''] = split(
    inside(afterName(code, `(?:const ${component} = memo\\(function|function|const) ${component}`) ?? ''),
    ',',
  )
  return split(parameter, ':')[1]
}

/** Reads the properties of a component from its source, with those that it inherits. */
export async function propertiesOf(component: string, module: Module): Promise<ComponentProperties> {
  const type = parameterOf(module.code, component)
  return { component, properties: type ? await propertiesOfTypes(typesIn(type), module) : [] }
}
