/*
 * Renders sums of money and changes of value for the brokerage pages.
 */
import { type Amount, compareAmounts } from '@/core/money'
import { mergeModifiers } from '@/core/utils/classNames'
import { decimalText } from '@/i18n/numbers/decimal'
import type { AccountStockRecord } from '@/products/productRecords'
import { MoneySum } from '@/ui/money/MoneySum'
import './brokerage.css'

/**
 * Gives false for a missing amount, which React renders as nothing. An amount of 0 is shown.
 */
export const sumOf = (amount: Amount | undefined, currencyIso: string | undefined) =>
  amount !== undefined && <MoneySum amount={amount} currencyIso={currencyIso} withCoins />

type Change = Pick<AccountStockRecord, 'stockAmountChange' | 'stockAmountChangePercent'>

/** "1 200,00 ₽ / 4,5%", or only the part that the bank has sent. */
export function changeOf({ stockAmountChange: sum, stockAmountChangePercent: percent }: Change, currencyIso?: string) {
  if (sum === undefined && percent === undefined) return undefined
  // The sum decides the colour and the percentage only stands in for it: with no sum and 4.5
  // percent the change is a gain. At zero neither modifier is set. The hyphen of a negative
  // percentage is replaced below by a true minus sign.
  const direction = compareAmounts(sum ?? percent, 0)
  return (
    <span className={mergeModifiers('ryx-value-change', [direction > 0 && 'gain', direction < 0 && 'loss'])}>
      {sumOf(sum, currencyIso)}
      {sum !== undefined && percent !== undefined && '\u00a0/\u00a0'}
      {percent !== undefined && `${decimalText(percent).replace('-', '−')}%`}
    </span>
  )
}
