/*
 * Draws a group of switches, one for each item, and reports the whole new list of ticked values
 * when one is switched. It keeps no state: a tick appears only after the owner has passed the new
 * list back as `value`. The group takes its id and description from the surrounding field unless
 * it is given its own id.
 */
import { ScrollArea } from '@/ui/scroll/ScrollArea'
import { SwitchField } from '../fields/SwitchField'
import { labelIdOf, useFieldTies } from '../frame/fieldTies'
import { type Attribute, type ChoiceValue, readAttribute, readText } from './attributes'
import './CheckboxSet.css'

interface CheckboxSetProps<Item extends object> {
  readonly id?: string
  readonly items?: readonly Item[] | undefined
  /** The values of the ticked items. */
  readonly value?: unknown
  readonly attributeValue?: Attribute<Item>
  readonly attributeLabel?: Attribute<Item>
  readonly onChange?: (value: readonly unknown[], component: { readonly props: CheckboxSetProps<Item> }) => void
}

/**
 * Returns a new list and leaves the owner's untouched. A newly ticked value goes to the end, so
 * the list follows the order of ticking: ['b'] and 'a' give ['b', 'a'].
 */
function toggled(list: readonly unknown[], value: ChoiceValue | undefined): readonly unknown[] {
  const at = list.indexOf(value)
  return at < 0 ? [...list, value] : list.toSpliced(at, 1)
}

/** Checkboxes for a few answers. Used in a `FieldFrame`; the owner keeps the value. */
export function CheckboxSet<Item extends object>(props: CheckboxSetProps<Item>) {
  const { id, items, value, attributeValue = 'value', attributeLabel = 'label', onChange } = props
  const ties = useFieldTies()
  // Anything but a list, null included, counts as nothing ticked.
  const ticked: readonly unknown[] = Array.isArray(value) ? value : []
  if (!items) return null
  return (
    <ScrollArea
      role="group"
      id={id ?? ties.id}
      aria-labelledby={labelIdOf(ties.id)}
      aria-describedby={ties['aria-describedby']}
      className="ryx-checkboxes"
    >
      {items.map((item, index) => {
        // Values are matched strictly, so 1 and "1" differ, and items that share a value are
        // ticked together.
        const itemValue = readAttribute(item, attributeValue)
        return (
          <SwitchField
            // biome-ignore lint/suspicious/noArrayIndexKey: two payments may fall on one day
            key={index}
            value={ticked.includes(itemValue)}
            labelText={<span>{readText(item, attributeLabel)}</span>}
            onSwitch={() => onChange?.(toggled(ticked, itemValue), { props })}
          />
        )
      })}
    </ScrollArea>
  )
}
