/*
 * Shows the fee for opening an account and, if there is something to pay, the picker for the
 * product that pays it. The fee and the status of its fetch come from the store, the chosen
 * payer's id from the form and the possible payers from feeProductsSelector. The parent asks for
 * the fee; this component can only ask it to do so again.
 */
import { dataIds } from '@/core/data/dataIds'
import { selectData } from '@/core/data/dataSlice'
import { compareAmounts } from '@/core/money'
import { fetchStatuses } from '@/core/store/fetchStatus'
import { useSelector } from '@/core/store/hooks'
import { CommissionBlock } from '@/documents/commission/CommissionBlock'
import { feeCurrencyOf } from '@/documents/commission/commissionTextHelper'
import { ProductPicker } from '@/forms/pickers/ProductPicker'
import { useFormValues } from '@/forms/state/formValues'
import { Text } from '@/i18n/localize'
import { productItemsMap } from '@/products/pickers/itemsMaps'
import { Tips } from '@/ui/blocks/Tips'
import { PICKER_NAME } from '@/ui/picker/pickerNames'
import { FetchFailure } from '@/ui/status/FetchStatusView'
import { accountRequestChecks } from './accountRequest'
import { accountRequestForm } from './accountRequestSlice'
import { feeProductsSelector } from './feeProducts'

interface FeeFieldsProps {
  /** Asks for the fee again. */
  readonly onReload: () => void
  /**
   * Undefined until a currency of the chosen account type is found.
   */
  readonly currencyIso: string | undefined
}

/** The fee for opening the account, and the product that pays it. */
export function FeeFields({ currencyIso, onReload }: FeeFieldsProps) {
  const { commission, commissionStatus } = useSelector(({ accounts }) => accounts.accountRequest)
  const { commissionConfig } = useSelector(selectData(dataIds.CONFIGS))
  const products = useSelector(feeProductsSelector)
  const { commissionProductId: productId } = useFormValues(accountRequestForm, ['commissionProductId'])
  // The id is looked up among the products that may pay now, so a product that has dropped out of
  // that list gives no payer and no tip about conversion.
  const payer = products.find(({ id }) => id === productId)

  // Without a currency there is no question to repeat, so an error left in the store is not shown
  // then.
  if (commissionStatus === fetchStatuses.FETCH_ERROR && currencyIso) {
    return <FetchFailure onReload={onReload} />
  }
  // A zero fee is still displayed, but the picker appears only above zero: for 0 no payer is asked
  // for, for 300 one is required. The tip appears once a payer is chosen whose currency differs
  // from that of the fee, such as a USD account for a fee in RUR.
  return (
    <>
      <CommissionBlock
        commission={commission}
        displayWhenZeroAmount
        link={commissionConfig?.commissionDescriptionHref}
        payer={payer}
      />
      {compareAmounts(commission?.amount, 0) > 0 && (
        <ProductPicker
          name={accountRequestForm.fields.commissionProductId}
          pickerId={PICKER_NAME.ACCOUNT_REQUEST_COMMISSION_PRODUCT}
          labelText="accounts/open/chargesProduct"
          pickText="accounts/open/chargesProductSelect"
          emptyText="accounts/open/noAvalableAccounts"
          items={products}
          itemsMap={productItemsMap}
          validate={accountRequestChecks.commissionProduct}
          withStatus
          required
        />
      )}
      <Tips
        visible={payer !== undefined && payer.currencyIsoCode !== feeCurrencyOf(commission)}
        text={<Text k="accounts/conversionWarningRequest" />}
      />
    </>
  )
}
