import { dataIds } from '@/core/data/dataIds'
import { selectData } from '@/core/data/dataSlice'
import { type Amount, compareAmounts, parseAmount } from '@/core/money'
import { useSelector } from '@/core/store/hooks'
import { localize, Text } from '@/i18n/localize'
import { currencyFlags } from '@/icons/flags/currencyFlags'
import { Icon } from '@/icons/Icon'
import { FolderToggle } from '@/ui/blocks/FolderToggle'
import { RowGuard } from '@/ui/list/RowGuard'
import { MoneySum } from '@/ui/money/MoneySum'
import './ExchangeRates.css'

const shownRates = 3

interface RateProps {
  readonly amount: Amount | undefined
  readonly fractDigits: number | undefined
}

const Rate = ({ amount, fractDigits = 0 }: RateProps) =>
  compareAmounts(parseAmount(amount), 0) === 0 ? (
    '—'
  ) : (
    <MoneySum amount={amount} currencyIso="RUR" fractDigits={fractDigits} withCoins={fractDigits > 0} />
  )

/** For how much the bank sells foreign money, and for how much it takes it. */
export function ExchangeRates() {
  const rates = useSelector(selectData(dataIds.RATES))
  if (rates.length === 0) return null
  return (
    <FolderToggle headerText={localize('main/rate')}>
      <table className="ryx-rates">
        <thead>
          <tr>
            <th scope="col">
              <Text k="common/currency" />
            </th>
            <th scope="col">
              <Text k="main/ratesBuy" />
            </th>
            <th scope="col">
              <Text k="main/ratesSell" />
            </th>
          </tr>
        </thead>
        <tbody>
          {rates.slice(0, shownRates).map(({ baseIso, rateSell, rateBuy, fractDigits }) => (
            <RowGuard key={baseIso} record={rates}>
              <tr>
                <th scope="row">
                  <Icon source={currencyFlags[baseIso]} /> {baseIso}
                </th>
                {/* The customer buys what the bank sells. */}
                <td>
                  <Rate amount={rateSell} fractDigits={fractDigits} />
                </td>
                <td>
                  <Rate amount={rateBuy} fractDigits={fractDigits} />
                </td>
              </tr>
            </RowGuard>
          ))}
        </tbody>
      </table>
    </FolderToggle>
  )
}
