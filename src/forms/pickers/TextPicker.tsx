import type { KeyboardEvent } from 'react'
import { joinPath } from '@/core/utils/paths'
import type { TextKey } from '@/i18n/dictionary'
import type { TextLike } from '@/i18n/localize'
import { InputField, type InputFieldProps } from '../fields/InputField'
import { useFormPlace } from '../state/formPlace'
import { formActions } from '../state/formSlice'
import { type ItemsMap, type PickerItem, readField } from './entries'
import { type PickerListProps, PickerSheet } from './PickerSheet'
import { ProposalsButton } from './ProposalsButton'
import { usePicker } from './usePicker'

interface TextItemsMap<Item> extends ItemsMap<Item> {
  /** The text that a picked item puts into the field; its title when absent. */
  readonly value?: ItemsMap<Item>['title']
}

interface TextPickerProps<Item extends PickerItem>
  extends Omit<PickerListProps<Item>, 'fitsWidestItem'>,
    Omit<InputFieldProps, 'rightPicker' | 'onClick' | 'onKeyDown'> {
  readonly items: readonly Item[]
  readonly itemsMap: TextItemsMap<Item>
  /** Only for pages that open the picker themselves. */
  readonly pickerId?: string
  /** The title of the list; the label when absent. */
  readonly pickerLabelText?: TextLike
  readonly pickerPlaceholderText?: TextKey
  /** The list can be opened if it has at least this many items. */
  readonly showCount?: number
  readonly pickButtonVisible?: boolean
  readonly noSearch?: boolean
  /** Makes the new text from the picked text and the field's current one. */
  readonly onPickChange?: (picked: string, text: string) => string
  /** Called after the field has got the new text. */
  readonly onPick?: (id: string | number) => void
  readonly onOpen?: () => void
  readonly onClose?: () => void
}

/** A text field with a list of ready texts beside it. With `readOnly` it accepts no others. */
export function TextPicker<Item extends PickerItem>({
  items,
  itemsMap,
  pickerId: ownId,
  pickerLabelText,
  pickerPlaceholderText,
  showCount = 1,
  pickButtonVisible = true,
  noSearch = false,
  groupByLetter,
  withStatus,
  hideBankIcon,
  onAfterSearchItems,
  onSearch,
  searchStatus,
  onClearSearch,
  onPickChange,
  onPick,
  onOpen,
  onClose,
  ...field
}: TextPickerProps<Item>) {
  const { form, section, listener } = useFormPlace()
  const path = joinPath(section, field.name)
  const pickerId = ownId ?? `${form.name}.${path}`
  const { isOpen, open, close } = usePicker(pickerId, { onOpen, onClose })
  const canPick = pickButtonVisible && !field.disabled && items.length >= showCount

  const pick = (item: Item, text: string) => {
    const picked = readField(item, itemsMap.value ?? itemsMap.title, itemsMap.titleLocResKey)
    const value = onPickChange ? onPickChange(picked, text) : picked
    formActions.change({ form: form.name, field: path, value })
    listener?.onChange(value)
    onPick?.(item.id)
    close()
  }
  const openByKey = (event: KeyboardEvent) => {
    if (event.key !== 'ArrowDown' && !(event.key === 'Enter' && field.readOnly)) return
    event.preventDefault()
    open()
  }
  const list = (text: string) => (
    <>
      <ProposalsButton isOpen={isOpen} onOpen={open} />
      {isOpen && (
        <PickerSheet
          pickerId={pickerId}
          items={items}
          itemsMap={itemsMap}
          groupByLetter={groupByLetter}
          withStatus={withStatus}
          hideBankIcon={hideBankIcon}
          onAfterSearchItems={onAfterSearchItems}
          onSearch={onSearch}
          searchStatus={searchStatus}
          onClearSearch={onClearSearch}
          title={pickerLabelText ?? field.labelText}
          placeholderText={pickerPlaceholderText}
          withSearch={!noSearch}
          keepsOthers
          isChosen={() => false}
          onPick={({ item }) => pick(item, text)}
          onClose={close}
        />
      )}
    </>
  )
  return (
    <InputField
      autoComplete="off"
      {...field}
      className={canPick && field.readOnly ? 'ryx-form__inp--chosen' : undefined}
      onClick={canPick && field.readOnly ? open : undefined}
      onKeyDown={canPick && !field.multiline ? openByKey : undefined}
      rightPicker={text => canPick && list(text)}
    />
  )
}
