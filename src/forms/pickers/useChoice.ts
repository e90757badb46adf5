import { useEffect, useEffectEvent, useMemo, useRef, useState } from 'react'
import { useMountEffect } from '@/core/utils/useMountEffect'
import { isEmpty } from '@/core/utils/values'
import { pickerActions } from '@/ui/picker/pickerSlice'
import type { FieldName } from '../state/declareForm'
import { type FieldOptions, useField } from '../state/useField'
import type { PickerItem } from './entries'
import { usePicker } from './usePicker'

type Id = string | number

export interface ChoiceProps<Item extends PickerItem> extends Pick<FieldOptions, 'validate' | 'visible'> {
  /** The field holds the id of the picked item, or a list of ids if its value starts as a list. */
  readonly name: FieldName
  /** Only for pages that open the picker themselves. */
  readonly pickerId?: string | undefined
  /** Undefined until they have loaded; until then the field keeps any value. */
  readonly items: readonly Item[] | undefined
  readonly required?: boolean | undefined
  /** Shows the star of a required field, but the field may stay empty. */
  readonly mayStayEmpty?: boolean
  readonly readOnly?: boolean
  /** Several items can be chosen, even if the value isn't a list yet. */
  readonly multiple?: boolean | undefined
  /** The id that is picked when the field appears. */
  readonly selectedItem?: Id | undefined
  /** The only item of a required field isn't picked automatically. */
  readonly doNotCheckOneRequiredItem?: boolean
  /** Stores the marked items also when the list is closed without its button. */
  readonly applyOnClose?: boolean
  /** Keeps the search text when an item is marked. */
  readonly noClearOnPick?: boolean
  /** The server's description of the field. */
  readonly field?: { readonly anotherAnswerAvailable?: boolean } | undefined
  /** Called after the field has got the new value; with several items, each time one is marked. */
  readonly onPick?: (id: Id) => void
  readonly onClear?: () => void
  readonly onOpen?: () => void
  readonly onClose?: () => void
}

const isId = (value: unknown): value is Id => (typeof value === 'string' && value !== '') || typeof value === 'number'
const idsIn = (value: unknown): readonly Id[] => [value].flat().filter(isId)

/** The server's ids and the form's values may be texts or numbers, so they are compared as texts. */
function itemsOf<Item extends PickerItem>(value: unknown, items: readonly Item[] = []): readonly Item[] {
  const ids = new Set(idsIn(value).map(String))
  return ids.size > 0 ? items.filter(({ id }) => ids.has(String(id))) : []
}

interface OwnChoice {
  /** Picked once, when the field appears. */
  readonly first: Id | undefined
  /** Picked whenever the customer has no other choice. */
  readonly only: Id | undefined
  readonly hasChosen: boolean
  readonly hasNoItems: boolean
  readonly pick: (id: Id) => void
  readonly empty: () => void
}

/** What the field does without the customer's hand. */
function useOwnChoice({ first, only, hasChosen, hasNoItems, pick, empty }: OwnChoice) {
  const pickOnly = useEffectEvent(pick)
  useEffect(() => {
    if (only !== undefined) pickOnly(only)
  }, [only])
  useMountEffect(() => {
    if (first !== undefined) pick(first)
  })

  // What was chosen has gone with the last item. A value that was never in the list stays.
  const hadChosen = useRef(false)
  useEffect(() => {
    if (hadChosen.current && hasNoItems) empty()
    hadChosen.current = hasChosen
  })
}

/** The value of a field that is chosen from a list, and the actions of the list and its buttons. */
export function useChoice<Item extends PickerItem>(props: ChoiceProps<Item>) {
  const { items, validate, visible } = props
  const required = Boolean(props.required && !props.mayStayEmpty)
  const takesOthers = props.field?.anotherAnswerAvailable === true
  const { input, meta } = useField(props.name, {
    visible,
    validate: (value, values) => {
      const known = !items || takesOthers || itemsOf(value, items).length > 0 ? value : undefined
      return validate?.(known, values) ?? (required && isEmpty(known) ? 'validator/mandatoryField' : undefined)
    },
  })
  const { value } = input
  const multiple = props.multiple ?? Array.isArray(value)
  const chosen = itemsOf(value, items)
  const chosenFirst = useMemo(() => [...new Set([...itemsOf(value, items), ...(items ?? [])])], [value, items])
  const [marked, setMarked] = useState<readonly Id[]>([])
  const [wantsAnother, setWantsAnother] = useState(false)
  const isAnother = takesOthers && (wantsAnother || (!!items && chosen.length === 0 && !isEmpty(value)))

  const pickerId = props.pickerId ?? `${meta.form}.${input.name}`
  const { isOpen, open, close } = usePicker(pickerId, {
    onOpen: props.onOpen,
    onClose: () => {
      if (multiple && props.applyOnClose) input.onChange(marked)
      pickerActions.setSearchText(pickerId, '')
      props.onClose?.()
    },
  })
  const [wasOpen, setWasOpen] = useState(false)
  if (isOpen !== wasOpen) {
    setWasOpen(isOpen)
    if (isOpen) setMarked(idsIn(value).filter(id => itemsOf(id, items).length > 0))
  }

  const store = (next: unknown) => {
    setWantsAnother(false)
    input.onChange(next)
    close()
  }
  const pick = (id: Id) => {
    store(multiple ? [id] : id)
    props.onPick?.(id)
  }
  const mark = (id: Id) => {
    setMarked(marked.includes(id) ? marked.filter(other => other !== id) : [...marked, id])
    props.onPick?.(id)
    if (!props.noClearOnPick) pickerActions.setSearchText(pickerId, '')
  }
  const empty = () => input.onChange(multiple ? [] : null)
  const clear = () => {
    setMarked([])
    empty()
    props.onClear?.()
  }

  const only = items?.length === 1 && items[0]?.valid !== false ? items[0] : undefined
  const onlyId = required && !props.doNotCheckOneRequiredItem ? only?.id : undefined
  useOwnChoice({
    first: props.selectedItem,
    only: chosen.length === 0 && !isAnother ? onlyId : undefined,
    hasChosen: chosen.length > 0,
    hasNoItems: items?.length === 0,
    pick,
    empty,
  })

  return {
    input,
    meta,
    pickerId,
    isOpen,
    open,
    close,
    multiple,
    chosen,
    chosenFirst,
    canChange: !props.readOnly && onlyId === undefined && !!items && items.length > 0,
    isChosen: ({ id }: { readonly id: Id }) => (multiple ? marked.includes(id) : chosen[0]?.id === id),
    onPick: ({ id }: { readonly id: Id }) => (multiple ? mark(id) : pick(id)),
    /** Stores the items that are marked in the list. */
    apply: () => store(marked),
    clear,
    /** An answer in the customer's own words, if the bank accepts one. */
    another: takesOthers && {
      active: isAnother,
      value: isAnother ? idsIn(value).join() : '',
      onSwitch: () => {
        setWantsAnother(!isAnother)
        if (!isEmpty(value)) clear()
      },
      onChange: (text: string) => {
        setWantsAnother(true)
        input.onChange(multiple ? idsIn(text) : text)
      },
    },
  }
}
