/*
 * Serves the questions of an overdraft application and takes the application for one card. The GET
 * route sends the question list, and the application passes through serveCardRequest, which finds
 * the card, reads the body and hands both to the request function here. That function checks the
 * sum and the answers, resolves the attached files and returns a description of the document. Its
 * execute step is what writes the new limit to the card.
 */
import * as v from 'valibot'
import type { OverdraftField } from '@/cards/overdraft/overdraftRequest'
import { compareAmounts } from '@/core/money'
import { DocType } from '@/documents/documentTypes'
import type { Bank } from '../bank'
import { sum } from '../body'
import { printedSum } from '../documents/pdf'
import { uploadedFiles } from '../forms/files'
import { refuse } from '../refusal'
import type { Routes } from '../subject'
import { serveCardRequest } from './serveCardRequest'

/**
 * Answers go into the document in the order of this array, whereas fieldOrder numbers the form:
 * the employer (1) comes before the income (2).
 */
const questions: readonly OverdraftField[] = [
  {
    id: 'income',
    name: 'Доход в месяц',
    reqType: 'MONEY',
    mandatory: true,
    fieldOrder: 2,
    comment: 'После уплаты налогов',
  },
  { id: 'employer', name: 'Место работы', reqType: 'STRING', mandatory: true, fieldOrder: 1, length: 100 },
  {
    id: 'employerInn',
    name: 'ИНН работодателя',
    reqType: 'REGEXPR',
    regExpr: '^(\\d{10}|\\d{12})$',
    fieldOrder: 3,
    length: 12,
  },
  { id: 'since', name: 'Работаю с', reqType: 'DATE', fieldOrder: 4 },
  { id: 'dependants', name: 'Число иждивенцев', reqType: 'NUMBER', fieldOrder: 5, length: 2 },
  { id: 'latinName', name: 'Фамилия латиницей', reqType: 'LATINSTRING', fieldOrder: 6, length: 30 },
  {
    id: 'purpose',
    name: 'Цель',
    fieldOrder: 7,
    valueList: [{ label: 'Текущие расходы', description: 'До зарплаты' }, { label: 'Крупная покупка' }],
  },
  { id: 'hasCredits', name: 'Есть кредиты в других банках', reqType: 'BOOLEAN', visible: true, fieldOrder: 8 },
]

export function overdraftRoutes(routes: Routes, bank: Bank) {
  routes.get('/v1/cards/overdraft', context => context.json({ result: true, list: questions }))

  serveCardRequest(routes, bank, {
    segment: 'overdraft',
    method: 'POST',
    offer: { text: '<p>Разрешаю банку запросить мою кредитную историю</p>', needApprove: true },
    body: v.object({
      amount: sum,
      requisites: v.array(v.object({ id: v.string(), value: v.union([v.string(), v.number(), v.boolean()]) })),
      attachInfo: v.array(v.object({ id: v.string() })),
    }),
    request({ amount, requisites, attachInfo }, { card, customer, change }) {
      // A card without overdraftParam ends the request here, because refuse never returns; the
      // destructuring relies on that.
      const { minSum, maxSum, rate } = card.overdraftParam ?? refuse('По этой карте овердрафт не предоставляется')
      // Both bounds are inclusive: a sum equal to minSum compares as 0 and passes.
      if (compareAmounts(amount, minSum) < 0 || compareAmounts(amount, maxSum) > 0) {
        refuse(`Сумма овердрафта — от ${printedSum(minSum)} до ${printedSum(maxSum)}`)
      }
      const answers = questions.map(({ id, name, reqType, mandatory }) => {
        // Answers are matched by id, so their order is irrelevant, the first of two duplicates
        // wins and an unknown id is dropped. An answer of false or 0 counts as given, since only
        // undefined is missing.
        const value = requisites.find(answer => answer.id === id)?.value
        if (mandatory && value === undefined) refuse(`Заполните поле «${name}»`)
        return { id, name, reqType: reqType?.toLowerCase(), value }
      })
      // One id that is not among this customer's uploads refuses the whole application.
      const files = attachInfo.map(({ id }) => {
        const file = uploadedFiles(bank, customer).get(id) ?? refuse('Файл не найден')
        return { id, fileName: file.name, fileType: file.type, fileSize: file.size }
      })
      return {
        docType: DocType.cardOverdraftType,
        title: 'Заявка на овердрафт',
        needs: 'canOverdraft',
        model: { amount, overdraftRate: rate, requisites: answers, attachInfo: files },
        rows: [['Сумма овердрафта', printedSum(amount, card.currencyIsoCode)]],
        // Storing canOverdraft as false makes rightsOf in subject.ts withdraw the right, so the
        // card can't apply twice.
        execute: () => change({ creditLimit: amount, overdraftParam: { canOverdraft: false } }),
      }
    },
  })
}
