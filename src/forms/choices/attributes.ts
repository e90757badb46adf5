import { getDescendantProp } from '@/core/utils/values'

export type ChoiceValue = string | number | boolean

/** Where to read a value in a record of any shape: the name of a field, or a function of the record. */
export type Attribute<Item> = string | ((item: Item) => unknown)

export const isChoiceValue = (value: unknown): value is ChoiceValue =>
  ['string', 'number', 'boolean'].includes(typeof value)

export function readAttribute<Item extends object>(item: Item, attribute: Attribute<Item>): ChoiceValue | undefined {
  const value = typeof attribute === 'function' ? attribute(item) : getDescendantProp(attribute, item)
  return isChoiceValue(value) ? value : undefined
}

export const readText = <Item extends object>(item: Item, attribute: Attribute<Item>): string =>
  String(readAttribute(item, attribute) ?? '')
