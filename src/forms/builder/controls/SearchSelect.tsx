/*
 * Puts a button and a searchable list inside an ordinary text input. Typing goes through the input
 * as usual, while a pick reports the item's value through the same `change`, so the form can't
 * tell the two apart. Without `change` there is no button to open the list.
 */
import { useId, useMemo } from 'react'
import { readAttribute, readText } from '../../choices/attributes'
import { ItemsCount, PickerSheet } from '../../pickers/PickerSheet'
import { ProposalsButton } from '../../pickers/ProposalsButton'
import { usePicker } from '../../pickers/usePicker'
import { type ControlProps, useOnlyItem } from './control'
import { TextInput } from './TextInput'

const itemsMap = { title: 'title', description: 'description', searched: 'title' } as const

/** A text field that takes any value, with a list of proposals to search. */
export function SearchSelect(props: ControlProps) {
  const { field, change } = props
  const {
    items,
    attributeValue = 'value',
    attributeLabel = 'name',
    attributeAdditionalLabel = 'nameAdditional',
  } = field
  const pickerId = useId()
  const { isOpen, open, close } = usePicker(pickerId, {})
  useOnlyItem(props)

  // Kept between drawings, so typing in the field doesn't rebuild the list while the items stay
  // the same. The position serves as the id, so items with equal values remain distinct.
  const proposals = useMemo(
    () =>
      (items ?? []).map((item, id) => ({
        id,
        value: readAttribute(item, attributeValue),
        title: readText(item, attributeLabel),
        description: readText(item, attributeAdditionalLabel),
      })),
    [items, attributeValue, attributeLabel, attributeAdditionalLabel],
  )
  return (
    <TextInput {...props} autoComplete="off">
      {change && <ProposalsButton isOpen={isOpen} onOpen={open} />}
      {isOpen && (
        <PickerSheet
          pickerId={pickerId}
          itemsMap={itemsMap}
          items={proposals}
          title={<span>{field.label}</span>}
          withSearch
          keepsOthers
          isOfSelect
          isChosen={({ item }) => item.value === field.value}
          onPick={({ item }) => {
            // Reports the value and not the title: an item with value `7` and title `Seven` puts
            // `7` into the field.
            change?.(item.value)
            close()
          }}
          onClose={close}
          link={
            <p className="ryx-select__count">
              <ItemsCount count={proposals.length} />
            </p>
          }
        />
      )}
    </TextInput>
  )
}
