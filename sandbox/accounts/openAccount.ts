/*
 * Opens accounts and answers the questions that come before: which types there are, what they cost
 * and which terms apply. An order is checked against the list of types first, then described for
 * serveRequest, whose execute step adds the product. The printed contract is made from the same
 * list, so its fees match those of the order.
 */
import * as v from 'valibot'
import { DocType } from '@/documents/documentTypes'
import type { Bank } from '../bank'
import { bankToday } from '../bankTime'
import { optionalText, readBody } from '../body'
import type { Customer } from '../customer'
import { type Printed, print, printedSum } from '../documents/pdf'
import { type BankRequest, serveRequest } from '../documents/serveRequest'
import { addProduct } from '../products/productChanges'
import { refuse } from '../refusal'
import type { Routes } from '../subject'
import { accountFee, accountTypes, findAccountType, type SandboxAccountType, typeInRecord } from './accountTypes'

const opening = v.object({
  accountTypeId: v.string(),
  currencyId: v.string(),
  commissionProductId: optionalText,
  agreementContract: v.optional(v.boolean()),
})

/** What the customer has agreed to, as their request shows it. */
function agreedTerms({ agreementContract, offer }: SandboxAccountType) {
  const contract = agreementContract && '<p>Принимаю условия договора банковского счета</p>'
  // Leaves out whichever part is missing. 'current' gives the contract alone, 'savings' its offer
  // alone, and 'business' neither, so there is nothing to approve.
  const text = [contract, offer].filter(Boolean).join('')
  return text ? { text, needApprove: true } : undefined
}

/**
 * Counts the requests that passed the checks, signed or not, across all banks in the process.
 */
let opened = 0

function openAccount(bank: Bank, customer: Customer, request: v.InferOutput<typeof opening>): BankRequest {
  const type = findAccountType(request.accountTypeId)
  const currency = type?.currencies?.find(({ id }) => id === request.currencyId)
  // Both the type and the currency must be on offer: 'business' fails by canOpen, and 'savings' in
  // dollars fails because it lists roubles only.
  if (!type?.actions?.canOpen || !currency) refuse('Такой счет открыть нельзя')
  if (type.agreementContract && !request.agreementContract) refuse('Нужно согласие с условиями договора')

  // The first request gets the ending 07001 and the id account-7001. With a three-digit currency
  // id the number has 5 + 3 + 7 + 5 = 20 digits, like those of the demo accounts.
  const number = `40817${currency.id}0000000${String(7001 + opened++).padStart(5, '0')}`
  const id = `account-${number.slice(-4)}`
  return {
    model: {
      branchName: 'Отделение «Центральное»',
      accountTypeName: type.fullName,
      currencyIsoCode: currency.isoCode,
      offer: agreedTerms(type),
    },
    signedFields: { accountNumber: number },
    target: { targetId: id, targetType: 'account', targetNumber: number, targetProductType: type.fullName },
    rows: [['Вид счета', type.fullName]],
    fee: { amount: type.fees[currency.isoCode] ?? 0, payerId: request.commissionProductId },
    // Uses the number and id fixed with the request, so the new account carries the number that
    // was signed. Its opening day is the day of execution.
    execute: () =>
      addProduct(bank, customer, 'accounts', {
        id,
        number,
        systemName: type.fullName,
        accountType: typeInRecord(type.id, type.fullName),
        currencyIsoCode: currency.isoCode,
        status: 'OPEN',
        rest: '0.00',
        createDate: bankToday(),
        actions: { canOpenAccountCommission: true },
      }),
  }
}

export function openAccountRoutes(routes: Routes, bank: Bank) {
  routes.get('/v1/accounts/types', context => context.json({ result: true, list: accountTypes }))
  routes.get('/v1/accounts/fees', context => {
    const { accountTypeId, currCode, operation } = context.req.query()
    const amount = accountFee(operation, accountTypeId, currCode)
    // The amount is in roubles whatever currency was asked about, and 0 for an unknown type.
    return context.json({ result: true, list: [{ amount, currencyIsoCode: 'RUR' }] })
  })
  routes.post('/v1/accounts/offer', async context => {
    // Every field is optional here, because the terms are asked for before the order is complete.
    const { accountTypeId } = await readBody(context, v.partial(opening))
    const text = findAccountType(accountTypeId)?.offer
    return context.json({ result: true, ...(text && { text, needApprove: true }) })
  })
  serveRequest(routes, bank, {
    path: '/v1/accounts',
    docType: DocType.accountRequestType,
    title: 'Открытие счета',
    body: opening,
    request: (body, customer) => openAccount(bank, customer, body),
  })
}

function contractOf(typeId: string | undefined): Printed | undefined {
  const type = findAccountType(typeId)
  if (!type) return undefined
  // One line for each currency of the type; for 'current' these are 0, 300 and 300 roubles.
  const lines = (type.currencies ?? []).map(({ name, isoCode }) => [name, printedSum(type.fees[isoCode] ?? 0)])
  return {
    title: 'Договор банковского счета',
    blocks: [
      {
        rows: [
          ['Вид счета', type.fullName],
          ['Назначение', type.conditionDesc],
        ],
      },
      { heading: 'Условия' },
      { text: type.conditionText ?? 'Счет обслуживается по действующим тарифам банка.' },
      { columns: [{ name: 'Валюта счета' }, { name: 'Плата за открытие', width: 130, align: 'right' }], lines },
    ],
  }
}

export function accountContractFiles(files: Routes) {
  files.get('/v1/tarvik/customReports/reportAcc', context => print(context, contractOf(context.req.query('accId'))))
}
