/*
 * Serves transfers in a foreign currency, both to an account within the bank and abroad. The
 * presence of the receiver's country decides between the two, and with it the right needed, the
 * fee and the checks on the receiver. The fee is worked out by one function for the quote and for
 * the payment, so the sum that reaches the receiver agrees with what was quoted. Money is credited
 * only within the bank, since a receiver abroad has no account in the sandbox.
 */
import * as v from 'valibot'
import { subtractAmounts } from '@/core/money'
import { DocType } from '@/documents/documentTypes'
import type { Bank } from '../../bank'
import { dayText, filledText, optionalText, sum } from '../../body'
import type { Customer } from '../../customer'
import { uploadedFiles } from '../../forms/files'
import { exchange, findRate } from '../../payments/rates'
import { type PaymentFee, servePayment } from '../../payments/servePayment'
import { serveNewTemplate } from '../../payments/transferTemplates'
import { findWallet, needWallet, walletsOf } from '../../products/balances'
import { branches } from '../../products/banks'
import { refuse } from '../../refusal'
import type { Routes } from '../../subject'
import { credit } from '../cards/knownCards'
import { checkPair } from '../ownTransfer'
import { foreignBanks } from './foreignBanks'

const maybeText = v.nullish(v.string())
const question = v.object({ from: maybeText, chargesType: maybeText, chargesFrom: maybeText, toCountryCode: maybeText })
type Question = v.InferOutput<typeof question>

const transfer = v.object({
  from: v.string(),
  chargesType: v.picklist(['OUR', 'BEN'], 'Укажите, кто платит комиссию'),
  chargesFrom: optionalText,
  amountFrom: sum,
  toName: filledText('Укажите получателя'),
  toNumber: filledText('Укажите счет получателя'),
  toBranchName: filledText('Укажите банк получателя'),
  toBranchBic: filledText('Укажите код банка получателя'),
  ground: filledText('Укажите назначение платежа'),
  ...v.entriesFromList(
    [
      ...(['toInn', 'toCountryCode', 'toPlace', 'toAddress', 'toBranchCountryCode', 'toBranchPlace'] as const),
      ...(['toBranchAddress', 'toBranchCorAcc', 'mediaBankName', 'mediaBankBIC', 'mediaBankCountryCode'] as const),
      ...(['mediaBankPlace', 'mediaBankAddress', 'loanCurrencyIsoCode'] as const),
    ],
    optionalText,
  ),
  fullCurrency: maybeText,
  loanPayments: v.nullish(
    v.array(v.object({ type: optionalText, paymentDate: dayText('Дата платежа указана неверно'), paymentAmount: sum })),
  ),
  exchangeAttachIds: v.optional(v.array(v.string()), []),
})
type Transfer = v.InferOutput<typeof transfer>

/** Only a transfer abroad names the receiver's country. */
const isInternal = ({ toCountryCode }: Question) => toCountryCode === undefined

/**
 * The fee is set in the currency of the source account, or in USD if that account isn't found yet:
 * 1.00 within the bank, 15.00 abroad. With OUR it may be paid from another account, and if that
 * one is in a different currency the fee is exchanged into it. With BEN there is no separate
 * payer, so no exchange takes place.
 */
function feeOf(bank: Bank, customer: Customer, asked: Question): PaymentFee {
  const currency = findWallet(bank, customer, asked.from ?? '')?.currencyIsoCode ?? 'USD'
  const amount = isInternal(asked) ? '1.00' : '15.00'
  const payer = asked.chargesType === 'OUR' ? findWallet(bank, customer, asked.chargesFrom ?? '') : undefined
  const source = payer?.currencyIsoCode ?? currency
  if (source === currency) return { amount, payer, currencyIsoCode: currency }
  const rate = findRate(bank.rates, source, currency) ?? refuse('С этого счета комиссию списать нельзя')
  return { amount: exchange({ amount, currency, source }, rate), payer }
}

function receiverInBank(bank: Bank, { toNumber, toBranchBic }: Transfer, currency: string | undefined) {
  // The branch code is checked first, so a wrong code is reported even when the account number is
  // right.
  if (!branches.some(({ bic }) => bic === toBranchBic)) refuse('Это не БИК Тарвикбанка')
  // The search ends at the first account with this number. One in another currency is refused at
  // once, without trying further customers.
  for (const holder of bank.customers) {
    const account = walletsOf(bank, holder).find(({ number }) => number === toNumber)
    if (account)
      return account.currencyIsoCode === currency
        ? { holder, account }
        : refuse('Счет получателя открыт в другой валюте')
  }
  return refuse('Счет получателя в Тарвикбанке не найден')
}

function checkAbroad(body: Transfer) {
  // Only the first eight characters count, in either case: testdeffxxx is found as TESTDEFF. The
  // codes in `foreignBanks` are all eight characters long.
  const isKnown = (code: string) => foreignBanks.some(({ bicInt }) => bicInt === code.toUpperCase().slice(0, 8))
  if (!isKnown(body.toBranchBic) || (body.mediaBankBIC && !isKnown(body.mediaBankBIC)))
    refuse('Банка с таким SWIFT-кодом нет')
  // The letter ё is listed apart because it lies outside the range а-я.
  if (/[а-яё]/i.test(body.toName + body.ground)) refuse('Перевод за границу заполняется латиницей')
}

const attachmentsOf = (bank: Bank, customer: Customer, ids: readonly string[]) =>
  ids.map(id => {
    // Files are sought among the customer's own uploads, and a single unknown id refuses the whole
    // transfer.
    const file = uploadedFiles(bank, customer).get(id) ?? refuse('Приложенный файл не найден')
    return { id, fileName: file.name, fileType: file.type, fileSize: file.size }
  })

/** Transfers in a foreign currency to an account within the bank or abroad. */
export function currencyTransferRoutes(routes: Routes, bank: Bank) {
  serveNewTemplate(routes, bank, '/v1/templates/transfers/currency', DocType.currency)
  servePayment(routes, bank, {
    path: '/v1/transfers/currency',
    docType: DocType.currency,
    body: transfer,
    fee: { body: question, of: (asked, customer) => feeOf(bank, customer, asked) },
    payment(body, customer) {
      // The fields taken out here are renamed, resolved or dropped below; `requisites` goes into
      // the document as it came. The loan fields are split off so that `fullCurrency` is kept only
      // together with `loanPayments`.
      const { from, chargesFrom, amountFrom: amount, toName, ground, exchangeAttachIds, ...details } = body
      const { fullCurrency, loanPayments, ...requisites } = details
      const internalPayment = isInternal(body)
      const source = needWallet(bank, customer, from)
      const payer = body.chargesType === 'OUR' ? needWallet(bank, customer, chargesFrom) : undefined
      if (!source.actions?.[internalPayment ? 'canCurTransferInBankFrom' : 'canCurTransferOutFrom']) {
        refuse('С этого счета перевод в валюте невозможен')
      }
      if (!internalPayment) checkAbroad(body)
      // For a transfer abroad this is false, which later keeps `execute` from crediting anyone.
      const receiver = internalPayment && receiverInBank(bank, body, source.currencyIsoCode)
      if (receiver && receiver.holder.id === customer.id) checkPair(source, receiver.account)
      // With BEN the fee comes out of the sum: 100.00 sent abroad arrives as 85.00, with OUR as
      // 100.00. Without a payer the fee is in the source's currency, so the two can be subtracted.
      const receivedAmount = payer ? amount : subtractAmounts(amount, feeOf(bank, customer, body).amount)
      // The remainder must pass the same schema as an entered sum. With BEN, 10.00 sent abroad
      // would leave -5.00.
      if (!v.is(sum, receivedAmount)) refuse('Сумма перевода не покрывает комиссию')
      return {
        source,
        amount,
        details: {
          ...requisites,
          internalPayment,
          receiverName: toName,
          description: ground,
          chargesFromId: payer?.id,
          chargesFromNumber: payer?.number,
          ...(internalPayment && { toType: 'account' }),
          ...(loanPayments && { loanPayments, fullCurrency: fullCurrency ?? undefined }),
          exchangeAttachments: attachmentsOf(bank, customer, exchangeAttachIds),
        },
        execute: () => receiver && credit(bank, receiver.holder, receiver.account, receivedAmount, customer),
      }
    },
  })
}
