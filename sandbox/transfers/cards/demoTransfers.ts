/*
 * Gives a demo customer a past of transfers and a list of trusted recipients. Each past transfer
 * is put together by spreading fragments: what was paid and charged, then who received it. The
 * transfers get their ids and dates in one pass and go to the history ledger, while the recipients
 * go straight into the customer's own map. The values are picked to agree with the routes that
 * would serve a repeat.
 */
import { DocType } from '@/documents/documentTypes'
import type { TrustedRecipient } from '@/payments/trustedRecipients'
import type { Bank } from '../../bank'
import { dayFrom } from '../../bankTime'
import type { Customer } from '../../customer'
import { addPastOperations, type NewOperation } from '../../history/ledger'
import { hidden, hiddenAs } from '../../payments/cardNumbers'
import { trustedRecipientsOf } from '../../payments/trustedRecipients'
import { branches } from '../../products/banks'
import { demoProducts, from } from '../../products/demoProducts'
import { testBank } from '../currency/foreignBanks'
import { olgasCard } from './knownCards'
import { ivan } from './visaDirect'

const friendsCard = '4111111111111111'
const olgasDollars = '40817840000000002402'
const iban = 'DE89370400440532013000'
const { salaryCard, dollarAccount } = demoProducts

/**
 * Both transfers abroad share these fields. The bank is one of `foreignBanks` and the name is in
 * Latin letters, because the currency route refuses an unlisted bank code or a Cyrillic receiver.
 */
const abroad = {
  receiverName: 'Hans Weber',
  toNumber: iban,
  toCountryCode: '276',
  toPlace: 'Berlin',
  toAddress: 'Lindenweg 5',
  toBranchName: testBank.name,
  toBranchBic: testBank.bicInt,
  toBranchCountryCode: testBank.countryCode,
  toBranchPlace: testBank.place,
  toBranchAddress: testBank.address,
}

/**
 * The currency is found by object identity, so pass the very object from `demoProducts`: a copy of
 * the salary card would be labelled USD.
 */
const paid = (product: typeof salaryCard | typeof dollarAccount, amount: string, fee: string): NewOperation => {
  const currencyIsoCode = product === salaryCard ? 'RUR' : 'USD'
  return {
    ...from(product),
    amount,
    fromCurrencyIsoCode: currencyIsoCode,
    toCurrencyIsoCode: currencyIsoCode,
    commission: { amount: fee, currencyIsoCode },
    commissionAmount: fee,
  }
}

/** Adds one transfer of each kind that can be repeated, and trusted recipients for such transfers. */
export function addDemoTransfers(bank: Bank, anna: Customer) {
  const toCard = (number: string) => ({ toType: 'card', ...hiddenAs('to', bank, anna, number) })
  const operations: readonly NewOperation[] = [
    {
      type: DocType.foreign,
      ...paid(salaryCard, '1200.00', '6.00'),
      ...toCard(olgasCard),
      receiverName: 'Ольга Петровна В.',
    },
    { type: DocType.friend, ...paid(salaryCard, '2500.00', '37.50'), ...toCard(friendsCard) },
    {
      type: DocType.visa,
      ...paid(salaryCard, '700.00', '7.00'),
      aliasTypeId: ivan.aliasTypeId,
      alias: ivan.alias,
      receiverName: ivan.info.recipientName,
      toType: 'card',
      toNumber: ivan.info.cardNumber,
    },
    {
      type: DocType.currency,
      ...paid(dollarAccount, '100.00', '15.00'),
      ...abroad,
      description: 'Gift',
      chargesType: 'OUR',
      chargesFromId: dollarAccount.id,
      internalPayment: false,
    },
    { type: DocType.wu, ...paid(dollarAccount, '50.00', '5.00'), ...abroad, fromClient: 'Смирнова Анна' },
  ]
  // Places run from 0 to 4, so the ids go from 824001 to 824005 while the day offsets go from -20
  // to -24: a higher id means an older transfer.
  addPastOperations(
    bank,
    anna,
    operations.map((operation, place) => ({
      ...operation,
      id: String(824_001 + place),
      date: `${dayFrom(bank.startedAt, -20 - place)}T09:00:00`,
    })),
  )

  const trusted: readonly Omit<TrustedRecipient, 'id'>[] = [
    { docTypeOperation: 'transferForeignCard', name: 'Ольга Петровна В.', ...hidden(bank, anna, olgasCard) },
    { docTypeOperation: 'transferP2P', name: 'Пётр', ...hidden(bank, anna, friendsCard) },
    {
      docTypeOperation: 'transferCurrInternal',
      name: 'Веснина Ольга Петровна',
      number: olgasDollars,
      bic: branches[0].bic,
    },
    { docTypeOperation: 'transferCurrExternal', name: abroad.receiverName, number: iban, bic: testBank.bicInt },
  ]
  // The id is built from the operation type, so a second recipient of the same type would replace
  // the first one in the map.
  for (const recipient of trusted) {
    const id = `trusted-${recipient.docTypeOperation}`
    trustedRecipientsOf(bank, anna).set(id, { id, confirmed: true, ...recipient })
  }
}
