import { useEffect, useEffectEvent, useRef, useState } from 'react'
import { isEmpty } from '@/core/utils/values'
import type { TextKey } from '@/i18n/dictionary'
import { localize, Text, type TextLike, useTranslator } from '@/i18n/localize'
import type { CurrencyRecord } from '@/i18n/money/currencies'
import { CloseIcon } from '@/icons/controls/CloseIcon'
import { StyledLink } from '@/ui/blocks/StyledLink'
import { Button } from '@/ui/button/Button'
import { ModalButtons } from '@/ui/modal/DialogModal'
import { pickerActions } from '@/ui/picker/pickerSlice'
import { FieldFrame, type FieldTexts } from '../frame/FieldFrame'
import { CurrencyList } from '../money/CurrencyList'
import { type FieldOptions, useField } from '../state/useField'
import { AnotherAnswerSwitch } from './AnotherAnswerSwitch'
import { ChosenItems, type ChosenLook } from './ChosenItems'
import { type PickerItem, toEntry } from './entries'
import { hasPicture, ItemPicture } from './ItemPicture'
import { PickerButton } from './PickerButton'
import { type PickerListProps, PickerSheet } from './PickerSheet'
import { usePicker } from './usePicker'

type Id = string | number

export interface ProductPickerProps<Item extends PickerItem>
  extends PickerListProps<Item>,
    ChosenLook,
    FieldTexts,
    Pick<FieldOptions, 'validate' | 'visible'> {
  /** The field holds the id of what was picked; one that starts with a list holds the ids of several. */
  readonly name: string
  /** Only for pages that open the picker themselves. */
  readonly pickerId?: string | undefined
  /** Absent until they have arrived: so long the field keeps whatever it holds. */
  readonly items: readonly Item[] | undefined
  /** The title of the list where the label won't do. */
  readonly headerText?: TextLike
  readonly pickText?: TextLike
  /** Shown when there is nothing to choose. */
  readonly emptyText?: TextLike
  readonly placeholderText?: TextKey
  readonly readOnly?: boolean
  /** From how many items on they can be searched. */
  readonly minSearch?: number
  /** Picked when the field appears. */
  readonly selectedItem?: Id | undefined
  /** Leaves a required choice among one item to the customer. */
  readonly doNotCheckOneRequiredItem?: boolean
  /** Takes over what was marked also when the list is closed without its button. */
  readonly applyOnClose?: boolean
  /** Marking one of several items keeps the search. */
  readonly noClearOnPick?: boolean
  /** What can be done instead of choosing. */
  readonly redirectLink?: { readonly text: TextKey; readonly path?: string } | undefined
  /** The server's description of the field. */
  readonly field?: { readonly anotherAnswerAvailable?: boolean } | undefined
  readonly currencies?: readonly Partial<CurrencyRecord>[]
  /** Named in full below the field. */
  readonly amountCurrency?: string | undefined
  /** Told once the field holds the new value; of several items at each mark. */
  readonly onPick?: (id: Id) => void
  readonly onClear?: () => void
  readonly onOpen?: () => void
  readonly onClose?: () => void
}

const isId = (value: unknown): value is Id => (typeof value === 'string' && value !== '') || typeof value === 'number'
const idsIn = (value: unknown): readonly Id[] => [value].flat().filter(isId)

/** The server's ids come as texts or numbers, and so do the form's values. */
function itemsOf<Item extends PickerItem>(value: unknown, items: readonly Item[] = []): readonly Item[] {
  const ids = new Set(idsIn(value).map(String))
  return ids.size > 0 ? items.filter(({ id }) => ids.has(String(id))) : []
}

/** A field whose value is chosen from a list: a product, a bank, a currency, an office. */
export function ProductPicker<Item extends PickerItem>(props: ProductPickerProps<Item>) {
  const { name, items, itemsMap, required = false, readOnly = false, visible = true, validate, field } = props
  const takesOthers = field?.anotherAnswerAvailable === true

  const { input, meta } = useField(name, {
    visible,
    validate: (value, values) => {
      const known = !items || takesOthers || itemsOf(value, items).length > 0 ? value : undefined
      return validate?.(known, values) ?? (required && isEmpty(known) ? 'validator/mandatoryField' : undefined)
    },
  })
  const translate = useTranslator()
  const pickerId = props.pickerId ?? `${meta.form}.${input.name}`
  const multiple = Array.isArray(input.value)
  const chosen = itemsOf(input.value, items)
  const [marked, setMarked] = useState<readonly Id[]>([])
  const [wantsAnother, setWantsAnother] = useState(false)
  const isAnother = takesOthers && (wantsAnother || (!!items && chosen.length === 0 && !isEmpty(input.value)))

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
    if (isOpen) setMarked(idsIn(input.value).filter(id => itemsOf(id, items).length > 0))
  }

  const pick = (id: Id) => {
    setWantsAnother(false)
    input.onChange(multiple ? [id] : id)
    close()
    props.onPick?.(id)
  }
  const mark = (id: Id) => {
    setMarked(marked.includes(id) ? marked.filter(other => other !== id) : [...marked, id])
    props.onPick?.(id)
    if (!props.noClearOnPick) pickerActions.setSearchText(pickerId, '')
  }
  const apply = () => {
    setWantsAnother(false)
    input.onChange(marked)
    close()
  }
  const empty = () => input.onChange(multiple ? [] : null)
  const clear = () => {
    empty()
    props.onClear?.()
  }

  const only = required && !props.doNotCheckOneRequiredItem && items?.length === 1 ? items[0]?.id : undefined
  const lacksOnly = only !== undefined && chosen.length === 0 && !isAnother
  const pickItself = useEffectEvent((id: Id | undefined) => id !== undefined && pick(id))
  useEffect(() => {
    if (lacksOnly) pickItself(only)
  }, [lacksOnly, only])
  // biome-ignore lint/correctness/useExhaustiveDependencies: once, when the field appears
  useEffect(() => void pickItself(props.selectedItem), [])

  const hadChosen = useRef(false)
  const followItems = useEffectEvent(() => {
    if (hadChosen.current && items?.length === 0) empty()
    hadChosen.current = chosen.length > 0
  })
  useEffect(() => followItems())

  if (!visible) return null
  const canChange = !readOnly && only === undefined && !!items && items.length > 0
  const [first] = chosen
  const picture = chosen.length === 1 && first && hasPicture(first) && <ItemPicture item={first} />
  const { labelText, labelHint, labelButton, supplementaryLink, tipText, activeTipText, unsafeTip } = props
  const texts = { labelText, labelHint, labelButton, supplementaryLink, tipText, activeTipText, unsafeTip, required }
  const { currencies, amountCurrency, redirectLink } = props
  const nothing = canChange || !items
    ? (props.pickText ?? 'components/select/select')
    : (props.emptyText ?? 'components/select/canNotSelect')

  return (
    <FieldFrame
      {...texts}
      meta={meta}
      validateOnChange={props.validateOnChange}
      isDirt={chosen.length > 0 || isAnother}
      classModifiers={['picker', picture && 'pictured', ...[props.classModifiers].flat()]}
      footer={
        <>
          {currencies && amountCurrency && <CurrencyList currencies={currencies} amountCurrencies={[amountCurrency]} />}
          {takesOthers && (
            <AnotherAnswerSwitch
              active={isAnother}
              value={isAnother ? idsIn(input.value).join() : ''}
              readOnly={readOnly}
              onSwitch={() => {
                setWantsAnother(!isAnother)
                if (!isEmpty(input.value)) clear()
              }}
              onChange={text => {
                setWantsAnother(true)
                input.onChange(multiple ? idsIn(text) : text)
              }}
            />
          )}
          {isOpen && items && (
            <PickerSheet
              {...props}
              items={items}
              pickerId={pickerId}
              title={props.headerText ?? labelText}
              withSearch={items.length >= (props.minSearch ?? 10)}
              multiple={multiple}
              isChosen={({ id }) => (multiple ? marked.includes(id) : first?.id === id)}
              onPick={({ id }) => (multiple ? mark(id) : pick(id))}
              onClose={close}
              link={
                redirectLink && (
                  <StyledLink to={redirectLink.path ?? '/attachCard'}>
                    <Text k={redirectLink.text} />
                  </StyledLink>
                )
              }
            >
              {multiple && (
                <ModalButtons>
                  <Button onClick={apply} text={<Text k="common/select" />} />
                  <Button classModifiers="third" onClick={() => setMarked([])} text={<Text k="common/clear" />} />
                </ModalButtons>
              )}
            </PickerSheet>
          )}
        </>
      }
    >
      <PickerButton
        pickerId={pickerId}
        input={input}
        isOpen={isOpen}
        onOpen={canChange ? open : undefined}
        picture={picture}
        isEmpty={chosen.length === 0}
      >
        {chosen.length > 0 ? (
          <ChosenItems {...props} entries={chosen.map(item => toEntry(item, itemsMap))} />
        ) : (
          localize.textPropsPrepare(nothing)
        )}
      </PickerButton>
      {canChange && !required && chosen.length > 0 && (
        <button type="button" className="ryx-pick__clear" aria-label={translate('common/clear')} onClick={clear}>
          <CloseIcon width={20} />
        </button>
      )}
    </FieldFrame>
  )
}
