/*
 * Turns the values of an early repayment form into the document that is sent, and prepares both
 * the form and the question for the fee. startEarlyRepayment fills the form, termsOf derives from
 * the values which fields apply and which amounts bind them, and feeQuestion builds the request
 * for the commission from those terms. On submit repayEarly gives sendRepayment a builder that
 * works out the terms again and reads the fee from the store. The design supplies what differs
 * between the pages, such as the first values and the rule of the date.
 */
import { apiClient } from '@/core/api/apiClient'
import { path } from '@/core/api/path'
import { dataIds } from '@/core/data/dataIds'
import { selectData } from '@/core/data/dataSlice'
import { compareAmounts, parseAmount } from '@/core/money'
import { earlyRepayment } from '@/core/serverValues'
import { getState } from '@/core/store/store'
import { feeAsker } from '@/documents/commission/fee'
import { DocType } from '@/documents/documentTypes'
import type { OperationDocument } from '@/documents/operationRecords'
import type { Section } from '@/forms/state/declareSectionedForm'
import { readDay } from '@/i18n/dates/days'
import { commission } from '@/i18n/details'
import { localize } from '@/i18n/localize'
import type { CreditRecord } from '@/products/productRecords'
import type { RepaymentContext } from '../repayment/creditRepaymentAmounts'
import { contextOf, getCreditFullAmount, getMaxEarlyRepaymentAmount } from '../repayment/creditRepaymentAmounts'
import type { RepaymentProps } from '../repayment/sendRepayment'
import { sendRepayment } from '../repayment/sendRepayment'
import type { Design } from './designs'
import { earlySources, sourceKind } from './earlyRepaymentRules'
import type { EarlyRepaymentValues } from './earlyRepaymentSlice'
import { earlyRepaymentActions } from './earlyRepaymentSlice'

const { FULL, GET_IN_BANK, GET_IN_MAIL, PARTLY } = earlyRepayment

type Values = Partial<EarlyRepaymentValues>

/** One page of early repayment, with the credit that is chosen on it. */
export interface Application extends Omit<RepaymentProps, 'isOnRoute'> {
  readonly design: Design
  readonly form: Section<EarlyRepaymentValues>
}

/** Which fields the form has. Both the fields and the document are made from this, so no hidden value is sent. */
export function termsOf(design: Design, context: RepaymentContext, values: Values) {
  const { credit, configs } = context
  const settings = configs.creditEarlyRepayment ?? {}
  const isPartial = values.repaymentType === PARTLY
  const isFull = values.repaymentType === FULL
  // An absent debt is not the same as a debt of 0. Without the figure no limit is calculated, so
  // the repayment is not declared impossible merely because the sum is unknown.
  const knowsDebt = credit.repaymentAmount !== undefined
  const asksReduction = isPartial && settings.isShowReduceBlock === true
  const asksSchedule = isPartial && settings.isShowScheduleBlock === true
  const maxAmount = asksReduction && knowsDebt ? getMaxEarlyRepaymentAmount(context) : undefined
  const fullAmount = isFull && knowsDebt && settings.amountAutoFill ? getCreditFullAmount(context) : undefined
  // maxAmount needs a partial repayment and fullAmount a full one, so at most one of them is set.
  // A bound of 0 or less makes the repayment impossible; without a bound it stays possible.
  const bound = maxAmount ?? fullAmount
  return {
    isPartial,
    isFull,
    asksReduction,
    asksSchedule,
    asksMail: asksSchedule && values.provideScheduleType === GET_IN_MAIL,
    asksPlace: isFull && design.isOfOneCredit && credit.isAutoCredit === true,
    maxAmount,
    /** The amount, if the customer can't type it. */
    fullAmount,
    isImpossible: bound !== undefined && compareAmounts(bound, 0) <= 0,
    date: design.dateRule(context, values),
  }
}

export type Terms = ReturnType<typeof termsOf>

/**
 * Translates the names of an earlier document into those of the form: fromId becomes source,
 * afterRepaymentType becomes reduceType and email becomes mail. The amount and the date are not
 * taken over.
 */
function repeatedValues(document: Partial<OperationDocument> | undefined): Values {
  if (!document) return {}
  const { repaymentType, fromId, afterRepaymentType, provideScheduleType, email } = document
  return { repaymentType, source: fromId, reduceType: afterRepaymentType, provideScheduleType, mail: email }
}

/**
 * Reads the store at the moment of the call and does not subscribe to it, so a component that
 * calls this is not rendered again when the address changes.
 */
export const ownMail = () => selectData(dataIds.USER)(getState()).addInfo?.email

/** Fills the form: when its page opens, and each time another credit is chosen there. Returns what forgets a repetition. */
export function startEarlyRepayment({ design, form, product, formData, embedding }: Application) {
  // The repeated document is spread last and so wins over what the form held before.
  const held = { ...form.values(), ...repeatedValues(formData) }
  // Two entries are enough to tell whether there is exactly one source. A single one is selected
  // at once; with none or several, the source of the embedding goes before the held one.
  const [first, second] = earlySources(getState(), product)
  // The order matters: held values come first and those of the design last, so the design can
  // clear or replace any of them. The mail uses || so that an empty text also gives way to the
  // customer's own address.
  form.fill({
    ...held,
    source: first && !second ? first.id : (embedding?.sourceId ?? held.source),
    provideScheduleType: held.provideScheduleType ?? GET_IN_BANK,
    mail: held.mail || ownMail(),
    offerSwitcher: false,
    ...design.firstValues(contextOf(product), held),
  })
  // Without a document to repeat this is undefined, and the caller gets nothing to reset the form
  // with.
  return formData && form.reset
}

const applicationPath = (creditId: string) => path`v1/credits/${creditId}/earlyRepaid`

/** The question for the fee. Undefined while there is no amount. */
export function feeQuestion({ id, contractNumber }: CreditRecord, { fullAmount }: Terms, values: Values) {
  const { amount: typed, provideScheduleType, reduceType, repaymentType } = values
  // The same precedence as in applicationData, so the fee is asked for the sum that will be sent.
  // If fullAmount is 500 and an older typed 200 is still held, both use 500.
  const amount = fullAmount ?? typed
  if (compareAmounts(parseAmount(amount), 0) <= 0) return undefined
  return { id, data: { amount, contractNumber, provideScheduleType, reduceType, repaymentType } }
}

export const earlyFeeAsker = feeAsker(earlyRepaymentActions, ({ id, data }: { id: string; data: object }) =>
  apiClient.post(`${applicationPath(id)}/commission`, { data }),
)

function applicationData({ design, product }: Application, values: Values): object | undefined {
  const context = contextOf(product)
  // The terms are worked out from the submitted values, not taken from the screen. If the
  // repayment is impossible or has no type, the result is undefined instead of a document.
  const terms = termsOf(design, context, values)
  if (terms.isImpossible || !values.repaymentType) return undefined
  // Spreading false or undefined adds no key, so a value whose field does not apply is left out
  // entirely. A full repayment, for example, carries no reduceType even if the form still holds
  // one, and a source of the kind 'named' sends no from.
  return {
    repaymentType: values.repaymentType,
    amount: terms.fullAmount ?? values.amount,
    commission: commission(getState().credits.earlyRepayment.commission),
    ...(sourceKind(context.configs, product) === 'picked' && { from: values.source }),
    ...(terms.date && { repaymentDate: readDay(values.repaymentDate) }),
    ...(terms.asksReduction && { reduceType: values.reduceType }),
    ...(terms.asksSchedule && { provideScheduleType: values.provideScheduleType }),
    ...(terms.asksMail && { email: values.mail }),
    ...(terms.asksPlace && { receivePTSPlace: values.receivePTSPlace }),
  }
}

export function repayEarly(application: Application, values: Values): Promise<void> {
  const { design, form, product, embedding } = application
  return sendRepayment({
    title: localize('earlyRepayment/title'),
    operationId: DocType.earlyPayment,
    path: applicationPath(product.id),
    // A function, so that the terms and the fee are read when sendRepayment calls it, while the
    // values stay those of the submit.
    build: () => applicationData(application, values),
    form,
    isEmbedded: embedding !== undefined,
    leadsTo: design.isOfOneCredit ? product.id : undefined,
  })
}
