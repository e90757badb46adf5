/*
 * Builds the payment details of a product and hands them out by mail and as a printed document.
 * `bankDetailsFields` computes them as product fields, so `listProducts` adds them whenever
 * products are read. `printedDetails` finds the product through that list and turns its details
 * into a printable table, which both the mail route and the file route use.
 */
import type { BankingDetail } from '@/products/productRecords'
import type { Bank } from '../bank'
import { mailRequest, readBody } from '../body'
import { type Customer, fullNameOf } from '../customer'
import { type Printed, print } from '../documents/pdf'
import { sendMail } from '../mail'
import { refuse } from '../refusal'
import type { Routes } from '../subject'
import { branches } from './banks'
import { listProducts } from './products'

/**
 * The first branch stands for the bank in all details. Its `corrAccount` is optional in the
 * record, so an empty string fills in to keep the row's value a string.
 */
const [{ name, bic, corrAccount = '' }] = branches
/** As the directory of banks has it, so that others can pay by these details. */
const ownBank = { name, bic, corrAccount }

const kinds = [
  ['accounts', 'accounts'],
  ['cards', 'cards'],
  ['deposits', 'deposits'],
  ['credits', 'credits'],
  ['broker/accounts', 'brokerageAccounts'],
] as const

interface Payable {
  readonly number?: string
  readonly loanAccount?: string
  readonly status?: string
  readonly isForeignBank?: boolean
  /** Set for a card that was moved to another account. */
  readonly paymentRequisites?: { readonly account?: string }
}

/** Where money for a product goes. A card's own number is masked, and changes with its reissue; its account stays. */
export const accountBehind = ({ number = '', loanAccount, paymentRequisites }: Payable): string =>
  paymentRequisites?.account ?? loanAccount ?? (number.includes('*') ? `4081781000000001${number.slice(-4)}` : number)

/** For `productFields`: how money reaches a product from outside. */
export function bankDetailsFields(product: Payable, customer: Customer) {
  // Without `bankingDetails`, `printedDetails` later returns undefined for such a product.
  if (product.isForeignBank || product.status === 'CLOSED') return {}
  // A masked card number such as 220012******4417, with no other account set, becomes
  // 40817810000000014417.
  const account = accountBehind(product)
  const rows = [
    ['Получатель', fullNameOf(customer)],
    ['Номер счета', account],
    ['Банк получателя', `${ownBank.name}\nг. Москва`],
    ['БИК', ownBank.bic],
    ['Корр. счет', ownBank.corrAccount],
  ] as const
  const bankingDetails = rows.map(([name, value], index): BankingDetail => ({ name, value, order: index + 1 }))
  return { bankingDetails, paymentRequisites: { ...ownBank, account } }
}

function printedDetails(bank: Bank, customer: Customer, kind: (typeof kinds)[number][1], id: string) {
  // Reads through `listProducts` because the details are computed on reading and needn't be in the
  // stored record.
  const details = listProducts(bank, customer, kind).find(product => product.id === id)?.bankingDetails
  // The line break before the city becomes a comma, so each value prints on one line.
  const rows = details?.map(({ name, value }) => [name, value.replaceAll('\n', ', ')] as const)
  return rows && ({ title: 'Платёжные реквизиты', blocks: [{ rows }] } satisfies Printed)
}

export function bankDetailsRoutes(routes: Routes, bank: Bank) {
  for (const [path, kind] of kinds) {
    routes.post(`/v1/${path}/:id/paymentRequisites/mail`, async context => {
      const { email } = await readBody(context, mailRequest)
      const customer = context.get('customer')
      // An unknown id and a product without details end in the same refusal. Only the title is
      // used here.
      const { title } = printedDetails(bank, customer, kind, context.req.param('id')) ?? refuse('Продукт не найден')
      sendMail(customer, `${title} отправлены на ${email}`)
      return context.json({ result: true })
    })
  }
}

export function bankDetailsFiles(files: Routes, bank: Bank) {
  for (const [path, kind] of kinds) {
    files.get(`/v1/${path}/:id/paymentRequisites`, context =>
      print(context, printedDetails(bank, context.get('customer'), kind, context.req.param('id'))),
    )
  }
}
