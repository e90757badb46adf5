/*
 * Shows items as pressable rows and keeps the chosen ids in a form field, with no copy of the
 * choice in local state. A click computes a new array of ids and hands it to the field, and the
 * rows are drawn from what comes back. Two effects adjust the field without a click: one chooses a
 * sole required item, the other empties the field when the items disappear.
 */
import { useEffect, useEffectEvent, useRef } from 'react'
import { type ItemsMap, type PickerItem, toEntry } from '@/forms/pickers/entries'
import { SearchableListItem } from '@/forms/pickers/list/SearchableListItem'
import type { FieldName } from '@/forms/state/declareForm'
import { useField } from '@/forms/state/useField'
import { Text } from '@/i18n/localize'
import { Button } from '@/ui/button/Button'
import './filters.css'

interface FilterPickerProps<Item extends PickerItem> {
  /** The field holds the ids of what is chosen. */
  readonly name: FieldName
  readonly items: readonly Item[]
  readonly itemsMap: ItemsMap<Item>
  /** Chooses the item by itself if there is only one. */
  readonly required?: boolean
  /** This many chosen items are left out of the count below the list. */
  readonly showCount?: number
  /**
   * Rows past this limit are not drawn, but chosen items among them still count in the summary.
   */
  readonly itemsLimit?: number
  /** Names the list for screen readers. */
  readonly 'aria-labelledby'?: string
}

/**
 * A field that is not set yet, or holds something other than an array, counts as nothing chosen.
 */
const idsIn = (value: unknown): readonly unknown[] => (Array.isArray(value) ? value : [])

/** Several choices from a list that stays open, for filters. */
export function FilterPicker<Item extends PickerItem>({
  name,
  items,
  itemsMap,
  required = false,
  showCount = 1,
  itemsLimit = 100,
  ...group
}: FilterPickerProps<Item>) {
  const { input } = useField(name)
  const ids = idsIn(input.value)
  // Ids in the field that match no item are not counted here, yet `toggle` keeps them: with items
  // a and b and ids [a, c], one item is chosen, and a click on b gives [a, c, b].
  const chosen = items.filter(({ id }) => ids.includes(id))
  const toggle = (id: Item['id']) => input.onChange(ids.includes(id) ? ids.filter(other => other !== id) : [...ids, id])

  // Stays undefined unless the choice is required and there is exactly one item.
  const only = required && items.length === 1 ? items[0]?.id : undefined
  const lacksOnly = only !== undefined && !ids.includes(only)
  // An effect event reads the latest `only` and `input`, so the effect below can depend on the
  // boolean alone. The new array replaces the whole value, which also drops ids of items that are
  // gone.
  const pickItself = useEffectEvent(() => input.onChange([only]))
  useEffect(() => {
    if (lacksOnly) pickItself()
  }, [lacksOnly])

  const hadChosen = useRef(false)
  const followItems = useEffectEvent(() => {
    // The test must come before the update, as it needs the state after the previous render. Ids
    // that were set before the items arrived are therefore kept: nothing counted as chosen yet.
    if (hadChosen.current && items.length === 0) input.onChange([])
    hadChosen.current = chosen.length > 0
  })
  // Has no dependency list on purpose of the comparison: it has to see each render.
  useEffect(() => followItems())

  // With 4 chosen and a `showCount` of 1 the summary says 3; with 1 chosen it is 0 and the summary
  // is hidden. Its button empties the field completely, including the items left out of the count.
  const others = chosen.length - showCount
  return (
    <div>
      {/* biome-ignore lint/a11y/useSemanticElements: a fieldset has a frame of its own */}
      <div role="group" {...group}>
        {items.slice(0, itemsLimit).map(item => {
          const { title, description, info, icon } = toEntry(item, itemsMap)
          const isChosen = ids.includes(item.id)
          return (
            <button
              key={item.id}
              type="button"
              aria-pressed={isChosen}
              className="ryx-filter-picker__row"
              onClick={() => {
                // A sole required item cannot be switched off, since the effect above would put it
                // straight back.
                if (item.id !== only) toggle(item.id)
              }}
            >
              <SearchableListItem
                title={title}
                description={itemsMap.shortDescription?.(item) ?? description}
                info={info}
                icon={icon}
                picture={itemsMap.picture?.(item)}
                isChosen={isChosen}
                multiple
                isFaded={item.valid === false}
              />
            </button>
          )
        })}
      </div>
      {others > 0 && (
        <p className="ryx-filter-picker__summary">
          <span>
            <Text k="components/select/hiddenText" />
            {others}
          </span>
          <Button classModifiers={['third', 'supplemental']} onClick={() => input.onChange([])}>
            <Text k="common/cancel" />
          </Button>
        </p>
      )}
    </div>
  )
}
