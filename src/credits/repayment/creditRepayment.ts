/*
 * Prepares and sends a payment towards a credit. startRepayment fills the form section kept under
 * the credit's id when the page opens, and payCredit later turns the values of that form into the
 * request that sendRepayment sends. Both work out the receiving account through paymentTarget, so
 * the product left out of the sources is the one whose number would be sent. The sums come from a
 * context read from the store at the moment of the call.
 */
import { path } from '@/core/api/path'
import { omniSync } from '@/core/omni/omniSync'
import { getState } from '@/core/store/store'
import { DocType } from '@/documents/documentTypes'
import { declareSectionedForm } from '@/forms/state/declareSectionedForm'
import { localize } from '@/i18n/localize'
import { unmaskAccountNumber } from '@/i18n/masks/products'
import { roundMoney } from '@/i18n/money/amounts'
import { favouriteProductHelpers } from '@/products/favourite/favouriteProductHelpers'
import { isCard } from '@/products/helpers/kinds'
import type { ProductRecord } from '@/products/productRecords'
import type { RepaymentContext } from './creditRepaymentAmounts'
import { contextOf, getRecommendSum, getRestSum } from './creditRepaymentAmounts'
import { repaymentSources } from './repaymentSources'
import type { RepaymentProps } from './sendRepayment'
import { sendRepayment } from './sendRepayment'

export interface RepaymentValues {
  readonly source: string
  /** The typed account number, including its mask. */
  readonly account: string
  readonly amount: string
}

/** By the credit's id. */
export const creditRepaymentForm = declareSectionedForm<RepaymentValues>('CreditRepaymentForm', { keeps: 'draft' })

/** The most that may be paid, if the bank sets a limit. Zero or less means that nothing is left to pay. */
export function paymentLimit(context: RepaymentContext): string | undefined {
  const { repaymentAmount, repaymentAccountRest } = context.credit
  const isKnown = repaymentAmount !== undefined && repaymentAccountRest !== undefined
  // Both figures have to be known, because a sum with one of them missing would be a wrong limit;
  // undefined means no limit. With 10000 owed, 500 on the account and `accountRest` on, the limit
  // is '9500.00'.
  return context.configs.creditRepayment?.amountMaxLimit && isKnown ? getRestSum(context) : undefined
}

/** The account that receives the money. */
function paymentTarget({ credit, configs }: RepaymentContext, typed: string | undefined) {
  // A typed account has no id, so isTargetOf can recognise it by its number only.
  const targets = {
    CLIENT: { id: undefined, number: unmaskAccountNumber(typed) },
    LOANACCOUNT: { id: credit.loanAccountId, number: credit.loanAccount },
    REPAYMENTACCOUNT: { id: credit.repaymentAccountId, number: credit.repaymentAccount },
  }
  const type = configs.creditRepayment?.repaymentAccountType
  // Without the setting there is no target: no product is left out of the sources, and `toNumber`
  // is undefined in the request.
  return type && targets[type]
}

/** Tells whether a product would receive the money itself, and so can't pay. */
export function isTargetOf(context: RepaymentContext, typed: string | undefined) {
  const target = paymentTarget(context, typed)
  // The id decides when the target has one. Otherwise the numbers are compared, and a product
  // without a number never matches, not even a target whose number is missing too.
  return ({ id, number }: ProductRecord) =>
    target?.id ? id === target.id : Boolean(number) && number === target?.number
}

/** Fills the form when the page opens. Returns what ends the visit: a repeated payment leaves the customer's draft alone. */
export function startRepayment({ product, formData, embedding }: RepaymentProps) {
  // Has to come before the form is read and filled, or the repeated document would be written over
  // the draft.
  const end = formData && omniSync.showInstead([creditRepaymentForm])
  const context = contextOf(product)
  const { creditRepayment, tarvikbankConfig } = context.configs
  const form = creditRepaymentForm.of(product.id)
  const held = form.values()
  // The repeated document goes first, then the draft, then the credit's own account. This is
  // settled before the sources, since a typed account may rule one of them out.
  const account = formData?.toNumber ?? held.account ?? product.repaymentAccount
  const isTarget = isTargetOf(context, account)
  const sources = repaymentSources(getState(), product, 'canCreditRepayment').filter(one => !isTarget(one))
  const usual = tarvikbankConfig?.sourceDefault
    ? favouriteProductHelpers.pickDefaultProduct(held, sources, 'card')
    : undefined
  // Stays undefined when the document has no amount, so that the draft's amount or the recommended
  // sum can step in below.
  const repeated = formData?.amount === undefined ? undefined : roundMoney(formData.amount)
  const saved = sources.find(({ id }) => id === (formData?.fromId ?? held.source))
  // The source of a fast payment wins. After it a usual card beats the saved source, but a usual
  // product of another kind only fills in when nothing is saved: with account 'a' saved, usual
  // card 'c' gives 'c', while usual deposit 'd' gives 'a'.
  const source = embedding?.sourceId ?? (isCard(usual) ? usual : (saved ?? usual))?.id
  // The id is looked up once more, because the one from `embedding` has not been checked against
  // the allowed sources. An id that is not among them leaves the source empty.
  form.fill({
    source: sources.find(({ id }) => id === source)?.id,
    account,
    amount: repeated ?? held.amount ?? (creditRepayment?.amountAutoFill ? getRecommendSum(context) : undefined),
  })
  return end
}

export const payCredit = ({ product, embedding }: RepaymentProps, values: Partial<RepaymentValues>): Promise<void> =>
  sendRepayment({
    title: localize('creditRepayment/title'),
    operationId: DocType.creditPayment,
    path: path`v1/credits/${product.id}/repaid`,
    // The context is read when the document is built, not when the page opens. An emptied amount
    // goes out as undefined instead of an empty string.
    build: () => ({
      from: values.source,
      amount: values.amount || undefined,
      toNumber: paymentTarget(contextOf(product), values.account)?.number,
    }),
    form: creditRepaymentForm.of(product.id),
    isEmbedded: embedding !== undefined,
    leadsTo: product.id,
  })
