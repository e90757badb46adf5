/*
 * Lets the user choose one record from a list in a sheet. The records may have any shape, so they
 * are first wrapped as options whose value, label, second line and searched text are read through
 * the given attributes; the button, the sheet and the comparison with `value` then work on these
 * options. The chosen value isn't stored here: it goes out through `onChange` and comes back from
 * the owner. A list with a single item is a special case, picked by an effect and then closed to
 * changes unless `doNotCheckOneItem` is set.
 */
import { type ComponentType, type ReactNode, useEffect, useEffectEvent, useId, useMemo } from 'react'
import { givenAddress } from '@/core/address'
import type { TextKey } from '@/i18n/dictionary'
import { Text, type TextLike } from '@/i18n/localize'
import { StyledLink } from '@/ui/blocks/StyledLink'
import { type KeyboardInputProps, keyboardInputBase } from '../fields/keyboardInputBase'
import { ChosenItems } from '../pickers/ChosenItems'
import { type PickerItem, toEntry } from '../pickers/entries'
import { PickerButton } from '../pickers/PickerButton'
import { ItemsCount, PickerSheet } from '../pickers/PickerSheet'
import { usePicker } from '../pickers/usePicker'
import { type Attribute, type ChoiceValue, readAttribute, readText } from './attributes'
import './Select.css'

type SelectValue = ChoiceValue | null | undefined

type InputProps<Item extends object> = KeyboardInputProps<SelectProps<Item>, SelectValue>

export interface OptionProps<Item> {
  readonly item: Item
  readonly isChosen: boolean
  /** The words of the search, in small letters. */
  readonly searchWords: readonly string[]
}

export interface SelectProps<Item extends object>
  extends Pick<InputProps<Item>, 'id' | 'onChange' | 'normalizer' | 'readOnly' | 'disabled'> {
  readonly items?: readonly (Item & { readonly icons?: ReactNode })[] | undefined
  readonly value?: SelectValue
  readonly attributeValue?: Attribute<Item> | undefined
  readonly attributeLabel?: Attribute<Item> | undefined
  /** A second line below the label. */
  readonly attributeAdditionalLabel?: Attribute<Item> | undefined
  /** The address of a page about the chosen item; `nameLink` is the text of the link. */
  readonly attributeLink?: Attribute<Item>
  readonly nameLink?: ReactNode
  /** The text that is searched; the label when absent. */
  readonly searchTest?: Attribute<Item> | undefined
  /** Draws the content of a row of the list. */
  readonly option?: ComponentType<OptionProps<Item>> | undefined
  /** The title of the list. */
  readonly label?: TextLike
  readonly placeholder?: TextKey
  readonly extraAction?: { readonly label: ReactNode; readonly handler: () => void; readonly className?: string }
  readonly hideClearButton?: boolean
  readonly hideCloseButton?: boolean
  readonly hideSearchBar?: boolean
  /** A single item isn't picked automatically. */
  readonly doNotCheckOneItem?: boolean
}

/**
 * An item as the picker needs it. `item` keeps the original record for the link and for a custom
 * row.
 */
interface SelectOption<Item extends object> extends PickerItem {
  readonly item: Item
  readonly value: SelectValue
  readonly title: string
  readonly text: string
  readonly searched: string
  readonly icons: ReactNode
}

/**
 * Tells the picker which properties of an option to show and search. It can be constant because
 * the options have the same shape whatever the records look like.
 */
const itemsMap = {
  title: 'title',
  description: 'text',
  searched: 'searched',
  icon: ({ icons }: { readonly icons: ReactNode }) => icons,
} as const

const maxItemsWithoutSearch = 3

/** Chooses one of some records of any shape. Used in a `FieldFrame`; the owner keeps the value. */
export function Select<Item extends object>(props: SelectProps<Item>) {
  const { items = [], value, readOnly = false, disabled = false, extraAction, doNotCheckOneItem = false } = props
  const {
    attributeValue = 'value',
    attributeLabel = 'name',
    attributeAdditionalLabel = 'nameAdditional',
    attributeLink = () => undefined,
    searchTest = attributeLabel,
    option: Option,
  } = props
  const { onChange } = keyboardInputBase<SelectProps<Item>, SelectValue>(props)
  const pickerId = useId()
  const { isOpen, open, close } = usePicker(pickerId, {})

  // The position in the list serves as the id, so the records need no id of their own; it is valid
  // only within this list.
  const options: readonly SelectOption<Item>[] = useMemo(
    () =>
      items.map((item, id) => ({
        id,
        item,
        value: readAttribute(item, attributeValue),
        title: readText(item, attributeLabel),
        text: readText(item, attributeAdditionalLabel),
        searched: readText(item, searchTest),
        icons: item.icons,
      })),
    [items, attributeValue, attributeLabel, attributeAdditionalLabel, searchTest],
  )
  // An unset value must not be compared, because undefined would match an option whose record
  // lacks the value attribute. 0 and the empty string count as set.
  const isSet = value !== undefined && value !== null
  const chosen = isSet ? options.find(option => option.value === value) : undefined

  // Undefined unless there is exactly one option and it may be picked automatically.
  const onlyValue = !doNotCheckOneItem && options.length === 1 ? options[0]?.value : undefined
  // Also true when the owner holds a value that the single option doesn't match; that value is
  // then replaced.
  const mustPickOnly = onlyValue !== undefined && !chosen
  // An effect event calls the latest `onChange` without making it a dependency, so a new callback
  // on each render doesn't repeat the pick.
  const pickOnly = useEffectEvent(() => onChange?.(onlyValue))
  // biome-ignore lint/correctness/useExhaustiveDependencies: a new single item is picked too
  useEffect(() => {
    // Runs again when one single item gives way to another, since `onlyValue` changes while
    // `mustPickOnly` stays true. If the owner ignores the pick, equal dependencies keep it from
    // being repeated on every render.
    if (mustPickOnly) pickOnly()
  }, [mustPickOnly, onlyValue])

  // With an automatic single item there is nothing to choose, so the button neither opens nor
  // clears. With `doNotCheckOneItem` that item is chosen by hand like others.
  const canChange = !readOnly && !disabled && options.length > 0 && onlyValue === undefined
  const link = chosen && readText(chosen.item, attributeLink)
  return (
    <>
      <PickerButton
        pickerId={pickerId}
        input={{ name: props.id }}
        isOpen={isOpen}
        onOpen={canChange ? open : undefined}
        onClear={canChange && chosen && !props.hideClearButton ? () => onChange?.(undefined) : undefined}
        isEmpty={!chosen}
      >
        {chosen ? (
          <ChosenItems entries={[toEntry(chosen, itemsMap)]} />
        ) : (
          <Text k={canChange ? (props.placeholder ?? 'components/select/select') : 'components/select/canNotSelect'} />
        )}
      </PickerButton>
      {(link || extraAction) && (
        <div className="ryx-select__links">
          {link && <StyledLink to={givenAddress(link)}>{props.nameLink}</StyledLink>}
          {extraAction && (
            <StyledLink onClick={extraAction.handler} className={extraAction.className}>
              {extraAction.label}
            </StyledLink>
          )}
        </div>
      )}
      {isOpen && (
        <PickerSheet
          pickerId={pickerId}
          items={options}
          itemsMap={itemsMap}
          title={props.label ?? 'components/select/select'}
          withSearch={!props.hideSearchBar && options.length > maxItemsWithoutSearch}
          keepsOthers
          isOfSelect
          hideCloseButton={props.hideCloseButton}
          drawRow={
            Option &&
            (({ item }, searchWords) => (
              <Option item={item.item} isChosen={item === chosen} searchWords={searchWords} />
            ))
          }
          isChosen={({ id }) => id === chosen?.id}
          onPick={({ item }) => {
            // Picking the chosen option again closes the sheet without reporting a change. The
            // comparison works by identity, as both options come from the same list.
            if (item !== chosen) onChange?.(item.value)
            close()
          }}
          onClose={close}
          link={
            !props.hideSearchBar && (
              <p className="ryx-select__count">
                <ItemsCount count={options.length} />
              </p>
            )
          }
        />
      )}
    </>
  )
}
