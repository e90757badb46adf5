/*
 * Checks propertiesOf against two small sources held as strings, so no file is read. The component
 * in one source takes part of its properties from an interface in the other, and the open function
 * of the module leads from the first to the second.
 */
import { expect, it } from 'vitest'
import { type Module, propertiesOf } from './propertiesOf'

const files: Readonly<Record<string, string>> = {
  './RowProps': `
export interface RowProps<Item extends { readonly id: string }>
  extends Omit<ListProps<Item>, 'hidden'> {
  readonly item: Item
}

interface ListProps<Item> {
  /** Not for rows. */
  readonly hidden?: boolean
  /** Told of a tap. */
  readonly onClick?: ((item: Item) => void) | undefined
}`,
  './Row': `
import { type RowProps } from './RowProps'

/** A row. */
export function Row<Item extends { readonly id: string }>({ item, to }: RowProps<Item> & LinkProps) {
  return null
}

interface LinkProps {
  /**
   * Where a tap leads,
   * or what it does.
   */
  readonly to?: string
}

export const ShortRow = (props: Pick<RowProps<Named>, 'item'>) => null`,
}
/**
 * Every module carries this same function, so imports can be followed from any of them. An unknown
 * path gives empty code, in which no declaration is found.
 */
const open = async (path: string): Promise<Module> => ({ code: files[path] ?? '', open })

it('reads the properties of a component, with those that it inherits', async () => {
  const row = await open('./Row')
  // Expected in both results. The format stays Item even for ShortRow, which asks for RowProps of
  // Named, because type arguments are not put in place of parameters.
  const item = { name: 'item', format: 'Item', isRequired: true, description: '' }
  expect(await propertiesOf('Row', row)).toEqual({
    component: 'Row',
    properties: [
      item,
      { name: 'onClick', format: '((item: Item) => void)', isRequired: false, description: 'Told of a tap.' },
      { name: 'to', format: 'string', isRequired: false, description: 'Where a tap leads, or what it does.' },
    ],
  })
  expect(await propertiesOf('ShortRow', row)).toEqual({ component: 'ShortRow', properties: [item] })
})
