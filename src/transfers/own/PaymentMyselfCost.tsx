/*
 * Shows below the fields of an own transfer what it will cost, or why the chosen pair can't be
 * used, and offers a retry when the rate is missing. Everything is computed from the form's values
 * and the `paymentMyself` record at each change of the store, and nothing is kept here.
 */
import { compareAmounts } from '@/core/money'
import { useSelector } from '@/core/store/hooks'
import type { RootState } from '@/core/store/state'
import { CommissionBlock } from '@/documents/commission/CommissionBlock'
import { Text } from '@/i18n/localize'
import { getFormattedAmount } from '@/i18n/money/amounts'
import { Tips } from '@/ui/blocks/Tips'
import { FetchFailure } from '@/ui/status/FetchStatusView'
import { checkRate } from './exchangeRate'
import { faultOfPair } from './pairRule'
import { selectSource, selectTarget } from './paymentMyselfSelectors'
import { paymentMyselfForm } from './paymentMyselfSlice'
import { findOwnProduct, paymentMyselfSums, totalWithFee } from './paymentMyselfSums'
import './ownTransferCost.css'

/**
 * Gives undefined when the total can't be told, for instance when the fee is only a range from 10
 * to 429. With a fee of exactly 429 a sum of 1000 gives 1429, formatted in the currency of the
 * source.
 */
function selectTotal(state: RootState): string | undefined {
  const values = paymentMyselfForm.values(state)
  const total = totalWithFee(values, state.payments.paymentMyself.commission, state)
  const currencyIso = findOwnProduct(state, values.from)?.currencyIsoCode
  return total && getFormattedAmount(total, { currencyIso })
}

/**
 * Looks at what leaves the source, which differs from the entered sum when that is in the target's
 * currency.
 */
const selectHasSum = (state: RootState) =>
  compareAmounts(paymentMyselfSums(paymentMyselfForm.values(state), state)?.sums?.amountFrom, 0) > 0

/** Says that the rate isn't known, with a button to ask for it again. */
export function RateFailure() {
  const hasFailed = useSelector(({ payments }) => payments.paymentMyself.hasRateFailed)
  return (
    hasFailed && (
      <FetchFailure textResource={{ error: <Text k="payments/myself/rateUnknown" /> }} onReload={checkRate} />
    )
  )
}

/** The fee, and the whole sum that the transfer takes, or why it can't be made. Its place is kept while the bank is asked. */
export function PaymentMyselfCost() {
  const commission = useSelector(({ payments }) => payments.paymentMyself.commission)
  const total = useSelector(selectTotal)
  const hasSum = useSelector(selectHasSum)
  const fault = useSelector(state => faultOfPair(selectSource(state), selectTarget(state)))
  // Comes before the check of the sum, so that an impossible pair is explained even while no
  // amount has been entered.
  if (fault) return <Tips text={<Text k={fault} />} />
  if (!hasSum) return null
  return (
    <div className="ryx-transfer-cost" aria-live="polite">
      <CommissionBlock commission={commission} displayWhenZeroAmount />
      {total && (
        <p className="ryx-commission">
          <Text k="payments/willBeDebited" args={[total]} />
        </p>
      )}
    </div>
  )
}
