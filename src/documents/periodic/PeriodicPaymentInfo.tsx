/*
 * Renders the schedule of a periodic payment as a few paragraphs, leaving out those that have
 * nothing to say. The period and dates come from `data`, while the minimum amount, the rule for
 * lack of money, the currency and the payments come from `paymentData` when it is given.
 */
import { compareAmounts } from '@/core/money'
import { DATE_ONLY_FORMAT } from '@/i18n/dates/patterns'
import { prepareDateString } from '@/i18n/dates/read'
import { periodSelectResult } from '@/i18n/dates/schedules'
import { localize, Text } from '@/i18n/localize'
import { getFormattedAmount } from '@/i18n/money/amounts'
import { strEnd } from '@/i18n/plural'
import type { PeriodInfo } from '../documentRecords'
import type { OperationDocument } from '../operationRecords'
import { PaymentsOfSchedule } from './PaymentsOfSchedule'

/**
 * The terms can lie in a nested `periodInfo` or directly on the object, which is why it also
 * extends `PeriodInfo`.
 */
interface PeriodicPayment extends PeriodInfo, Pick<OperationDocument, 'payments'> {
  readonly periodInfo?: PeriodInfo
  readonly fromCurrencyIsoCode?: string
}

interface PeriodicPaymentInfoProps {
  readonly data: PeriodInfo
  /** The document, if it has more to show than its schedule. */
  readonly paymentData?: PeriodicPayment
  readonly startDate?: string
  readonly endDate?: string
  /** Leaves out how often the payment is made. */
  readonly noPeriod?: boolean
  readonly showPaymentsLink?: boolean
}

/**
 * A missing date becomes an empty string, which the component uses to tell that there is no end
 * date.
 */
const day = (text: string | undefined) => (text ? prepareDateString(text).format(DATE_ONLY_FORMAT) : '')

/**
 * The forms for 1, 2 and 5, in the order in which `strEnd` receives them.
 */
const repeatKeys = [
  'periodicPayment/repeatPeriod1',
  'periodicPayment/repeatPeriod2',
  'periodicPayment/repeatPeriod5',
] as const

/**
 * Cancelling takes precedence over repeating, so a `repeatPeriod` next to `lackMoneyCancel` is not
 * shown.
 */
function LackOfMoney({ lackMoneyCancel, repeatPeriod }: PeriodInfo) {
  if (lackMoneyCancel) return <Text k="periodicPayment/lackMoneyCancel" />
  return repeatPeriod ? localize(strEnd(repeatPeriod, repeatKeys), repeatPeriod) : null
}

/** How often a payment is made, from when to when, and what happens when there is not enough money. */
export function PeriodicPaymentInfo({
  data,
  paymentData,
  startDate,
  endDate,
  noPeriod,
  showPaymentsLink,
}: PeriodicPaymentInfoProps) {
  const source: PeriodicPayment = paymentData ?? data
  // For `{ periodInfo: { minAmount: 500 }, fromCurrencyIsoCode: 'RUR' }` the 500 is read from the
  // nested object, but the currency still from the outer one.
  const { minAmount, lackMoneyCancel, repeatPeriod } = source.periodInfo ?? source
  const { payments = [] } = source
  // An explicit `endDate` wins over the schedule's own. If neither is there, the text with only a
  // start date is chosen.
  const end = day(endDate ?? data.endDate)
  return (
    <div className="ryx-periodic-payment">
      {!noPeriod && <p>{periodSelectResult(data)}</p>}
      <p>
        <Text
          k={end ? 'periodicPayment/fromTo' : 'periodicPayment/from'}
          args={[day(startDate ?? data.startDate), end]}
        />
      </p>
      {compareAmounts(minAmount, 0) > 0 && (
        <p>
          <Text k="periodicPayment/makePaymentMinMoneyAmount" />
          {'\u00A0'}
          {getFormattedAmount(minAmount, { softScale: true, currencyIso: source.fromCurrencyIsoCode })}
        </p>
      )}
      {Boolean(lackMoneyCancel || repeatPeriod) && (
        <p>
          <LackOfMoney lackMoneyCancel={lackMoneyCancel} repeatPeriod={repeatPeriod} />
        </p>
      )}
      {showPaymentsLink && payments.length > 0 && (
        <PaymentsOfSchedule payments={payments} currencyIso={source.fromCurrencyIsoCode} />
      )}
    </div>
  )
}
