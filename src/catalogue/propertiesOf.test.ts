import { expect, it } from 'vitest'
import { propertiesOf } from './propertiesOf'

it('reads the properties of a component', () => {
  const source = `
interface RowProps<Item extends object> extends Omit<ListProps, 'item'> {
  readonly item: Item
  /**
   * Where a tap leads,
   * or what it does.
   */
  readonly to?: string | undefined
  /** Told of a tap. */
  readonly onClick?: () => void
}

interface Other {
  readonly unseen: string
}`
  expect(propertiesOf(source)).toEqual([
    {
      component: 'Row',
      properties: [
        { name: 'item', format: 'Item', isRequired: true, description: '' },
        {
          name: 'to',
          format: 'string',
          isRequired: false,
          description: 'Where a tap leads, or what it does.',
        },
        { name: 'onClick', format: '() => void', isRequired: false, description: 'Told of a tap.' },
      ],
    },
  ])
})
