import { type ReactNode, use } from 'react'
import type { Address } from '@/core/address'
import type { TextKey } from '@/i18n/dictionary'
import { localize, Text, type TextLike } from '@/i18n/localize'
import type { CurrencyRecord } from '@/i18n/money/currencyList'
import { StyledLink } from '@/ui/blocks/StyledLink'
import { Button } from '@/ui/button/Button'
import { DataGap } from '@/ui/data/dataGap'
import { ModalButtons } from '@/ui/modal/DialogModal'
import { FieldFrame, type FieldTexts } from '../frame/FieldFrame'
import { CurrencyList } from '../money/CurrencyList'
import { AnotherAnswerSwitch } from './AnotherAnswerSwitch'
import { ChosenItems, type ChosenLook } from './ChosenItems'
import { type PickerItem, toEntry } from './entries'
import { PickerButton } from './PickerButton'
import { type PickerListProps, PickerSheet } from './PickerSheet'
import { type ChoiceProps, useChoice } from './useChoice'

export interface ProductPickerProps<Item extends PickerItem>
  extends ChoiceProps<Item>,
    PickerListProps<Item>,
    ChosenLook,
    Omit<FieldTexts, 'required'> {
  /** The title of the list; the label when absent. */
  readonly headerText?: TextLike
  readonly pickText?: TextLike
  /** What the empty field means. Shown as if it had been chosen. */
  readonly defaultText?: TextLike
  /** Shown when there is nothing to choose. */
  readonly emptyText?: TextLike
  readonly placeholderText?: TextKey
  /** The list can be searched if it has at least this many items. */
  readonly minSearch?: number
  /** A link above the list to what can be done instead of choosing. */
  readonly redirectLink?: { readonly text: TextKey; readonly path?: Address } | undefined
  /** Shown below the list. */
  readonly footerLogo?: ReactNode
  /** Puts the chosen items first in the list. */
  readonly sortSelectedItems?: boolean
  /** The closed field can't be cleared. With `replaceCancelLink` the list's own button does it. */
  readonly hideClearLink?: boolean
  readonly replaceCancelLink?: boolean
  readonly clearPickButtonText?: TextKey
  /** Leaves out the buttons of a list of several items; it then needs `applyOnClose`. */
  readonly hideServiceButtons?: boolean
  readonly currencies?: readonly Partial<CurrencyRecord>[]
  /** The currency that is named in full below the field. */
  readonly amountCurrency?: string | undefined
}

/** A field whose value is chosen from a list: a product, a bank, a currency, an office. */
export function ProductPicker<Item extends PickerItem>(props: ProductPickerProps<Item>) {
  const { items, itemsMap, labelText, required, visible = true, minSearch = 10, redirectLink, defaultText } = props
  const choice = useChoice(props)
  const hasGap = use(DataGap)
  if (!visible) return null

  const { chosen, canChange, multiple, another } = choice
  const isChosen = chosen.length > 0
  const isFixed = isChosen && !canChange
  const canClear = canChange && isChosen && !props.hideClearLink && !props.replaceCancelLink
  // Without the list the customer could not see the rest.
  const showCount = canChange ? props.showCount : chosen.length
  const [first, second] = chosen
  const picture = first && !second && itemsMap.picture?.(first)
  const invitation =
    canChange || !items
      ? (props.pickText ?? 'components/select/select')
      : hasGap && items.length === 0
        ? 'common/dataFetchError'
        : (props.emptyText ?? 'components/select/canNotSelect')

  const list = choice.isOpen && items && (
    <PickerSheet
      {...props}
      items={props.sortSelectedItems ? choice.chosenFirst : items}
      pickerId={choice.pickerId}
      title={props.headerText ?? labelText}
      withSearch={items.length >= minSearch}
      multiple={multiple}
      isChosen={choice.isChosen}
      onPick={choice.onPick}
      onClose={choice.close}
      link={
        redirectLink && (
          <StyledLink to={redirectLink.path ?? '/attachCard'}>
            <Text k={redirectLink.text} />
          </StyledLink>
        )
      }
    >
      {props.footerLogo && <div className="ryx-picker__logo">{props.footerLogo}</div>}
      {multiple && !props.hideServiceButtons && (
        <ModalButtons>
          <Button onClick={choice.apply} text={<Text k="common/select" />} />
          {props.replaceCancelLink && (
            <Button classModifiers="third" onClick={choice.clear} text={<Text k="common/clear" />} />
          )}
        </ModalButtons>
      )}
    </PickerSheet>
  )
  return (
    <FieldFrame
      labelText={labelText}
      labelHint={props.labelHint}
      labelButton={props.labelButton}
      supplementaryLink={props.supplementaryLink}
      required={required && !isFixed}
      tipText={props.tipText}
      activeTipText={props.activeTipText}
      unsafeTip={props.unsafeTip}
      validateOnChange={props.validateOnChange}
      meta={choice.meta}
      isDirt={isChosen || defaultText !== undefined || (another !== false && another.active)}
      classModifiers={['picker', Boolean(picture) && 'pictured', isFixed && 'label', ...[props.classModifiers].flat()]}
      footer={
        <>
          {props.amountCurrency && (
            <CurrencyList currencies={props.currencies} amountCurrencies={[props.amountCurrency]} />
          )}
          {another && <AnotherAnswerSwitch {...another} readOnly={props.readOnly} />}
        </>
      }
    >
      <PickerButton
        pickerId={choice.pickerId}
        input={choice.input}
        isOpen={choice.isOpen}
        onOpen={canChange ? choice.open : undefined}
        onClear={canClear ? choice.clear : undefined}
        clearText={props.clearPickButtonText}
        picture={picture}
        isEmpty={!isChosen && defaultText === undefined}
      >
        {isChosen ? (
          <ChosenItems {...props} showCount={showCount} entries={chosen.map(item => toEntry(item, itemsMap))} />
        ) : defaultText === undefined ? (
          localize.textPropsPrepare(invitation)
        ) : (
          <span className="ryx-pick__title">{localize.textPropsPrepare(defaultText)}</span>
        )}
      </PickerButton>
      {list}
    </FieldFrame>
  )
}
