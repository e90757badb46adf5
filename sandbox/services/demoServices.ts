/*
 * Gives a customer a starting set of service data: invoices, a calendar mark, favourites, a
 * trusted recipient and one automatic payment for each state in the table. The values go into the
 * stores kept for that bank and customer, under fixed ids. Dates are counted back from the start
 * of the bank.
 */
import { formatPhoneFromServer } from '@/i18n/numbers/phones'
import type { Bank } from '../bank'
import { written } from '../bankTime'
import type { Customer } from '../customer'
import { trustedRecipientsOf } from '../payments/trustedRecipients'
import { demoProducts, from } from '../products/demoProducts'
import { autoPaymentsOf } from './autoPayments'
import { addDemoInvoices } from './invoices'
import { addDemoMark } from './marks'
import { needProvider } from './providers'
import { favouritesOf } from './services'

const phone = (value: string) => ({
  id: 'phone',
  name: 'Номер телефона',
  value,
  valueLabel: formatPhoneFromServer(value),
})
const contract = (value: string) => ({ id: 'contract', name: 'Номер договора', value, valueLabel: value })

/**
 * The third item is a provider id that needProvider must find, otherwise filling the data is
 * refused. The field beside it should suit that provider's form, a phone or a contract number.
 */
const autoPayments = [
  ['Мой телефон', 'ACTIVE', '4102', phone('9005550101')],
  ['Интернет дома', 'ACTIVE', '4101', contract('55-018342')],
  ['Телефон мамы', 'ACTIVATING', '4113', phone('9005550177')],
  ['Планшет', 'CHANGING', '4114', phone('9005550140')],
  ['Интернет на даче', 'TERMINATING', '4117', contract('55-020977')],
  ['Старый номер', 'TERMINATED', '4115', phone('9005550199')],
  ['Модем', 'ERROR', '4116', phone('9005550163')],
  ['Интернет в гараже', 'UNKNOWN', '4118', contract('55-031008')],
] as const

/**
 * A month is a flat 30 days, so the fractions below are simple: 0.2 is 6 days and 0.7 is 21.
 */
const month = 30 * 86_400_000

export function addDemoServices(bank: Bank, customer: Customer) {
  addDemoInvoices(bank, customer)
  addDemoMark(bank, customer)
  favouritesOf(bank, customer).add('4102').add('4103')
  trustedRecipientsOf(bank, customer).set('820001', {
    id: '820001',
    docTypeOperation: 'paymentService',
    serviceId: '4106',
    name: 'Газоснабжение',
    confirmed: true,
  })
  for (const [place, [paymentName, state, serviceId, field]] of autoPayments.entries()) {
    const id = String(810_001 + place)
    const { name, recipient = name } = needProvider(serviceId).record
    const sums = { amount: '500.00', autoThresholdAmount: '50.00', autoLimit: '2000.00' }
    const terms = { paymentName, ...sums, ...from(demoProducts.salaryCard) }
    const monthsAgo = (count: number) => written(new Date(bank.startedAt.getTime() - count * month))
    // The first automatic payment was set up one month ago and the eighth eight months ago. That
    // is earlier than the change at 0.9 of a month, which in turn precedes both payments, so the
    // new sum of 500 already applies to them.
    const date = monthsAgo(place + 1)
    // One that is still being activated has no payments yet. The slice below then also drops its
    // CHANGE entry and leaves only the application that set it up.
    const paid = state === 'ACTIVATING' ? [] : [0.2, 0.7]
    autoPaymentsOf(bank, customer).set(id, {
      id,
      state,
      date,
      details: { serviceId, serviceName: name, receiverName: recipient, fieldValues: [field] },
      terms,
      payments: paid.map((age, number) => ({ id: `${id}${number}`, date: monthsAgo(age), amount: sums.amount })),
      changes: [
        { ...terms, id: `${id}9`, date: monthsAgo(0.9), autoPaymentRequestType: 'CHANGE' },
        { ...terms, id: `${id}8`, date, amount: '300.00', autoPaymentRequestType: 'ACTIVATE' },
      ].slice(paid.length > 0 ? 0 : 1),
    })
  }
}
