/*
 * Lets a customer list, mark, send and print letters. Marks go through need and change, which
 * replace a letter in the input map. Sending goes through serveRequest: request checks the letter,
 * and execute stores it in the output map. Five seconds after that, answer puts the bank's reply
 * into the input map. Both letters carry the same conversationId, which is also written back to
 * the letter being answered, so that the thread holds together.
 */
import * as v from 'valibot'
import { DocType } from '@/documents/documentTypes'
import type { Bank } from '../bank'
import { written } from '../bankTime'
import { filledText, optionalText, readBody } from '../body'
import type { Customer } from '../customer'
import { askToConfirm } from '../documents/confirmations'
import { print, printedTime } from '../documents/pdf'
import { senderOf } from '../documents/receiveDocument'
import { serveRequest } from '../documents/serveRequest'
import { uploadedFiles } from '../forms/files'
import { refuse } from '../refusal'
import type { Routes } from '../subject'
import { bankName, mailboxOf, mailTypes, type SandboxLetter } from './mailbox'

const folders = ['input', 'output'] as const
const answerDelay = 5000

const newLetter = v.object({
  type: v.picklist(
    mailTypes.map(({ messageType }) => messageType),
    'Выберите тип письма',
  ),
  title: v.pipe(filledText('Укажите тему письма'), v.maxLength(200, 'Тема письма слишком длинная')),
  text: v.pipe(filledText('Напишите текст письма'), v.maxLength(1000, 'Текст письма слишком длинный')),
  replyForMessageId: optionalText,
  recipientName: v.optional(v.string(), bankName),
  attachementIds: v.optional(v.array(v.string()), []),
})

/**
 * Takes the sent letter's id as replyForMessageId and keeps its conversation. A title that already
 * starts with «Ответ на: » gets no second prefix, however long the exchange.
 */
function answer(bank: Bank, customer: Customer, { id: replyForMessageId, conversationId, type, title }: SandboxLetter) {
  const id = bank.newId()
  mailboxOf(bank, customer).input.set(id, {
    id,
    replyForMessageId,
    conversationId,
    type,
    senderName: bankName,
    date: written(),
    isRead: false,
    isArchive: false,
    isFavorite: false,
    mustRead: false,
    title: title?.startsWith('Ответ на: ') ? title : `Ответ на: ${title}`,
    text: `${customer.firstName}, мы получили ваше письмо и передали его специалисту.`,
  })
}

export function letterRoutes(routes: Routes, bank: Bank) {
  const need = (customer: Customer, id: string) =>
    mailboxOf(bank, customer).input.get(id) ?? refuse('Письмо не найдено')
  const change = (customer: Customer, id: string, fields: Partial<SandboxLetter>) => {
    // Setting an existing key keeps its place in the map, so a marked letter does not move in the
    // list. An unknown id is refused by need before anything is written.
    mailboxOf(bank, customer).input.set(id, { ...need(customer, id), ...fields })
    return { result: true }
  }

  routes.get('/v1/mails/types', context => context.json({ result: true, list: mailTypes }))
  for (const folder of folders) {
    routes.get(`/v1/mails/${folder}`, context => {
      const letters = [...mailboxOf(bank, context.get('customer'))[folder].values()]
      // asksForCode is left out of the answer, and reversing the map's order puts the newest
      // letter first.
      return context.json({ result: true, list: letters.map(({ asksForCode, ...letter }) => letter).reverse() })
    })
  }

  routes.put('/v1/mails/input/:id/read', async context => {
    const { read } = await readBody(context, v.object({ read: v.boolean() }))
    const customer = context.get('customer')
    const { id, asksForCode, isRead } = need(customer, context.req.param('id'))
    // The mark is not set here but handed to askToConfirm. A code is a step only for an unread
    // letter with asksForCode, such as 722.
    const complete = () => change(customer, id, { isRead: read })
    return context.json(
      askToConfirm(bank, { ...senderOf(context), steps: asksForCode && !isRead ? ['code'] : [], complete }),
    )
  })
  routes.put('/v1/mails/input/:id/archive', async context => {
    const marks = await readBody(context, v.object({ isArchive: v.boolean() }))
    const { id, mustRead, isRead } = need(context.get('customer'), context.req.param('id'))
    // Otherwise an important letter could be put away unread. Letter 722 thus has to pass its code
    // step first.
    if (mustRead && !isRead) refuse('Важное письмо нужно сначала прочитать')
    return context.json(change(context.get('customer'), id, marks))
  })
  routes.put('/v1/mails/input/:id/favorite', async context => {
    const marks = await readBody(context, v.object({ isFavorite: v.boolean() }))
    return context.json(change(context.get('customer'), context.req.param('id'), marks))
  })

  serveRequest(routes, bank, {
    path: '/v1/mails/output',
    docType: DocType.writeMailType,
    title: 'Письмо в банк',
    body: newLetter,
    request({ attachementIds, ...letter }, customer) {
      // Finds 16 digits in a row or in fours split by single spaces. An unbroken 20-digit account
      // number passes, because the digits have to end after the sixteenth.
      if (/\b\d{4}( ?\d{4}){3}\b/.test(letter.text)) refuse('Не указывайте в письме полный номер карты')
      const answered = letter.replyForMessageId === undefined ? undefined : need(customer, letter.replyForMessageId)
      const attachments = attachementIds.map(id => {
        const { name, size } = uploadedFiles(bank, customer).get(id) ?? refuse('Вложение не найдено')
        return { id, fileName: name, fileSize: size }
      })
      return {
        model: { ...letter, attachments },
        rows: [
          ['Тема', letter.title],
          ['Текст', letter.text],
        ],
        execute({ id }) {
          // A reply to 705 keeps c1. A reply to 712, which has no conversation, starts a new one,
          // and the next line records it on 712 too.
          const conversationId = answered?.conversationId ?? bank.newId()
          if (answered) change(customer, answered.id, { conversationId })
          const sent = { ...letter, id, conversationId, attachments, date: written() }
          mailboxOf(bank, customer).output.set(id, sent)
          setTimeout(() => answer(bank, customer, sent), answerDelay)
        },
      }
    },
  })
}

export function printedLetters(files: Routes, bank: Bank) {
  for (const folder of folders) {
    files.get(`/v1/mails/${folder}/:id`, context => {
      // An unknown id leaves the letter undefined, and print then gets undefined instead of a
      // page.
      const letter = mailboxOf(bank, context.get('customer'))[folder].get(context.req.param('id'))
      const rows = [
        ['Дата', printedTime(letter?.date)],
        ['Отправитель', letter?.senderName],
        ['Получатель', letter?.recipientName],
      ] as const
      return print(context, letter && { title: letter.title ?? '', blocks: [{ rows }, { text: letter.text ?? '' }] })
    })
  }
}
