/*
 * Gathers the choices about how a card is serviced: its account, its service scheme, the product
 * that receives the rest of the money, and its limits. Each picker reads its items from the store
 * and writes the chosen id into the order form. Two of the pickers disappear in certain cases when
 * there is nothing to choose, because as required fields they would otherwise ask for an
 * impossible answer.
 */
import { shallowEqual } from 'react-redux'
import { dataIds } from '@/core/data/dataIds'
import { selectData } from '@/core/data/dataSlice'
import { useSelector } from '@/core/store/hooks'
import { InputField } from '@/forms/fields/InputField'
import { CurrencyAmountInput } from '@/forms/money/CurrencyAmountInput'
import { ProductPicker } from '@/forms/pickers/ProductPicker'
import { anyField } from '@/forms/state/declareForm'
import { productItemsMap } from '@/products/pickers/itemsMaps'
import { PICKER_NAME } from '@/ui/picker/pickerNames'
import { cardRequestForm } from '../cardRequestSlice'
import { cardAccountsSelector, restTransferTargets } from '../orderSelectors'
import type { OrderProps } from './orderProps'

const { fields } = cardRequestForm

export function CardAccountField({ kind, card }: OrderProps) {
  // shallowEqual compares the lists item by item, so a new array with the same accounts doesn't
  // cause another render.
  const accounts = useSelector(state => cardAccountsSelector(state, kind, card.currencyIsoCode), shallowEqual)
  // Only a card with a parent card can go without this field. For a main card an empty list still
  // shows the picker with its text about having no accounts.
  if (kind.parentCardId && accounts.length === 0) return null
  return (
    <ProductPicker
      name={fields.accountId}
      pickerId={PICKER_NAME.CARD_REQUEST_ACCOUNT}
      labelText="cards/cardAccount"
      pickText="cards/cardAccountPrompt"
      emptyText="cards/open/noAccounts"
      items={accounts}
      itemsMap={productItemsMap}
      required
    />
  )
}

export function ServiceSchemeField() {
  const schemes = useSelector(selectData(dataIds.CARD_SERVICE_SCHEMES))
  // The picker is required, so with no schemes to pick from it must not be shown.
  if (schemes.length === 0) return null
  return (
    <ProductPicker
      name={fields.cardMntPaySchemeId}
      pickerId={PICKER_NAME.CARD_REQUEST_SERVICE_SCHEME}
      labelText="cards/cardServiceScheme"
      pickText="cards/cardServiceSchemePrompt"
      emptyText="cards/open/noSchemes"
      items={schemes}
      itemsMap={{ title: 'description' }}
      required
    />
  )
}

/**
 * The selector hook sits inside the JSX, which is allowed because it runs exactly once on each
 * render; it must not move behind a condition.
 */
export const RestTransferField = () => (
  <ProductPicker
    name={fields.restTransferDest}
    pickerId={PICKER_NAME.CARD_REQUEST_REST_TRANSFER_DEST}
    labelText="cards/restTransferDest"
    pickText="cards/restTransferDestPrompt"
    emptyText="cards/open/noProducts"
    items={useSelector(restTransferTargets)}
    itemsMap={productItemsMap}
    required
  />
)

/**
 * The result is an array of fields, or undefined when the terms have no limits, which React
 * renders as nothing.
 */
export function CardLimitsBlock({ card: { terms, currencyIsoCode } }: Pick<OrderProps, 'card'>) {
  const currencies = useSelector(selectData(dataIds.CURRENCIES))
  return terms.limits?.map(({ id, isMoney, shortDescription }) => {
    // Ends the name with the limit's id, so that the form nests the values by id: a limit with the
    // id day is stored under day inside limitsSum. The ids are known only at run time, which is
    // why anyField is needed. The key stays outside this object, since React wants it given
    // directly and not spread.
    const field = {
      name: anyField(`${fields.limitsSum}.${id}`),
      labelText: <>{shortDescription}</>,
      placeholderText: 'cards/limitPrompt',
    } as const
    // A money limit is entered in the currency of the card, any other limit as bare digits.
    // Neither field is required.
    return isMoney ? (
      <CurrencyAmountInput
        key={id}
        {...field}
        currencies={currencies}
        amountCurrency={currencyIsoCode}
        rightIcon={currencyIsoCode}
        ordinaryFont
      />
    ) : (
      <InputField key={id} {...field} digitsOnly />
    )
  })
}
