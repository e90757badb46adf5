import { compareAmounts } from '@/core/money'
import { earlyRepayment } from '@/core/serverValues'
import { isDayOff } from '@/forms/dates/calendar/calendarGrid'
import type { Section } from '@/forms/state/declareSectionedForm'
import { firstOpenDay } from '@/i18n/bankTime'
import type { Day } from '@/i18n/dates/days'
import { addDays, dayBounds, fieldDay, limitDay, readDay } from '@/i18n/dates/days'
import type { TextKey } from '@/i18n/dictionary'
import type { CreditRecord } from '@/products/productRecords'
import type { RepaymentContext } from '../repayment/creditRepaymentAmounts'
import { dateWindow, repaymentTypes } from './earlyRepaymentRules'
import { type EarlyRepaymentValues, earlyRepaymentForm } from './earlyRepaymentSlice'

const { FULL, PARTLY, REDUCEPAYMENT, REDUCETIME } = earlyRepayment

type Values = Partial<EarlyRepaymentValues>

interface ReduceItem {
  readonly code: string
  readonly label: TextKey
}

/** The rules of the date field. Absent if the field is not shown. */
export interface DateRule {
  readonly isReadOnly: boolean
  readonly startDate: Day
  readonly endDate: Day | undefined
  /** Replaces a typed day after the last allowed one, instead of that one itself. */
  readonly followPayDate: Day | undefined
  readonly notes: readonly TextKey[]
}

/** Everything in which the pages of early repayment differ, except the notes between their fields. */
export interface Design {
  /** The page is about one credit: the customer chooses the kind of repayment and returns to that credit afterwards. */
  readonly isOfOneCredit: boolean
  reduceItems(credit: CreditRecord): readonly ReduceItem[]
  /** The values with which the page opens. They replace those in the form. */
  firstValues(context: RepaymentContext, held: Values): Values
  dateRule(context: RepaymentContext, values: Values): DateRule | undefined
  /** Whether the customer may choose another day than that of the next payment. */
  hasDateSwitch(context: RepaymentContext): boolean
}

const reductions = new Map<string | undefined, readonly string[]>([
  ['NO_CHOICE', [REDUCEPAYMENT]],
  ['ONLY_PAYMENT_REDUCTION', [REDUCEPAYMENT]],
  ['ONLY_DATE_REDUCTION', [REDUCETIME]],
  ['BOTH_OPTIONS', [REDUCEPAYMENT, REDUCETIME]],
])

/** In days. */
const longestHolidays = 31

/** The nearest working day: from the given day on, or with a `step` of -1 up to it. */
function workingDay(day: Day, { calendar = {} }: RepaymentContext, step: 1 | -1 = 1): Day {
  const days = Array.from({ length: longestHolidays }, (_, index) => addDays(day, index * step))
  return days.find(one => !isDayOff(one, calendar)) ?? day
}

/** The given day, but not before today. Without one, today. */
export const correctPayDate = (date: string | undefined): Day =>
  limitDay(readDay(date) ?? firstOpenDay(), dayBounds(firstOpenDay()))

export const ofOneCredit: Design = {
  isOfOneCredit: true,
  reduceItems: ({ dateOrPaymentReduction, paymentType }) =>
    (reductions.get(dateOrPaymentReduction) ?? []).map(code => {
      const what = code === REDUCETIME ? 'reduceTime' : 'reducePayment'
      const isNamed = paymentType === 'ANNUITY' || paymentType === 'DIFFERENTIAL'
      return { code, label: isNamed ? `earlyRepayment/${paymentType}/${what}` : `earlyRepayment/${what}` }
    }),
  firstValues(context, held) {
    const { credit, configs } = context
    const chosen = (items: readonly { readonly code: string }[], value: string | undefined) =>
      (items.find(({ code }) => code === value) ?? items[0])?.code
    const repaymentType = chosen(repaymentTypes(configs), held.repaymentType)
    const rule = ofOneCredit.dateRule(context, { repaymentType })
    return {
      repaymentType,
      reduceType: chosen(ofOneCredit.reduceItems(credit), held.reduceType),
      amount: undefined,
      repaymentDate: rule && fieldDay(rule.startDate),
    }
  },
  dateRule(context, { repaymentType }) {
    const { credit } = context
    const isReadOnly = repaymentType === PARTLY && credit.paymentType === 'ANNUITY'
    const firstDay = correctPayDate(credit.followPayDateStart)
    const startDate = isReadOnly ? firstDay : workingDay(firstDay, context)
    return {
      isReadOnly,
      startDate,
      endDate: correctPayDate(credit.followPayDateEnd),
      followPayDate: startDate,
      notes: [],
    }
  },
  hasDateSwitch: () => false,
}

const dateNotes = {
  [PARTLY]: {
    within: ['earlyRepayment/chooseDate', 'earlyRepayment/availableOnWorkingDayOnly'],
    after: ['earlyRepayment/applyBeforePlanningDate'],
  },
  [FULL]: {
    within: ['earlyRepayment/chooseDate', 'earlyRepayment/dateMustBeWorkingDay'],
    after: [
      'earlyRepayment/chooseDate',
      'earlyRepayment/dateMustBeWorkingDay',
      'earlyRepayment/applyBeforePlanningDateWorkingDays',
    ],
  },
} as const

/** The design of a page for one kind of repayment, on which the customer chooses the credit. */
export interface KindDesign extends Design {
  readonly form: Section<EarlyRepaymentValues>
}

function ofOneKind(repaymentType: typeof PARTLY | typeof FULL, section: string): KindDesign {
  const isPartial = repaymentType === PARTLY
  const design: KindDesign = {
    form: earlyRepaymentForm.of(section),
    isOfOneCredit: false,
    reduceItems({ isAutoCredit, balloonAmount }) {
      const payment = { code: REDUCEPAYMENT, label: 'earlyRepayment/reducePayment' } as const
      const hasBalloon = isAutoCredit && compareAmounts(balloonAmount, 0) > 0
      return hasBalloon ? [payment] : [{ code: REDUCETIME, label: 'earlyRepayment/reduceTime' }, payment]
    },
    firstValues(context, held) {
      const { end, nextPayment, isOpen, endsBeforePayment } = dateWindow(context)
      const heldDay = readDay(held.repaymentDate)
      const ownDay = heldDay && heldDay <= end ? workingDay(heldDay, context) : undefined
      const isFree = isOpen || !isPartial
      const usualDay = nextPayment && isFree ? workingDay(nextPayment, context) : nextPayment
      const day = isFree && endsBeforePayment ? ownDay : usualDay
      return {
        repaymentType,
        reduceType: design.reduceItems(context.credit).length > 1 ? undefined : REDUCEPAYMENT,
        repaymentDate: day && fieldDay(day),
        changeDateNextPayment: false,
      }
    },
    dateRule(context, values) {
      const { credit } = context
      const { today, end, nextPayment, isOpen } = dateWindow(context)
      const isWanted = design.hasDateSwitch(context)
        ? values.changeDateNextPayment
        : values.repaymentDate || nextPayment
      if (!credit.isAutoCredit || (isPartial && !isWanted)) return undefined
      const windowEnd = isOpen ? end : undefined
      const endDate = isPartial ? windowEnd : readDay(credit.endDate)
      return {
        isReadOnly: isPartial && !isOpen,
        startDate: workingDay(today, context),
        endDate: endDate && workingDay(endDate, context, -1),
        followPayDate: undefined,
        notes: dateNotes[repaymentType][isOpen ? 'within' : 'after'],
      }
    },
    hasDateSwitch(context) {
      const { isOpen, endsBeforePayment } = dateWindow(context)
      return isPartial && context.credit.isAutoCredit === true && isOpen && endsBeforePayment
    },
  }
  return design
}

export const partialDesign = ofOneKind(PARTLY, 'creditEarlyRepaymentPartly')
export const fullDesign = ofOneKind(FULL, 'creditEarlyRepaymentFull')
