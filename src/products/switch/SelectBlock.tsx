/*
 * Shows the chosen product as a button that opens a sheet with the products to switch to. The
 * caller owns the choice: `value` comes in, a pick goes out through `onChange`, and the block
 * changes only when a new `value` returns. The block itself keeps just the open state of its
 * sheet, through `usePicker`. Cards are drawn as a picture, other products as a short summary with
 * rate or next payment.
 */
import { type ReactNode, useId } from 'react'
import { useSelector } from '@/core/store/hooks'
import { type Modifier, mergeModifiers } from '@/core/utils/classNames'
import { PickerSheet } from '@/forms/pickers/PickerSheet'
import { usePicker } from '@/forms/pickers/usePicker'
import { serverDate } from '@/i18n/dates/format'
import { Text, type TextLike } from '@/i18n/localize'
import { decimalText } from '@/i18n/numbers/decimal'
import { ChevronDownIcon } from '@/icons/controls/ChevronDownIcon'
import { MoneySum } from '@/ui/money/MoneySum'
import { isCard, isCredit } from '../helpers/kinds'
import { getProductBalance, getProductTitle } from '../helpers/productTexts'
import { mayBeOffered } from '../offeredProducts'
import { productItemsMap } from '../pickers/itemsMaps'
import type { ProductRecord } from '../productRecords'
import { CardPicture } from './CardPicture'
import './SelectBlock.css'

interface SelectBlockProps {
  readonly label: TextLike
  /** The customer's products of one kind. */
  readonly items: readonly ProductRecord[]
  /** The id of the shown product. */
  readonly value: string
  readonly onChange: (id: string) => void
  /** Small buttons after a title in the list. A click on one closes the list. */
  readonly marksOf?: ((product: ProductRecord) => ReactNode) | undefined
  /**
   * Leaves out the search even in a long list. Otherwise it appears from the fourth offered
   * product on.
   */
  readonly hideSearchBar?: boolean
  /**
   * Keeps the product visible but disables the button and drops its arrow.
   */
  readonly readOnly?: boolean
  readonly classModifiers?: Modifier<never>
}

function Summary({ product }: { readonly product: ProductRecord }) {
  const { currencyIsoCode } = product
  // Only credits have these fields. For other products the empty object leaves both undefined, so
  // the note about the next payment isn't drawn.
  const { followPayAmount, followPayDate } = isCredit(product) ? product : {}
  return (
    <span className="ryx-select-block__summary">
      <span className="ryx-two-lines">{getProductTitle(product)}</span>
      <span className="ryx-select-block__balance">
        <MoneySum amount={getProductBalance(product, true)} currencyIso={currencyIsoCode} withCoins noZeros opacity />
      </span>
      {product.entityType === 'DEPOSIT' && product.interestRate && (
        <span className="ryx-select-block__note">{decimalText(product.interestRate)} %</span>
      )}
      {followPayAmount && followPayDate && (
        <span className="ryx-select-block__note">
          <MoneySum amount={followPayAmount} currencyIso={currencyIsoCode} withCoins noZeros />{' '}
          <Text k="select/custom/followPay/credit" args={[serverDate(followPayDate)]} />
        </span>
      )}
    </span>
  )
}

/** The product that a window shows, with a list to switch to another one of the same kind. */
export function SelectBlock(props: SelectBlockProps) {
  const { label, items, value, onChange, marksOf, hideSearchBar = false, readOnly = false, classModifiers } = props
  // One id ties the open state to its sheet, and `useId` keeps several blocks on a page apart.
  const pickerId = useId()
  const { isOpen, open, close } = usePicker(pickerId, {})
  const isOffered = useSelector(mayBeOffered)
  const shown = items.find(({ id }) => id === value)
  // An id that isn't among the items, for example while the list is still empty, shows nothing.
  // The return has to stay below the hooks, since React needs them to run in the same order on
  // each render.
  if (!shown) return null

  // The shown product stays in the list even if it may no longer be offered, so the sheet can
  // still mark it as chosen. Comparing by reference works because `shown` was taken from the same
  // array.
  const offered = items.filter(item => item === shown || isOffered(item))
  // The shown product counts too: with one entry there is nothing to switch to, with two there is
  // one other product.
  const canChange = !readOnly && offered.length > 1
  return (
    <div className={mergeModifiers('ryx-select-block', classModifiers)}>
      <button
        type="button"
        className={mergeModifiers('ryx-select-block__shown', isCard(shown) && 'card')}
        aria-haspopup="dialog"
        aria-expanded={isOpen}
        disabled={!canChange}
        onClick={open}
      >
        {isCard(shown) ? <CardPicture cardItem={shown} /> : <Summary product={shown} />}
        {canChange && <ChevronDownIcon />}
      </button>
      {isOpen && (
        <PickerSheet
          pickerId={pickerId}
          items={offered}
          itemsMap={{
            ...productItemsMap,
            // Set after the spread, so it wins over an icon from the shared map. The capture phase
            // closes the sheet before the small button's own handler runs.
            icon: item => marksOf && <span onClickCapture={close}>{marksOf(item)}</span>,
          }}
          title={label}
          withSearch={!hideSearchBar && offered.length > 3}
          isChosen={({ id }) => id === value}
          onPick={({ item }) => {
            // The sheet closes on any pick, but picking the product that is already shown doesn't
            // call `onChange`.
            close()
            if (item.id !== value) onChange(item.id)
          }}
          onClose={close}
        />
      )}
    </div>
  )
}
