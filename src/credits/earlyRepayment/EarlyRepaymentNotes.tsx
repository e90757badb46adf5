/*
 * Renders the notes that explain the sums and dates of an early repayment. Both components keep no
 * state: they choose their notes from the design, context and terms that the caller has worked
 * out. The sums come from the shared amount functions, and `sourceKind` separates credits that a
 * product of the customer pays from those where money has to be paid in.
 */
import type { Amount } from '@/core/money'
import { compareAmounts } from '@/core/money'
import { readDay } from '@/i18n/dates/days'
import { serverDate } from '@/i18n/dates/format'
import { localize, Text } from '@/i18n/localize'
import { Tips } from '@/ui/blocks/Tips'
import { SafeHtml } from '@/ui/SafeHtml'
import { OutsideLink } from '@/ui/text/OutsideLink'
import type { RepaymentContext } from '../repayment/creditRepaymentAmounts'
import { getCreditFullAmount, getFullRepaymentAmount, getRepaymentAmount } from '../repayment/creditRepaymentAmounts'
import { inlineSum } from '../repayment/inlineSum'
import { NextPaymentNote, Notes, SumNote } from '../repayment/RepaymentNotes'
import type { Design } from './designs'
import { correctPayDate } from './designs'
import type { Terms } from './earlyRepayment'
import { sourceKind } from './earlyRepaymentRules'
import type { EarlyRepaymentValues } from './earlyRepaymentSlice'

interface NotesProps {
  readonly design: Design
  readonly context: RepaymentContext
  readonly terms: Terms
}

/**
 * Passing 0 leaves what has to be paid before any early amount is added. A result of exactly 0
 * counts as nothing due.
 */
const isPaymentDue = (context: RepaymentContext) => compareAmounts(getRepaymentAmount(0, context), 0) > 0

/** Notes about the credit's debt, above the amount. */
export function DebtNotes({ design, context, terms: { isPartial, isFull, fullAmount } }: NotesProps) {
  const { credit, configs } = context
  // A source kind means that a product of the customer pays, so a note on paying in would not
  // apply.
  const isPaidIn = isFull && credit.repaymentDate && !credit.isAutoCredit && !sourceKind(configs, credit)
  // The full sum appears as a note when `fullAmount` is undefined; otherwise
  // `EarlyRepaymentFields` writes that amount into the form.
  return (
    <Notes>
      {isPaidIn && (
        <p>
          {localize.xml(
            'earlyRepayment/additionalInfoForFullRepayment',
            serverDate(credit.repaymentDate),
            inlineSum(getFullRepaymentAmount(context), credit),
          )}
        </p>
      )}
      {isPartial && (!design.isOfOneCredit || isPaymentDue(context)) && <NextPaymentNote credit={credit} />}
      <SumNote
        k="creditRepayment/paymentRest"
        credit={credit}
        sum={credit.repaymentAccountRest}
        showsZero={!design.isOfOneCredit}
      />
      {isPartial && <SumNote k="creditRepayment/overdueSum" credit={credit} sum={credit.overdueSum} />}
      {isFull && fullAmount === undefined && credit.repaymentAmount !== undefined && (
        <SumNote k="earlyRepayment/fullAmount" credit={credit} sum={getCreditFullAmount(context)} />
      )}
    </Notes>
  )
}

interface PayInNotesProps extends NotesProps {
  readonly values: Partial<EarlyRepaymentValues>
}

/** Tells how much the customer has to pay in and by when, if no product of theirs pays a partial repayment. */
export function PayInNotes({ design, context, terms, values }: PayInNotesProps) {
  const { credit, configs } = context
  if (!terms.isPartial || sourceKind(configs, credit)) return null
  // Accepts undefined, so the notes can be built before an amount is typed.
  const needed = (amount: Amount | undefined) => inlineSum(getRepaymentAmount(amount, context), credit)

  // Auto credits get no note here, as `EarlyRepaymentFields` shows them a text of their own under
  // this design.
  if (!design.isOfOneCredit) {
    return (
      credit.followPayDate &&
      !credit.isAutoCredit && (
        <Notes>
          <p>
            {localize.xml('earlyRepayment/additionalInfo', serverDate(credit.followPayDate), needed(values.amount))}
          </p>
        </Notes>
      )
    )
  }

  // The day in the form comes first. Until it can be read, the start of the credit's payment
  // dates, passed through `correctPayDate`, stands in.
  const day = serverDate(readDay(values.repaymentDate) ?? correctPayDate(credit.followPayDateStart))
  const { creditRepaymentInfoLink: link, creditRepaymentAddInfo: more } = configs.tarvikbankConfig ?? {}
  // With a payment due, the text names two sums: `needed(0)` without the early amount and
  // `needed(values.amount)` with it. Otherwise it names just the day. The link and the additional
  // HTML depend on the configuration, and each is left out if empty.
  return (
    <>
      <Tips text={<Text k="earlyRepayment/custom/warningInfo" />} />
      <Notes>
        <p>
          {isPaymentDue(context)
            ? localize.xml('earlyRepayment/custom/additionalInfo', day, needed(0), needed(values.amount))
            : localize.xml('earlyRepayment/additionalInfo/enoughAmount', day)}
        </p>
        {link && (
          <p>
            <Text k="earlyRepayment/custom/conditions" />
            <OutsideLink href={link}>
              <Text k="earlyRepayment/additionalInfo/link" />
            </OutsideLink>
          </p>
        )}
        {more && <SafeHtml html={more} />}
      </Notes>
    </>
  )
}
