/*
 * Tells which product pays a fee and how much leaves it. `FeeSource` first reduces the bank's
 * answer to one exact sum. If the product has the fee's currency, `Source` words that sum
 * directly; otherwise `ExchangedSource` converts it first and then hands it to `Source`.
 */
import { dataIds } from '@/core/data/dataIds'
import type { Amount } from '@/core/money'
import { Text } from '@/i18n/localize'
import { getFormattedAmount } from '@/i18n/money/amounts'
import { getCorrectedAmount } from '@/i18n/money/conversion'
import { isCard, isDeposit } from '@/products/helpers/kinds'
import { endOfNumber } from '@/products/helpers/productTexts'
import type { ProductRecord } from '@/products/productRecords'
import { useData } from '@/ui/data/useData'
import type { TransferCommission } from '../documentRecords'
import { feeCurrencyOf } from './commissionTextHelper'
import { exactFee } from './exactFee'

interface SourceProps {
  readonly payer: ProductRecord
  readonly amount: Amount
  readonly currencyIso: string
}

function Source({ payer, amount, currencyIso }: SourceProps) {
  // Whatever is neither a card nor a deposit is worded as an account.
  const kind = isCard(payer) ? 'card' : isDeposit(payer) ? 'deposit' : 'account'
  return (
    <Text
      k={`products/feeFrom/${kind}`}
      args={[getFormattedAmount(amount, { currencyIso, softScale: true }), endOfNumber(payer)]}
    />
  )
}

/** A product in another currency pays at the bank's present rate. */
function ExchangedSource({ payer, amount, currencyIso }: SourceProps) {
  const rates = useData(dataIds.RATES)
  const { currencyIsoCode: own = currencyIso } = payer
  // The fee is fixed in the currency it is charged in, and the product's side is computed. For a
  // fee of 5 USD paid from a rouble account, `amountFrom` is the sum in roubles.
  const pair = { amount, currency: currencyIso, sourceCurrency: own, targetCurrency: currencyIso }
  // Rates are tried in order, and the first that yields sums is used. If none does, the fee is
  // shown unconverted in its own currency.
  const paid = rates.map(rate => getCorrectedAmount({ ...pair, rate })).find(sums => sums !== undefined)
  return paid ? (
    <Source payer={payer} amount={paid.amountFrom} currencyIso={own} />
  ) : (
    <Source payer={payer} amount={amount} currencyIso={currencyIso} />
  )
}

interface FeeSourceProps {
  readonly commission: TransferCommission
  readonly payer: ProductRecord
}

/** How much a fee takes from which product. */
export function FeeSource({ commission, payer }: FeeSourceProps) {
  const amount = exactFee(commission)
  // A range such as 10 to 20 has no exact sum, so nothing is shown.
  if (!amount) return null
  const fee = { payer, amount, currencyIso: feeCurrencyOf(commission) }
  return <p>{payer.currencyIsoCode === fee.currencyIso ? <Source {...fee} /> : <ExchangedSource {...fee} />}</p>
}
