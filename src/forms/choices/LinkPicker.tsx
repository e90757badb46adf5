/*
 * Shows items as a row of chips, with the surplus behind a button. `Links` draws the row and turns
 * a tap into a pick or a clear; `LinkPicker` either passes it the owner's value and callbacks, or
 * binds it to a form field and writes the new value there before it calls them. Without a form
 * field the callbacks get a single id, and the owner builds any list itself.
 */
import { useId, useState } from 'react'
import { isEmpty } from '@/core/utils/values'
import { Text } from '@/i18n/localize'
import { useShownTexts } from '@/i18n/shownTexts'
import { Chips } from '@/ui/chips/Chips'
import { FieldFrame, type FieldTexts } from '../frame/FieldFrame'
import { labelIdOf } from '../frame/fieldTies'
import { type ItemsMap, readField } from '../pickers/entries'
import type { FieldName } from '../state/declareForm'
import { FormField } from '../state/FormField'
import './LinkPicker.css'

type Id = string | number

interface LinkPickerProps<Item extends { readonly id: Id }> extends Pick<FieldTexts, 'labelText' | 'classModifiers'> {
  readonly items: readonly Item[]
  readonly itemsMap: Pick<ItemsMap<Item>, 'title' | 'titleLocResKey'>
  /** The form's field; without it the owner keeps the `value`. */
  readonly name?: FieldName
  /** An id, or a list of them. */
  readonly value?: unknown
  readonly multipleSelect?: boolean
  /** How many are shown before the link to the rest. */
  readonly limit?: number
  readonly visible?: boolean
  readonly onPick?: ((id: Id) => void) | undefined
  /** Called for a tap on a chosen item. */
  readonly onClear?: ((id: Id) => void) | undefined
}

/**
 * Gives one id and a list of ids the same form; an empty value becomes an empty list.
 */
const listOf = (value: unknown): readonly unknown[] => {
  if (Array.isArray(value)) return value
  return isEmpty(value) ? [] : [value]
}

function Links<Item extends { readonly id: Id }>(props: LinkPickerProps<Item>) {
  const { items, itemsMap, value, limit = 5, labelText, classModifiers, onPick, onClear } = props
  const [showAll, setShowAll] = useState(false)
  const id = useId()
  useShownTexts()

  // Ids are matched strictly: the number 1 doesn't choose an item with the id "1".
  const values = new Set(listOf(value))
  const chosen = items.filter(item => values.has(item.id))
  const isShort = !showAll && limit < items.length
  // In the short row the chosen items move to the front, so that cutting it can't hide them. The
  // full row keeps the given order.
  const ordered = isShort ? [...chosen, ...items.filter(item => !values.has(item.id))] : items
  // With 8 items, a limit of 5 and 2 chosen, the row has those 2 and 3 others, and 3 stay hidden.
  // With 6 chosen the row grows to 6.
  const shown = isShort ? ordered.slice(0, Math.max(limit, chosen.length)) : items
  if (shown.length === 0) return null

  const hidden = items.length - shown.length
  const chips = shown.map(item => ({
    code: item.id,
    label: readField(item, itemsMap.title, itemsMap.titleLocResKey),
  }))
  return (
    <FieldFrame labelText={labelText} labelHtmlFor={id} classModifiers={['plain', ...[classModifiers].flat()]}>
      <Chips
        id={id}
        aria-labelledby={labelText ? labelIdOf(id) : undefined}
        items={chips}
        value={chosen.map(item => item.id)}
        onPick={({ code }) => (values.has(code) ? onClear?.(code) : onPick?.(code))}
      >
        {(hidden > 0 || showAll) && (
          <button
            type="button"
            className="ryx-chips__chip ryx-chips__chip--more"
            aria-expanded={showAll}
            onClick={() => setShowAll(!showAll)}
          >
            {showAll ? <Text k="linkPicker/hide" /> : <Text k="linkPicker/showMore" args={[hidden]} />}
          </button>
        )}
      </Chips>
    </FieldFrame>
  )
}

/** Short choices in a row, for filters: one of them or several. */
export function LinkPicker<Item extends { readonly id: Id }>(props: LinkPickerProps<Item>) {
  const { name, visible = true, multipleSelect = false, onPick, onClear } = props
  if (name === undefined) return visible && <Links {...props} />
  return (
    <FormField name={name} visible={visible}>
      {({ input }) => {
        // Read from the form's value, not from the items, so a multiple choice keeps ids that have
        // no item at the moment.
        const values = listOf(input.value)
        const pick = (id: Id) => {
          input.onChange(multipleSelect ? [...values, id] : id)
          onPick?.(id)
        }
        const clear = (id: Id) => {
          // A cleared single choice becomes null; a multiple one becomes an empty list when its
          // last id goes.
          input.onChange(multipleSelect ? values.filter(value => value !== id) : null)
          onClear?.(id)
        }
        return <Links {...props} value={input.value} onPick={pick} onClear={clear} />
      }}
    </FormField>
  )
}
