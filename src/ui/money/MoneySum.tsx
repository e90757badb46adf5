import type { Amount } from '@/core/money'
import { mergeClasses } from '@/core/utils/classNames'
import { formatSearchMatches } from '@/core/utils/search/searchMatches'
import { getFormattedAmount } from '@/i18n/money/amounts'
import { currencySymbol } from '@/i18n/money/currencies'
import { getCurrencyScale } from '@/i18n/money/currencyList'
import { DEFAULT_SCALE, DELIMITER } from '@/i18n/money/settings'
import './MoneySum.css'

interface CurrencySignProps {
  readonly currencyIso?: string | null | undefined
  readonly className?: string | undefined
}

export const CurrencySign = ({ currencyIso, className }: CurrencySignProps) => (
  <span className={className}> {currencySymbol(currencyIso)}</span>
)

interface MoneySumProps {
  readonly amount: Amount | null | undefined
  readonly currencyIso?: string | null | undefined
  /** Shows the kopecks; without it they are cut off. */
  readonly withCoins?: boolean
  /** Leaves out kopecks that are "00". */
  readonly noZeros?: boolean
  /** Makes the kopecks and the currency paler than the roubles. */
  readonly opacity?: boolean
  /** By default as many as the currency has, but at least two. */
  readonly fractDigits?: number
  readonly delimeter?: string
  readonly currencyClassName?: string
  readonly hidden?: boolean
  /** The searched text, which is marked in the sum. */
  readonly searchText?: string | undefined
}

/** "12.5" looks for 12 in the roubles and for 5 in the kopecks, any other text in both. */
function searchedParts(text = ''): readonly [whole: string, coins: string] {
  const point = text.indexOf('.')
  return point > 0 ? [text.slice(0, point), text.slice(point + 1)] : [text, text]
}

/** An amount of money: "15 000,00 ₽". */
export function MoneySum({
  amount,
  currencyIso,
  withCoins = false,
  noZeros = false,
  opacity = false,
  fractDigits = Math.max(DEFAULT_SCALE, getCurrencyScale(currencyIso)),
  delimeter = DELIMITER,
  currencyClassName = 'ryx-currency',
  hidden = false,
  searchText,
}: MoneySumProps) {
  // `isRate` removes only the zeros after the second digit.
  const text = hidden ? '' : getFormattedAmount(amount, { scale: fractDigits, softScale: true, isRate: true })
  if (!text) return null
  const [whole = '', coins] = text.split(DELIMITER)
  const hasCoins = withCoins && coins !== undefined && !(noZeros && coins === '00')
  const [searchedWhole, searchedCoins] = searchedParts(searchText)
  return (
    <span className="ryx-money">
      <span className="ryx-sum">
        {formatSearchMatches(hasCoins ? whole : whole.replace('−0', '0'), searchedWhole, true)}
      </span>
      {hasCoins && (
        <span className={mergeClasses('ryx-coins', opacity && 'ryx-coins--opacity')}>
          {delimeter}
          {formatSearchMatches(coins, searchedCoins)}
        </span>
      )}
      <CurrencySign currencyIso={currencyIso} className={currencyClassName} />
    </span>
  )
}
