/*
 * Tells who owns an account, and fills the list of recipients that a customer has saved. Accounts
 * of the bank's customers are looked up in the bank itself, while one fixed number stands for an
 * account with two possible owners. The routes are thin: they read the body, ask these functions
 * and wrap the answer in `result`. The constants at the top are shared by the routes and the saved
 * recipients, so both sides agree on the same numbers.
 */
import * as v from 'valibot'
import type { RecipientInfo } from '@/payments/transferCommonActions'
import type { Bank } from '../bank'
import { readBody } from '../body'
import { type Customer, fullNameOf } from '../customer'
import { trustedRecipientsOf } from '../payments/trustedRecipients'
import { type Wallet, walletsOf } from '../products/balances'
import { branches, lakeBank, treasury } from '../products/banks'
import type { Routes } from '../subject'

export const olgasAccount = '40817810000000009001'
/**
 * Also the number of a saved recipient below, so a payment to that recipient is recognized by
 * `isZkuPayment`.
 */
const housingAccount = '40702810000000009003'
const [central, northern] = branches

/**
 * Keyed by login. Any other customer has no INN, and `innOf` gives `undefined`.
 */
const inns: Readonly<Partial<Record<string, string>>> = { anna: '770412345601', olga: '770498765402' }
export const innOf = ({ login }: Customer) => inns[login]

interface HeldAccount {
  readonly holder: Customer
  readonly account: Wallet
}

/** The customer's account with this number that may be credited. All customers' accounts are at the central branch. */
export function findAccount(bank: Bank, number: string): HeldAccount | undefined {
  for (const holder of bank.customers) {
    // Cards are left out even if their number matches, and so is an account without the right to
    // take transfers: for the sender it looks like an unknown number.
    const account = walletsOf(bank, holder).find(
      wallet => wallet.number === number && wallet.walletType !== 'card' && wallet.actions?.canAccountTransferTo,
    )
    if (account) return { holder, account }
  }
  return undefined
}

/** The known owners of an account. The `checkDataId` is valid for this account only. */
export function recipientsOf(bank: Bank, account: string): readonly RecipientInfo[] {
  const known = (bic: string, fullname: string, inn: string | undefined) => {
    // The first word is taken as the last name and cut to its initial: a name of three words
    // becomes the second, the third, then the first letter of the first and a dot.
    const [lastName = '', ...names] = fullname.split(' ')
    return { name: `${names.join(' ')} ${lastName[0]}.`, fullname, inn, bic, checkDataId: `${account}-${bic}` }
  }
  const found = findAccount(bank, account)
  if (found) return [known(central.bic, fullNameOf(found.holder), innOf(found.holder))]
  // This number has an owner at each of two branches, so the client gets two recipients to choose
  // from, with different `checkDataId`s. Any other unknown number gets an empty list.
  if (account !== '40817810000000009002') return []
  return [
    known(central.bic, 'Орлов Пётр Ильич', '770455500103'),
    known(northern.bic, 'Зайцева Мария Львовна', '290155500204'),
  ]
}

export function recipientRoutes(routes: Routes, bank: Bank) {
  routes.post('/v1/commonRubTransfers/recipientInfo', async context => {
    const { account } = await readBody(context, v.object({ account: v.string() }))
    return context.json({ result: true, recipients: recipientsOf(bank, account) })
  })
  routes.post('/v1/commonRubTransfers/isZkuPayment', async context => {
    const { account } = await readBody(context, v.object({ account: v.nullish(v.string()) }))
    return context.json({ result: account === housingAccount })
  })
  routes.post('/v1/users/info/inn', async context => {
    const { inn } = await readBody(context, v.object({ inn: v.string() }))
    // For a customer without an INN the answer is `false` whatever was sent, because the body must
    // hold a string.
    return context.json({ result: inn === innOf(context.get('customer')) })
  })
}

const trusted = [
  { name: 'Смирнова Ольга Николаевна', number: '40817810000000007731', bic: lakeBank.bic, confirmed: true },
  { name: 'ООО «Уютный дом»', number: housingAccount, inn: '7704123456', bic: '044525225', confirmed: true },
  { name: 'ИП Гаврилов Семён Юрьевич', number: '40802810000000004410', inn: '502912345678', bic: '044525593' },
  {
    name: 'Казначейство России (ФНС России)',
    number: '03100643000000018500',
    inn: '7727406020',
    bic: treasury.bic,
    confirmed: true,
  },
  { name: 'Орлов Пётр Ильич', number: '40817810000000009002', bic: central.bic },
]

export function addTrustedRecipients(bank: Bank, customer: Customer) {
  for (const [place, recipient] of trusted.entries()) {
    const id = `trusted-${place + 1}`
    const docTypeOperation = recipient.bic === central.bic ? 'transferRubInternal' : 'transferRubExternal'
    // The recipient is spread last, so its own `confirmed: true` replaces the default; entries
    // without the field stay unconfirmed. Ids follow the place in the list, from `trusted-1` to
    // `trusted-5`, so a new entry belongs at the end if the ids are to stay.
    trustedRecipientsOf(bank, customer).set(id, { id, docTypeOperation, confirmed: false, ...recipient })
  }
}
