/*
 * Holds the questions that a card provider may ask about a transfer, checks the answers to them,
 * and prints the terms of a transfer as a document. The terms are kept per customer under their
 * id, so they have to be stored in `termsOf` before the printing route can show their sum and fee.
 */
import * as v from 'valibot'
import type { TermsQuestion } from '@/transfers/cardToCard/terms/termsQuestions'
import type { Bank } from '../../bank'
import { print } from '../../documents/pdf'
import { perCustomer } from '../../perCustomer'
import { refuse } from '../../refusal'
import type { Routes } from '../../subject'

/** One question of every type. */
export const questions = {
  src: [
    {
      name: 'city',
      title: 'Город отправителя',
      hint: 'Москва',
      format: { type: 'string', mandatory: true, formatOptions: { minLength: 3, maxLength: 30, regex: '^[^0-9]+$' } },
    },
    { name: 'postcode', title: 'Почтовый индекс', format: { type: 'number', formatOptions: { length: 6 } } },
    { name: 'birthDate', title: 'Дата рождения', format: { type: 'date' } },
    { name: 'resident', title: 'Я резидент России', format: { type: 'boolean' } },
  ],
  dst: [
    { name: 'phone', title: 'Телефон получателя', format: { type: 'phone' } },
    {
      name: 'currency',
      title: 'Валюта зачисления',
      hint: 'RUB',
      format: { type: 'currency', formatOptions: { length: 3 } },
    },
    {
      name: 'purpose',
      title: 'Цель перевода',
      format: { type: 'list', mandatory: true, formatOptions: ['Подарок', 'Возврат долга', 'Помощь родным'] },
    },
  ],
} as const satisfies Record<string, readonly TermsQuestion[]>

/** The sum and the fee for which terms were given, by the ids of the terms. */
export const termsOf = perCustomer(() => new Map<string, { readonly amount: string; readonly fee: string }>())

export const answers = v.array(v.object({ name: v.string(), value: v.string() }))

/**
 * Answers to questions that weren't asked are refused before the asked ones are checked. If a name
 * is answered twice, only the first answer is looked at.
 */
export function checkAnswers(asked: readonly TermsQuestion[], given: v.InferOutput<typeof answers>) {
  if (given.some(({ name }) => !asked.some(question => question.name === name))) refuse('Ответ не относится к условиям')
  for (const { name, title, format } of asked) {
    const value = given.find(answer => answer.name === name)?.value
    // An empty string counts as no answer, so it is wrong only for a mandatory question. A date
    // has to look like 1990-05-17; 17.05.1990 is refused.
    const isWrong = value ? format?.type === 'date' && !/^\d{4}-\d\d-\d\d$/.test(value) : format?.mandatory
    if (isWrong) refuse(`Проверьте ответ на вопрос «${title}»`)
  }
}

export function printedTerms(files: Routes, bank: Bank) {
  files.get('/v1/transfers/friend/terms/:id', context => {
    // The id is looked up among the customer's own terms. If it isn't there, `print` gets
    // undefined in place of a page.
    const terms = termsOf(bank, context.get('customer')).get(context.req.param('id'))
    return print(
      context,
      terms && {
        title: 'Правила расчета комиссии',
        blocks: [
          { text: 'За перевод с карты на карту взимается 1,5% от суммы, но не менее 30 рублей.' },
          {
            rows: [
              ['Сумма перевода', terms.amount],
              ['Комиссия', terms.fee],
            ],
          },
        ],
      },
    )
  })
}
