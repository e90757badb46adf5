/*
 * Draws the pickers that settle which card is ordered, in the order in which main lists the
 * fields. The table holds the fixed look of each picker, while items and values come from main, so
 * nothing is stored here. Picks and clears are reported through changeMainField, and the changed
 * form values come back as a new main.
 */
import { Fragment } from 'react'
import { ProductPicker, type ProductPickerProps } from '@/forms/pickers/ProductPicker'
import { PICKER_NAME } from '@/ui/picker/pickerNames'
import { TermsLink } from './blocks/CardInfoBlock'
import { cardRequestForm } from './cardRequestSlice'
import { changeMainField } from './fillOrder'
import type { MainField, MainFieldsItems, MainItem } from './mainFields'
import type { OrderKind } from './orderKinds'

type PickerLook = Omit<ProductPickerProps<MainItem>, 'name' | 'items'>

const programMap = { title: 'name', description: 'description' } as const

/**
 * A main field without an entry here is skipped when drawing, so a new field needs one to become
 * visible. A currency is titled with its code, for example "Euro (EUR)".
 */
const pickers: Readonly<Partial<Record<MainField, PickerLook>>> = {
  cardProductId: {
    pickerId: PICKER_NAME.CARD_REQUEST_CARD_PRODUCT,
    labelText: 'cards/cardProduct',
    pickText: 'cards/cardProductPrompt',
    emptyText: 'cards/cardProductEmpty',
    itemsMap: { title: ({ nameClient, name }) => nameClient ?? name },
  },
  paymentSystemTypeId: {
    pickerId: PICKER_NAME.CARD_REQUEST_CARD_VENDOR,
    labelText: 'cards/cardVendor',
    pickText: 'cards/cardVendorPrompt',
    emptyText: 'cards/open/noCardVendors',
    itemsMap: { title: 'name' },
  },
  cardCurrencyId: {
    pickerId: PICKER_NAME.CARD_REQUEST_CURRENCY,
    labelText: 'cards/cardCurrency',
    pickText: 'cards/cardCurrencyPrompt',
    emptyText: 'cards/open/noCurrencies',
    itemsMap: { title: ({ name, isoCode }) => `${name} (${isoCode})` },
  },
  creditProductId: {
    pickerId: PICKER_NAME.NEW_CREDIT_REQUEST,
    labelText: 'credits/open/creditProduct',
    pickText: 'credits/open/chooseCreditProduct',
    emptyText: 'credits/open/creditsNotAvailable',
    itemsMap: programMap,
  },
  debetProductId: {
    pickerId: PICKER_NAME.NEW_DEBET_REQUEST,
    labelText: 'debets/open/debetProduct',
    pickText: 'debets/open/chooseDebetProduct',
    emptyText: 'debets/open/debetsNotAvailable',
    itemsMap: programMap,
  },
}

/** The choice of the card itself. Most fields are shown only if there is something to choose. */
export function MainFieldPickers({ kind, main }: { readonly kind: OrderKind; readonly main: MainFieldsItems }) {
  return main.fields.map(({ field, items }) => {
    const picker = pickers[field]
    const isProduct = field === 'cardProductId'
    const isCurrency = field === 'cardCurrencyId'
    const value = main.values[field]
    // A list with a single item is hidden, as there is nothing to choose: one vendor is not shown,
    // three are. An empty list is shown, so that its emptyText can appear. The product is always
    // shown, and so is the currency unless the order is for a credit card.
    const isShown = items.length !== 1 || isProduct || (isCurrency && !kind.isCredit)
    if (!picker || !isShown) return null
    // A single item cannot be changed. For an additional card the currency is locked only once it
    // has a value; until then it can still be picked. Picking the current value again does not
    // call changeMainField, but clearing does.
    return (
      <Fragment key={field}>
        <ProductPicker
          {...picker}
          name={cardRequestForm.fields[field]}
          items={items}
          readOnly={items.length === 1 || (isCurrency && Boolean(kind.parentCardId && value))}
          onPick={id => id !== value && changeMainField(kind, field)}
          onClear={() => changeMainField(kind, field)}
          doNotCheckOneRequiredItem
          required
        />
        {isProduct && <TermsLink address={main.terms?.detailInfoCardLink} text="cards/details" />}
      </Fragment>
    )
  })
}
