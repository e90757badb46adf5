/*
 * Gives the demo customer two bills already paid from the current account, one to the tax office
 * and one to a shop. Both go in as past operations, so they appear in the history without taking
 * money from the balances.
 */
import { DocType } from '@/documents/documentTypes'
import type { Bank } from '../bank'
import { dayFrom } from '../bankTime'
import { taxKbk, taxOffice, treasuryAccount } from '../charges/demoCharges'
import type { Customer } from '../customer'
import { treasury } from '../products/banks'
import { demoProducts, from } from '../products/demoProducts'
import { addPastOperations } from './ledger'

/** Adds a part payment of the transport tax, and a paid invoice of a shop. */
export function addPastBills(bank: Bank, anna: Customer) {
  const paidFrom = { ...from(demoProducts.currentAccount), fromCurrencyIsoCode: 'RUR', toCurrencyIsoCode: 'RUR' }
  // Neither entry has a status, so the ledger marks both "processed", and it takes the document
  // number from the id's last five digits: 824101 gives 24101. The dates count back from the
  // bank's start, so the bills keep the same age in each sandbox.
  addPastOperations(bank, anna, [
    {
      type: DocType.budget,
      id: '824101',
      date: `${dayFrom(bank.startedAt, -25)}T09:00:00`,
      amount: '3000.00',
      ...paidFrom,
      chargeId: 'tax-015',
      uip: '18207704260020000015',
      description: 'Транспортный налог',
      receiverName: taxOffice.name,
      toInn: taxOffice.inn,
      toKpp: taxOffice.kpp,
      taxCBC: taxKbk,
      toNumber: treasuryAccount,
      toType: 'account',
      toBranchName: treasury.name,
      toBranchBic: treasury.bic,
    },
    {
      type: DocType.service,
      id: '824102',
      date: `${dayFrom(bank.startedAt, -33)}T15:30:00`,
      amount: '1490.00',
      ...paidFrom,
      isInvoice: true,
      serviceId: '4122',
      operationIcon: 'leisure',
      receiverName: 'ООО «Кинозал онлайн»',
      description: 'Подписка на три месяца',
    },
  ])
}
