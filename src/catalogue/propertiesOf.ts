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

const declaration = /interface (\w+)Props(?:<[^{]*?>)?(?: extends [^{]+)? \{\n([\s\S]*?)\n\}/g
const property = /(?:\/\*\*((?:(?!\*\/)[\s\S])*)\*\/\s*)?readonly (\w+)(\??): (.+)/g

const plain = (comment = '') => comment.replace(/\s*\n\s*\*?\s*/g, ' ').trim()

/** Reads the properties of components from their source. */
export const propertiesOf = (source: string): readonly ComponentProperties[] =>
  [...source.matchAll(declaration)].map(([, component = '', body = '']) => ({
    component,
    properties: [...body.matchAll(property)].map(([, comment, name = '', optional, format = '']) => ({
      name,
      format: format.replace(/ \| undefined$/, ''),
      isRequired: !optional,
      description: plain(comment),
    })),
  }))
