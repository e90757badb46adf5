import { dataIds } from '@/core/data/dataIds'
import { selectData } from '@/core/data/dataSlice'
import { type Amount, compareAmounts } from '@/core/money'
import { useSelector } from '@/core/store/hooks'
import { LabelField } from '@/forms/frame/LabelField'
import { CurrencyAmountInput } from '@/forms/money/CurrencyAmountInput'
import { check } from '@/forms/validation/check'
import { required } from '@/forms/validation/validators'
import type { TextLike } from '@/i18n/localize'
import { decimalText } from '@/i18n/numbers/decimal'
import { cardRequestForm } from '../cardRequestSlice'
import type { ProgramTerm } from '../orderRecords'
import { creditTermOf } from '../orderSelectors'
import type { OrderProps } from './orderProps'

const percent = (rate: Amount = 0) => compareAmounts(rate, 0) > 0 && `${decimalText(rate)}%`

function rateOf({ flexibleRate, minRate, maxRate, fixRate }: ProgramTerm): TextLike {
  if (!flexibleRate) {
    const fixed = percent(fixRate)
    return fixed ? <span>{fixed}</span> : false
  }
  const min = percent(minRate)
  const max = percent(maxRate)
  if (min && max) return ['format/fromTo', min, max]
  if (min) return ['format/from', min]
  return max ? ['format/to', max] : false
}

/** The credit limit that the customer asks for, and its rate. */
export function CreditConditions({ card }: Pick<OrderProps, 'card'>) {
  const currencies = useSelector(selectData(dataIds.CURRENCIES))
  const term = creditTermOf(card)
  if (!term) return null
  const rate = rateOf(term)
  return (
    <>
      <CurrencyAmountInput
        name={cardRequestForm.fields.amount}
        labelText="cards/creditLimit"
        placeholderText="cards/creditLimit/input"
        currencies={currencies}
        amountCurrency={card.currencyIsoCode}
        rightIcon={card.currencyIsoCode}
        validate={check({ handler: required })}
        ordinaryFont
        required
      />
      <LabelField labelHeading="credits/open/rate" labelText={rate} visible={Boolean(rate)} />
    </>
  )
}
