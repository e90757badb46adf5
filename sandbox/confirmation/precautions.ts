import { compareAmounts } from '@/core/money'
import type { Customer } from '../customer'
import type { DocumentOrder } from '../documents/documents'
import type { Wallet } from '../products/balances'

const warnings = [
  'Вы переводите крупную сумму. Проверьте счет зачисления.',
  'Сотрудники банка никогда не просят перевести деньги на «безопасный счет». <a href="https://tarvikbank.example/security">Как распознать мошенников</a>',
]

/** For the customer who `choosesSign`: warnings for a large sum, and 3-D Secure instead of a code for 3333 roubles. */
export function precautionsFor(
  { choosesSign }: Customer,
  { currencyIsoCode }: Wallet,
  amount: string,
): Pick<DocumentOrder, 'steps' | 'warnings'> {
  if (!choosesSign || currencyIsoCode !== 'RUR') return {}
  if (compareAmounts(amount, 3333) === 0) return { steps: ['redirect'] }
  return compareAmounts(amount, 50_000) >= 0 ? { warnings } : {}
}
