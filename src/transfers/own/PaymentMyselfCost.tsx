import { addAmounts, compareAmounts, isZero } from '@/core/money'
import { useSelector } from '@/core/store/hooks'
import type { RootState } from '@/core/store/state'
import { CommissionBlock } from '@/documents/commission/CommissionBlock'
import { Text } from '@/i18n/localize'
import { getFormattedAmount } from '@/i18n/money/amounts'
import { paymentMyselfForm } from './paymentMyselfSlice'
import { paymentMyselfSums } from './paymentMyselfSums'
import './ownTransferCost.css'

/** The whole sum that leaves the source. Undefined if the fee isn't exact or is taken in another currency. */
function selectTotal(state: RootState): string | undefined {
  const { commission } = state.payments.paymentMyself
  const { source, sums } = paymentMyselfSums(paymentMyselfForm.values(state), state) ?? {}
  if (!source || !sums || !commission) return undefined
  const { minAmount, maxAmount, currencyIsoCode = source.currencyIsoCode } = commission
  const isExact = compareAmounts(minAmount, maxAmount) === 0
  const isFree = isExact && isZero(maxAmount)
  if (!isExact || (!isFree && currencyIsoCode !== source.currencyIsoCode)) return undefined
  return getFormattedAmount(addAmounts(sums.amountFrom, maxAmount), { currencyIso: source.currencyIsoCode })
}

const selectHasSum = (state: RootState) =>
  compareAmounts(paymentMyselfSums(paymentMyselfForm.values(state), state)?.sums?.amountFrom, 0) > 0

/** The fee, and the whole sum that the transfer takes. Its place is kept while the bank is asked. */
export function PaymentMyselfCost() {
  const commission = useSelector(({ payments }) => payments.paymentMyself.commission)
  const total = useSelector(selectTotal)
  const hasSum = useSelector(selectHasSum)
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
