/*
 * Keeps the credit applications of each customer and derives from them what other sections show:
 * contract number, contract text, payments and progress. An application is one mutable object
 * shared by the map, the service history and the contract routes, so changing its `stage` is seen
 * in all of them. `approve` moves it to the stage where it can be signed and leaves a
 * notification. The demo function goes through the same steps for one ready-made application.
 */
import { creditPaymentTypes } from '@/core/serverValues'
import { DocType } from '@/documents/documentTypes'
import { documentStatus } from '@/documents/operationRecords'
import { addMonths } from '@/i18n/dates/days'
import type { Bank } from '../bank'
import { bankToday, written } from '../bankTime'
import type { Customer } from '../customer'
import { fullNameOf } from '../customer'
import { printedRate, printedSum } from '../documents/pdf'
import { pastRequestsOf } from '../history/pastRequests'
import { notificationsOf } from '../messaging/notifications'
import { perCustomer } from '../perCustomer'
import { demoProducts } from '../products/demoProducts'
import { computePays } from './schedule'

/** A credit request that the customer has signed. */
export interface CreditApplication {
  readonly id: string
  readonly programName: string
  readonly isoCode: string
  /**
   * A decimal string such as 250000.00, not a number.
   */
  readonly amount: string
  /**
   * Months, which is also the number of payments, since `paysOf` passes it on as `count`.
   */
  readonly term: number
  /**
   * Percent a year, so 16.9 means 16.9 %.
   */
  readonly rate: number
  readonly isAnnuity: boolean
  /**
   * The one field that drives the rest. An approved application can become signed or refused, and
   * neither of those is open to a further answer.
   */
  stage: 'considered' | 'approved' | 'signed' | 'refused'
  /** The request by which its agreement was signed. */
  signedBy?: string
}

export const applicationsOf = perCustomer(() => new Map<string, CreditApplication>())

/**
 * The last four characters of the id: 704401 gives КП-4401.
 */
export const contractNumberOf = ({ id }: CreditApplication) => `КП-${id.slice(-4)}`

/** The payments of the credit, if it is paid out today. */
export const paysOf = ({ amount, rate, term, isAnnuity }: CreditApplication) =>
  computePays({ debt: amount, rate, firstDay: addMonths(bankToday(), 1), count: term, isAnnuity })

/**
 * Built anew on each call and not stored. The first payment in the text comes from `paysOf`, which
 * counts from the bank's current day.
 */
export const contractOf = (application: CreditApplication) => ({
  contractNumber: contractNumberOf(application),
  contractAdditional: [
    `Сумма: ${printedSum(application.amount, application.isoCode)}`,
    `Срок: ${application.term} мес.`,
    `Ставка: ${printedRate(application.rate)} годовых`,
    `Первый платеж: ${printedSum(paysOf(application)[0]?.amount, application.isoCode)}`,
  ].join('\n'),
  bankAttachInfo: [
    {
      id: `contract-${application.id}`,
      fileName: 'Кредитный договор.pdf',
      fileType: 'application/pdf',
      fileSize: 24_000,
    },
  ],
})

/**
 * Translates the stage into the status that the client knows. `progressOf` adds the contract from
 * approval on, and a refused application keeps it.
 */
const states = {
  considered: documentStatus.inprogress,
  approved: documentStatus.wait_for_confirm_contract,
  signed: documentStatus.processed,
  refused: documentStatus.declinedByClient,
} as const

/** What the service history shows of it now. */
export const progressOf = (application: CreditApplication) => ({
  clientState: states[application.stage],
  ...(application.stage !== 'considered' && contractOf(application)),
  actions: { canConfirmCreditContract: application.stage === 'approved' },
  contractConfirmApplication: application.signedBy,
})

export const requestFacts = (programName: string) => ({
  title: 'Заявка на кредит',
  target: { targetType: 'credit', targetProductType: programName },
})

/**
 * Changes the given application in place. `time` dates the notification, so demo data can be
 * approved in the past.
 */
export function approve(bank: Bank, customer: Customer, application: CreditApplication, time = new Date()) {
  application.stage = 'approved'
  // The id is made from the application's, so approving it again addresses the same notification.
  const id = `credit-approved-${application.id}`
  notificationsOf(bank, customer).set(id, {
    id,
    type: 'creditContractConfirm',
    message: `Кредит «${application.programName}» одобрен. Осталось подписать договор`,
    date: written(time),
    attributes: { doc_id: application.id },
  })
}

/** Анна has been offered one credit, and is reminded of the payment for another. */
export function addDemoApplication(bank: Bank, customer: Customer) {
  // Four days of 86,400,000 milliseconds before the sandbox started. The request and both
  // notifications share this moment.
  const time = new Date(bank.startedAt.getTime() - 4 * 86_400_000)
  // Shared by the application and by the model of its past request, so the two cannot show
  // different sums or terms.
  const terms = { isoCode: 'RUR', amount: '250000.00', term: 24 }
  const application: CreditApplication = {
    ...terms,
    id: '704401',
    programName: 'Наличными',
    rate: 16.9,
    isAnnuity: true,
    stage: 'considered',
  }
  applicationsOf(bank, customer).set(application.id, application)
  // The application starts as considered and is approved by the ordinary function, which also
  // leaves its notification.
  approve(bank, customer, application, time)

  const past = pastRequestsOf(bank, customer)
  // `progress` is a function over the same application object, so the history shows its current
  // stage, even after the contract is signed or declined. The stored status of the request itself
  // stays as written here.
  past.push({
    id: application.id,
    number: '4401',
    docType: DocType.creditOpenType,
    customerId: customer.id,
    date: written(time),
    status: 'processed',
    model: {
      ...terms,
      customer: fullNameOf(customer),
      creditProgram: application.programName,
      paymentType: creditPaymentTypes.ANNUITE,
    },
    request: { ...requestFacts(application.programName), progress: () => progressOf(application) },
  })
  // Newest first. The new entry was pushed to the end, and dates are compared as text, which
  // relies on their written form sorting by time.
  past.sort((one, other) => other.date.localeCompare(one.date))

  notificationsOf(bank, customer).set('credit-soon', {
    id: 'credit-soon',
    type: 'credit_soon_pay',
    message: 'Скоро платеж по потребительскому кредиту: 14 380 ₽.',
    date: written(time),
    attributes: { credit_id: demoProducts.credit.id },
  })
}
