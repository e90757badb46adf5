/*
 * Lets the customer enter a credit limit and shows the rate that belongs to the credit term of the
 * chosen card. The same term supplies the list of offered limits, which serves both as the tip
 * under the field and as the rule that the entered amount is checked against. A card without a
 * credit term shows nothing.
 */
import { dataIds } from '@/core/data/dataIds'
import { selectData } from '@/core/data/dataSlice'
import { type Amount, compareAmounts, parseAmount } from '@/core/money'
import { useSelector } from '@/core/store/hooks'
import { LabelField } from '@/forms/frame/LabelField'
import { CurrencyAmountInput } from '@/forms/money/CurrencyAmountInput'
import { check } from '@/forms/validation/check'
import { required } from '@/forms/validation/validators'
import { localize, type TextLike } from '@/i18n/localize'
import { inlineAmount } from '@/i18n/money/amounts'
import { decimalText } from '@/i18n/numbers/decimal'
import { cardRequestForm } from '../cardRequestSlice'
import type { ProgramTerm } from '../orderRecords'
import { creditTermOf } from '../orderSelectors'
import type { OrderProps } from './orderProps'

/**
 * Gives false for a missing, zero or negative rate, so that callers can tell by truth alone
 * whether there is something to show.
 */
const percent = (rate: Amount = 0) => compareAmounts(rate, 0) > 0 && `${decimalText(rate)}%`

/**
 * A fixed rate is used only when the term isn't flexible. Otherwise the positive bounds choose the
 * text: 12 and 18 give the range, 12 and 0 only "from", 0 and 18 only "to", and two zeros give
 * false, which hides the rate field.
 */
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
  const { currencyIsoCode: currencyIso } = card
  // An empty list means that the limit is free: the tip disappears and the check below accepts
  // what was entered. toSorted makes a copy, so the array inside the terms keeps its order.
  const limits = term.flexibleCreditLimit ? [] : (term.fixCreditLimits ?? []).toSorted(compareAmounts)
  const listed = limits.map(limit => inlineAmount(limit, { currencyIso, softScale: true })).join(', ')
  // Compares as amounts, not as text. With limits of 100000 and 150000 an entry of 150000 passes,
  // and 160000 gives the key of the error text. It runs beside the required check.
  const mustBeOffered = (asked: unknown) =>
    limits.length === 0 || limits.some(limit => compareAmounts(limit, parseAmount(asked)) === 0)
      ? undefined
      : 'validator/limitInvalid'
  return (
    <>
      <CurrencyAmountInput
        name={cardRequestForm.fields.amount}
        labelText="cards/creditLimit"
        placeholderText="cards/creditLimit/input"
        tipText={listed ? localize('cards/creditLimit/offered', listed) : undefined}
        currencies={currencies}
        amountCurrency={currencyIso}
        rightIcon={currencyIso}
        validate={check({ handler: required }, mustBeOffered)}
        ordinaryFont
        required
      />
      <LabelField labelHeading="credits/open/rate" labelText={rate} visible={Boolean(rate)} />
    </>
  )
}
