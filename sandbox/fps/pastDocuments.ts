/*
 * Fills a customer's history with finished documents of the Faster Payments System: operations for
 * the ledger, requests for the request list, and two recipients for the list of trusted ones. The
 * constants describe the documents without ids, dates or the customer's name. `addFpsHistory` adds
 * these from each document's place in its array, so the order of the arrays decides both the
 * numbering and the age.
 */
import { DocType } from '@/documents/documentTypes'
import type { Bank } from '../bank'
import { written } from '../bankTime'
import { type Customer, fullNameOf } from '../customer'
import { addPastOperations, type NewOperation } from '../history/ledger'
import { pastRequestsOf } from '../history/pastRequests'
import { trustedRecipientsOf } from '../payments/trustedRecipients'
import { demoProducts, from, to } from '../products/demoProducts'
import { fpsBankIds } from './banks'

const { salaryCard, currentAccount } = demoProducts
const { own, lake, altai } = fpsBankIds
const day = 86_400_000

const maria = { fromName: 'Мария Львовна З.', fromPhoneNumber: '79005550104', senderBankId: lake }
const cinema = { toLegalName: 'ООО «Луч»', toLegalInn: '7704555010', toLegalOgrn: '1157746555010' }
/**
 * Used three times: as the transfer that was sent back, as the document inside the request to
 * refuse it, and, with another amount, as an ordinary incoming transfer.
 */
const unexpected = { type: DocType.FPSIncoming, amount: '700.00', ...maria, ...to(salaryCard), bankRecipientId: own }

const sent = (amount: string, phoneNumber: string, recipientName: string, bankRecipientId: string) =>
  ({ type: DocType.FPS, amount, phoneNumber, recipientName, bankRecipientId, ...from(salaryCard) }) as const

/**
 * Ids follow from the place, beginning with 230001, and two entries refer to each other by them:
 * the withdrawal at place 5 is 230006 and names 230007, while the transfer at place 6 is 230007
 * and names 230006. Inserting or moving an entry before them means changing both references.
 */
const operations: readonly NewOperation[] = [
  { ...sent('2300.00', '79005550104', maria.fromName, lake), description: 'За билеты' },
  { type: DocType.FpsQr, amount: '299.00', recipientName: 'Кинотеатр «Луч»', ...cinema, ...from(salaryCard) },
  { ...unexpected, amount: '1150.00', description: 'Спасибо за билеты' },
  {
    type: DocType.FPSIncomingB2C,
    amount: '240.00',
    ...to(salaryCard),
    description: 'Возврат за товар',
    fromName: 'Аптека № 5',
    fromLegalName: 'АО «Фармация»',
    fromBranchName: 'Озёрный банк',
  },
  {
    type: DocType.REIMB,
    fpsB2CScenario: 'C2BDISPUTE',
    amount: '299.00',
    ...to(salaryCard),
    fromName: 'Кинотеатр «Луч»',
    fromLegalName: cinema.toLegalName,
    fromBranchName: 'Озёрный банк',
  },
  {
    type: DocType.FPSwithdrawDocument,
    amount: '700.00',
    ...maria,
    ...from(salaryCard),
    reason: 'Перевод не мне',
    incomingDocId: '230007',
  },
  { ...unexpected, linkedDocId: '230006' },
  sent('1500.00', '79005550142', 'Мария Андреевна К.', altai),
  sent('800.00', '79005550104', maria.fromName, lake),
]

const link = { phoneNumber: '9005550101', productId: currentAccount.id }
const subscription = {
  productId: currentAccount.id,
  productNumber: currentAccount.number,
  productType: 'account',
  ...cinema,
  toTspName: 'Кинотеатр «Луч»',
  subscriptionPurpose: 'Фильмы на месяц',
  subscriptionName: 'Кино',
  limitAmount: '500.00',
}

/**
 * Newest first, so the story runs from the bottom up: the service is joined before it is left, and
 * the subscription is linked, then changed, then cancelled.
 */
const requests = [
  [
    DocType.withdrawFPSType,
    'Отказ от перевода СБП',
    { reason: 'Перевод не мне', toType: 'card', document: unexpected },
  ],
  [DocType.FPSSubscriptionApplicationUnlink, 'Отмена подписки СБП', subscription],
  [DocType.FPSSubscriptionApplicationChange, 'Изменение подписки СБП', subscription],
  [DocType.FPSSubscriptionApplicationLink, 'Подписка СБП', subscription],
  [DocType.fpsLinkDeleteService, 'Отказ от банка по умолчанию в СБП', {}],
  [DocType.setFpsAccount, 'Счет для переводов СБП', { ...link, state: 'processed' }],
  [DocType.fpsLinkService, 'Банк по умолчанию в СБП', { ...link, state: 'processed' }],
  [DocType.fpsServiceApplication, 'Подключение к СБП', { ...link, fpsAgreement: true }],
] as const

/** Adds a past document of every kind. The newest is six weeks old. */
export function addFpsHistory(bank: Bank, customer: Customer) {
  // Place 0 is 42 days before the bank's start, and each further place is one day older, so place
  // 8 is 50 days before it.
  const dateOf = (place: number) => written(bank.startedAt.getTime() - (42 + place) * day)
  const name = fullNameOf(customer)
  const roubles = { fromCurrencyIsoCode: 'RUR', toCurrencyIsoCode: 'RUR' }
  // The customer's name is added as the sender only where the operation has a `fromId`. The
  // operation is spread last, so its own fields win over the common ones.
  addPastOperations(
    bank,
    customer,
    operations.map((operation, place) => ({
      id: String(230_001 + place),
      awId: `A00000000000000023${place}`,
      date: dateOf(place),
      ...roubles,
      ...(operation.fromId && { fromClient: name }),
      ...operation,
    })),
  )
  const past = pastRequestsOf(bank, customer)
  for (const [place, [docType, title, model]] of requests.entries()) {
    // The first request gets the id 230101 and the number 2301. The ids start a hundred above
    // those of the operations, so the two ranges stay apart while there are at most a hundred
    // operations.
    const about = { id: String(230_101 + place), number: String(2301 + place), docType, customerId: customer.id }
    past.push({
      ...about,
      date: dateOf(place),
      status: 'processed',
      model: { ...model, name, clientName: name },
      request: { title },
    })
  }
  // The list may already hold other requests, so it is sorted as a whole, newest first. Dates are
  // compared as text, which relies on `written` giving text that sorts by time.
  past.sort((one, other) => other.date.localeCompare(one.date))

  const trusted = trustedRecipientsOf(bank, customer)
  // The key repeats the `id` of the record. The number has ten digits, without the leading 7 that
  // the operations above carry.
  trusted.set('trusted-phone', {
    id: 'trusted-phone',
    docTypeOperation: 'transferPhone',
    name: 'Ольга',
    number: '9005550102',
    confirmed: true,
  })
  trusted.set('trusted-fps', {
    id: 'trusted-fps',
    docTypeOperation: 'transferFPS',
    name: maria.fromName,
    number: '9005550104',
    confirmed: true,
  })
}
