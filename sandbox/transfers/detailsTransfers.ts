/*
 * Serves rouble transfers to an account named by its number and bank, in three kinds that share
 * one schema and one handler, and payments to the budget, which have their own. Both handlers find
 * the source, check that it has the right for this transfer, gather the document's details and
 * hand them to `withCharge` along with the request. Whether the receiver's bank is one of the
 * bank's own branches decides the right, the fee and whether anyone in the sandbox is credited.
 */
import * as v from 'valibot'
import { multiplyAmount } from '@/core/money'
import { DocType } from '@/documents/documentTypes'
import type { ProductActions } from '@/products/productRecords'
import type { Bank } from '../bank'
import { filledText, optionalText, sum, sumOrZero } from '../body'
import { withCharge } from '../charges/register'
import { precautionsFor } from '../confirmation/precautions'
import { type Customer, fullNameOf } from '../customer'
import { needConsent } from '../fps/consent'
import { servePayment } from '../payments/servePayment'
import { serveNewTemplate } from '../payments/transferTemplates'
import { findWallet, needWallet, type Wallet } from '../products/balances'
import { branches, findBank } from '../products/banks'
import { refuse } from '../refusal'
import type { Routes } from '../subject'
import { budgetAccount } from './budgetLists'
import { credit } from './cards/knownCards'
import { checkPair } from './ownTransfer'
import { findAccount, recipientsOf } from './recipients'

/**
 * The pattern is anchored at both ends, so the text must be exactly `count` digits, without
 * spaces. The same message serves a value that isn't a string.
 */
const digits = (count: number, message: string) =>
  v.pipe(v.string(message), v.regex(new RegExp(`^\\d{${count}}$`), message))
const account = digits(20, 'Счет получателя указан неверно')
const bic = digits(9, 'БИК указан неверно')
const maybeText = v.nullish(v.string())

const common = {
  from: v.string(),
  amount: sum,
  description: v.pipe(filledText('Укажите назначение платежа'), v.maxLength(210, 'Назначение платежа слишком длинное')),
  toInn: optionalText,
  toBranchCorAcc: maybeText,
  uip: optionalText,
  payer: maybeText,
  utilityBillsPayDocId: optionalText,
}

const transfer = v.object({
  ...common,
  account,
  bic,
  fio: optionalText,
  orgName: optionalText,
  kpp: optionalText,
  payerInn: optionalText,
  checkDataId: optionalText,
})
type Transfer = v.InferOutput<typeof transfer>

/**
 * Puts the field's number into the message, so the customer learns which of the fields 101 to 109
 * is empty.
 */
const code = (field: number) => filledText(`Заполните поле ${field}`)
const budgetPayment = v.object({
  ...common,
  toAccount: v.pipe(account, v.regex(budgetAccount, 'Это не счет бюджета')),
  toBic: bic,
  toName: filledText('Укажите получателя'),
  inn: filledText('Укажите ИНН плательщика'),
  field101: code(101),
  field102: code(102),
  field103: code(103),
  field104: code(104),
  field105: code(105),
  field106: code(106),
  field107: code(107),
  field108: code(108),
  field109: code(109),
  field107Param1: optionalText,
  field107Param2: optionalText,
  field107Param3: optionalText,
  payForOther: v.optional(v.boolean()),
  payerName: optionalText,
  payerAddress: optionalText,
  clientInn: optionalText,
  tag: optionalText,
  chargeId: optionalText,
  invoice: v.optional(v.boolean()),
  fpsPayment: v.optional(v.boolean()),
  fpsCheckCode: optionalText,
  fpsAgreement: v.nullish(v.boolean()),
})

/**
 * An undefined code matches no branch, so a form without a bank yet is treated as a transfer to
 * another bank and is quoted that fee.
 */
const isInternal = (toBic: string | undefined) => branches.some(branch => branch.bic === toBic)

/**
 * The bank has to be known. A correspondent account may be left out, but a given one must be
 * listed for this bank with the status ACAC; a bank without listed accounts therefore refuses any.
 */
function bankFields(toBranchBic: string, corrAccount: string | null | undefined) {
  const { name, bicAccounts = [] } = findBank(toBranchBic) ?? refuse('Банк с таким БИК не найден')
  const isActive = bicAccounts.some(one => one.account === corrAccount && one.accountStatus === 'ACAC')
  if (corrAccount && !isActive) refuse('Корреспондентский счет не действует для этого БИК')
  return { toBranchBic, toBranchName: name, toBranchNameNew: name, toBranchCorAcc: corrAccount ?? undefined }
}

/**
 * A source without `actions` is refused just like one whose right is false, so callers get back
 * only a source that may make this transfer.
 */
export function needSource(bank: Bank, customer: Customer, id: string, right: keyof ProductActions) {
  const source = needWallet(bank, customer, id)
  return source.actions?.[right] ? source : refuse('С этого счета или карты такой перевод невозможен')
}

/** The bank's own customer who gets the money. Undefined if the account is at another bank. */
function payeeInBank(bank: Bank, sender: Customer, source: Wallet, { account: number, bic: toBic }: Transfer) {
  if (!isInternal(toBic)) return undefined
  // The number and the branch must belong together: a known account given with another branch's
  // code is refused with the same message as an unknown account.
  if (!recipientsOf(bank, number).some(one => one.bic === toBic)) refuse('Счет получателя в Тарвикбанке не найден')
  // A recipient may be known by number and yet have no customer's account behind it. Then there is
  // no payee, the checks below are skipped and nobody is credited.
  const payee = findAccount(bank, number)
  if (payee && payee.account.currencyIsoCode !== source.currencyIsoCode)
    refuse('Счет получателя открыт в другой валюте')
  // Only a transfer between the customer's own accounts can have the same account at both ends, so
  // the pair is checked just for those.
  if (payee?.holder.id === sender.id) checkPair(source, payee.account)
  return payee
}

/**
 * `as const` keeps the exact words, from which the types of `DocType[key]` and of the name of the
 * right are derived.
 */
const kinds = [
  ['private', 'Private'],
  ['individual', 'Individual'],
  ['legal', 'Legal'],
] as const

/** Transfers of roubles to an account, which is named by its number and its bank. */
export function detailsTransferRoutes(routes: Routes, bank: Bank) {
  for (const [key, word] of kinds) {
    serveNewTemplate(routes, bank, `/v1/templates/transfers/${key}`, DocType[key])
    servePayment(routes, bank, {
      path: `/v1/transfers/${key}`,
      docType: DocType[key],
      body: transfer,
      fee: {
        body: v.object({ from: maybeText, bic: optionalText, amount: sumOrZero }),
        // Free within the bank, one per cent outside: 100 costs nothing or 1.00. The payer may
        // still be missing while the form is being filled in.
        of: (asked, customer) => ({
          payer: findWallet(bank, customer, asked.from ?? undefined),
          amount: isInternal(asked.bic) ? 0 : multiplyAmount(asked.amount, '0.01', 2),
        }),
      },
      payment(body, customer) {
        const { amount, description, toInn, uip, checkDataId } = body
        // The name of the right is put together from the kind and the direction: a legal transfer
        // to another bank needs `canLegalTransferOutFrom`. A new kind needs both of its rights in
        // `ProductActions`.
        const source = needSource(
          bank,
          customer,
          body.from,
          `can${word}Transfer${isInternal(body.bic) ? 'InBank' : 'Out'}From`,
        )
        // An earlier check of the recipient is optional, but if the request names one, it must be
        // for this same account number.
        const known = recipientsOf(bank, body.account)
        if (checkDataId && !known.some(one => one.checkDataId === checkDataId))
          refuse('Проверка получателя относится к другому счету')
        // The legal kind takes the name from `orgName`, the other two from `fio`. Both are
        // optional in the schema, so the need for a name is enforced here, and one made of spaces
        // is refused too.
        const receiverName = (key === 'legal' ? body.orgName : body.fio)?.trim() || refuse('Укажите получателя')
        const payee = payeeInBank(bank, customer, source, body)
        return withCharge(bank, customer, body, {
          source,
          amount,
          details: {
            receiverName,
            description,
            toInn,
            uip,
            toKpp: body.kpp,
            inn: body.payerInn,
            toNumber: body.account,
            toType: 'account',
            fromClient: fullNameOf(customer),
            ...bankFields(body.bic, body.toBranchCorAcc),
            isUtilityBill: body.utilityBillsPayDocId !== undefined,
          },
          ...precautionsFor(customer, source, amount),
          ...(payee && {
            // Present only when a customer of the bank receives the money. The payee gets the
            // whole amount with the sender's description in place of the default one.
            execute: () => credit(bank, payee.holder, payee.account, amount, customer, description),
          }),
        })
      },
    })
  }

  serveNewTemplate(routes, bank, '/v1/templates/transfers/budget', DocType.budget)
  servePayment(routes, bank, {
    path: '/v1/transfers/budget',
    docType: DocType.budget,
    body: budgetPayment,
    payment(body, customer) {
      const { amount, payForOther, payerName, fpsPayment } = body
      // A budget payment through `fpsPayment` needs a right of its own, so a source may be allowed
      // one way of paying and not the other.
      const source = needSource(bank, customer, body.from, fpsPayment ? 'canFpsC2G' : 'canBudgetTransferFrom')
      // The consent is checked now, but what `needConsent` returns is only handed on as `execute`,
      // so it isn't run while the payment is being prepared.
      const keepConsent = fpsPayment ? needConsent(bank, customer, source, body.fpsAgreement) : undefined
      // When paying for somebody else, the payer is `payerName`, unless field 101 is 26. In the
      // remaining cases it is the `payer` from the request, or the customer's full name if that is
      // empty.
      const payer = {
        fromClient: fullNameOf(customer),
        payer: payForOther && body.field101 !== '26' ? payerName : body.payer || fullNameOf(customer),
        payForOther,
        payerName,
        payerAddress: body.payerAddress,
        inn: body.inn,
        clientInn: body.clientInn,
        kpp: body.field102,
      }
      const receiver = {
        receiverName: body.toName,
        toInn: body.toInn,
        toKpp: body.field103,
        toNumber: body.toAccount,
        toType: 'account',
        ...bankFields(body.toBic, body.toBranchCorAcc),
      }
      // From here on the numbered fields of the form go by the names that the document uses.
      // Fields 102 and 103 are already placed above, as the payer's `kpp` and the receiver's
      // `toKpp`.
      const tax = {
        taxStatus: body.field101,
        taxCBC: body.field104,
        taxOKATO: body.field105,
        taxReason: body.field106,
        taxPeriod: body.field107,
        taxPeriodParam1: body.field107Param1,
        taxPeriodParam2: body.field107Param2,
        taxPeriodParam3: body.field107Param3,
        taxDocNum: body.field108,
        taxDocDate: body.field109,
        adminTag: body.tag,
      }
      const charge = {
        uip: body.uip,
        chargeId: body.chargeId,
        isInvoice: body.invoice,
        isUtilityBill: body.utilityBillsPayDocId !== undefined,
      }
      return withCharge(bank, customer, body, {
        source,
        amount,
        execute: keepConsent,
        details: {
          description: body.description,
          fpsPayment,
          ...(keepConsent && { fpsAgreement: true }),
          ...payer,
          ...receiver,
          ...tax,
          ...charge,
        },
      })
    },
  })
}
