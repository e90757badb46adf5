/*
 * Keeps the customers' automatic payments and takes the applications to connect, change or
 * terminate them. Each application goes through `receive` as a document of the bank. Its execution
 * puts the payment into a passing state, such as CHANGING, and a timer later moves it to the final
 * one, as the provider's answer would. The payments are stored in `autoPaymentsOf`, and the
 * documents that the routes return are built from them at each reading.
 */
import type { Context } from 'hono'
import * as v from 'valibot'
import { compareAmounts } from '@/core/money'
import { DocType } from '@/documents/documentTypes'
import type { AutoPayment, OperationDocument } from '@/documents/operationRecords'
import type { SandboxEnv } from '../auth/sessions'
import type { Bank } from '../bank'
import { written } from '../bankTime'
import { optionalText, readBody, sum, sumOrZero } from '../body'
import type { Customer } from '../customer'
import { receiveDocument, senderOf } from '../documents/receiveDocument'
import { announce } from '../omni/crossChannel'
import { perCustomer } from '../perCustomer'
import { sourceFields, type Wallet } from '../products/balances'
import { refuse } from '../refusal'
import type { Routes } from '../subject'

type Details = Pick<OperationDocument, 'serviceId' | 'serviceName' | 'receiverName' | 'fieldValues'>

/**
 * One entry of the store. It is never modified in place: `receive` puts a new object under the
 * same id.
 */
interface SandboxAutoPayment {
  readonly id: string
  readonly date: string
  readonly details: Details
  /**
   * What the customer may change by an application: the name, sums and source. `details`, the
   * service itself, stays the same for the payment's whole life.
   */
  readonly terms: AutoPayment
  /**
   * Set from `nextStates` as applications are executed. ERROR is recognised as well, and such a
   * payment can be terminated but not changed.
   */
  readonly state: string
  readonly payments?: AutoPayment['autoPaymentHistory']
  /** The applications about it, the newest first. */
  readonly changes?: AutoPayment['autoPaymentChanges']
}

export const autoPaymentsOf = perCustomer(() => new Map<string, SandboxAutoPayment>())

/** The further fields of a payment's request that is an application for an automatic payment. */
export const application = v.object({
  autoPaymentRequestType: v.picklist(['ACTIVATE', 'CHANGE']),
  autoThresholdAmount: sumOrZero,
  autoLimit: v.optional(sum),
  autoBaseDocId: optionalText,
})

/** The state while the provider deals with an application, and the one that follows. */
const nextStates = {
  ACTIVATE: ['ACTIVATING', 'ACTIVE'],
  CHANGE: ['CHANGING', 'ACTIVE'],
  TERMINATE: ['TERMINATING', 'TERMINATED'],
} as const

/** The provider takes this many times as long as the bank. */
const providersDelay = 10

const common = { type: DocType.service, docType: DocType.service, fromCurrencyIsoCode: 'RUR' }

/**
 * A payment in a passing state, such as CHANGING, fails both tests, so a new application has to
 * wait until the provider is done with the last one.
 */
const canChange = ({ state }: SandboxAutoPayment) => state === 'ACTIVE'
const canTerminate = ({ state }: SandboxAutoPayment) => state === 'ACTIVE' || state === 'ERROR'

/**
 * The store's entry as the client expects an operation. The allowed actions come from the same
 * tests that `receive` applies, so the buttons and the refusals agree.
 */
const documentOf = (payment: SandboxAutoPayment) => {
  const { id, date, details, terms, state, payments: autoPaymentHistory, changes: autoPaymentChanges } = payment
  return {
    ...common,
    ...details,
    id,
    date,
    docDate: date,
    docNumber: id.slice(-5),
    status: 'processed',
    paymentName: terms.paymentName,
    amount: terms.amount,
    fromId: terms.fromId,
    autoPayment: {
      ...terms,
      serviceId: details.serviceId,
      autoPaymentState: state,
      autoPaymentHistory,
      autoPaymentChanges,
    },
    actions: { canChangeAutoPayment: canChange(payment), canTerminateAutoPayment: canTerminate(payment) },
  }
}

/** The documents of an automatic payment: its own, and those of past payments and applications. */
function documentsOf(payment: SandboxAutoPayment) {
  const { id: autoBaseDocId, details, terms, payments = [], changes = [] } = payment
  // The shared fields come first, so that each past payment or application overrides them with its
  // own id, date and sum. `autoBaseDocId` leads back to the automatic payment.
  const about = { ...common, ...details, fromId: terms.fromId, paymentName: terms.paymentName, status: 'processed' }
  return [
    documentOf(payment),
    ...payments.map(paid => ({ ...about, ...paid, autoBaseDocId })),
    ...changes.map(change => ({
      ...about,
      ...change,
      autoPayment: { ...terms, autoBaseDocId, autoPaymentChanges: [change] },
    })),
  ]
}

/**
 * Looks among this customer's payments alone, so the id of another customer's payment is refused
 * as not found.
 */
const needAutoPayment = (bank: Bank, customer: Customer, id = '') =>
  autoPaymentsOf(bank, customer).get(id) ?? refuse('Автоплатеж не найден')

/**
 * The common path of the three kinds of application. `wanted` is the payment as it should be
 * afterwards; it gets into the store when the document is executed, and until then the old entry
 * stays in force.
 */
function receive(
  context: Context<SandboxEnv>,
  bank: Bank,
  type: keyof typeof nextStates,
  wanted: Omit<SandboxAutoPayment, 'state'>,
) {
  const customer = context.get('customer')
  const { id, details, terms } = wanted
  const [meanwhile, outcome] = nextStates[type]
  // Writes the whole entry and then announces it, so that a reader who reacts to the announcement
  // finds the new state.
  const enter = (state: string, changes: SandboxAutoPayment['changes']) => {
    autoPaymentsOf(bank, customer).set(id, { ...wanted, state, changes })
    announce(bank, customer.id, ['autoPayment'])
  }
  // ACTIVATE gets `canTerminate` here too, but the refusal below doesn't ask it: a new payment
  // isn't in the store yet.
  const isAllowed = type === 'CHANGE' ? canChange : canTerminate
  const autoPayment = { ...terms, autoPaymentRequestType: type, autoBaseDocId: id }
  const operation = { ...common, ...details, paymentName: terms.paymentName, autoPaymentRequestType: type, autoPayment }
  return receiveDocument(bank, senderOf(context), {
    docType: DocType.service,
    model: { ...operation, amount: terms.amount, from: terms.fromId },
    // An application moves no money, so its sum is only in the terms.
    operation,
    // Reads the state from the store when it is called, and not from `wanted`, which was put
    // together before.
    refusal: () =>
      type === 'ACTIVATE' || isAllowed(needAutoPayment(bank, customer, id))
        ? undefined
        : 'Сейчас этот автоплатеж изменить нельзя',
    execute(document) {
      // The application has the id of its document, not of the automatic payment, so that it can
      // be opened as a separate operation.
      const change = { ...terms, id: document.id, date: document.date, autoPaymentRequestType: type }
      const changes = [change, ...(wanted.changes ?? [])]
      enter(meanwhile, changes)
      // With a handling delay of 1000 ms the final state comes 10,000 ms after the passing one.
      // The timer passes `outcome` and `changes` on to `enter`. `unref` keeps a waiting timer from
      // holding the Node process open.
      setTimeout(enter, bank.documents.handling.delay * providersDelay, outcome, changes).unref?.()
    },
  })
}

interface Application extends v.InferOutput<typeof application> {
  readonly paymentName: string | undefined
  readonly amount: string
  readonly source: Wallet
  readonly details: Details
}

/** The answer to a provider's form that was sent to connect an automatic payment, or to change one. */
export function receiveApplication(context: Context<SandboxEnv>, bank: Bank, given: Application): object {
  // After the named fields are taken out, `own` holds the name, the sum, the threshold and the
  // monthly limit, which become the terms.
  const { autoPaymentRequestType: type, autoBaseDocId, source, details, ...own } = given
  if (!own.paymentName?.trim()) refuse('Укажите название автоплатежа')
  // A limit equal to the sum is accepted: it leaves room for one payment a month. Without a limit
  // there is nothing to compare.
  if (own.autoLimit && compareAmounts(own.autoLimit, own.amount) < 0) refuse('Месячный лимит меньше суммы пополнения')
  const { fromId, fromType, fromNumber } = sourceFields(source)
  const terms = { ...own, fromId, fromType, fromNumber }
  // A new payment gets a fresh id and date, and `autoBaseDocId` is ignored.
  if (type === 'ACTIVATE') return receive(context, bank, type, { id: bank.newId(), date: written(), details, terms })
  const old = needAutoPayment(bank, context.get('customer'), autoBaseDocId)
  // A change may alter the terms but not the service, as the stored `details` are kept.
  if (old.details.serviceId !== details.serviceId) refuse('Это автоплатеж за другую услугу')
  // Spreading the old entry keeps its id, date, past payments and applications; only the terms are
  // replaced.
  return receive(context, bank, type, { ...old, terms })
}

export function autoPaymentRoutes(routes: Routes, bank: Bank) {
  routes.get('/v1/operations/autoPayment', context =>
    context.json({ result: true, list: [...autoPaymentsOf(bank, context.get('customer')).values()].map(documentOf) }),
  )
  // Looks through the payments' own documents and those of their past payments and applications.
  // An id that isn't among them goes on to the next handler.
  routes.get('/v1/operations/:id{\\d+}', async (context, next) => {
    const documents = [...autoPaymentsOf(bank, context.get('customer')).values()].flatMap(documentsOf)
    const document = documents.find(({ id }) => id === context.req.param('id'))
    return document ? context.json(document) : next()
  })
  routes.post('/v1/transfers/service/autopayments/:id/terminate', context => {
    const payment = needAutoPayment(bank, context.get('customer'), context.req.param('id'))
    // Terminating changes no terms, so the stored payment is passed on as it is.
    return context.json(receive(context, bank, 'TERMINATE', payment))
  })
  routes.put('/v1/operations/:id/hide', async context => {
    const customer = context.get('customer')
    const { id, state } = needAutoPayment(bank, customer, context.req.param('id'))
    await readBody(context, v.object({ value: v.literal(true) }))
    if (state !== 'TERMINATED') refuse('Скрыть можно только отключенный автоплатеж')
    // Deletes the entry with its history, so its documents can no longer be opened by this file's
    // route. For that reason the payment must be TERMINATED first.
    autoPaymentsOf(bank, customer).delete(id)
    return context.json({ result: true })
  })
}
