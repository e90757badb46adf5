/*
 * Serves transfers to the card of another client of this bank, found by phone number. Two optional
 * questions come first: whether the number has a client, and whether that client's card is active.
 * The payment repeats these checks itself, so it does not depend on their having been asked. Its
 * `execute` callback adds the money to the recipient's own ledger when the recipient is a demo
 * customer.
 */
import * as v from 'valibot'
import { DocType } from '@/documents/documentTypes'
import type { Bank } from '../bank'
import { optionalText, readBody, sum } from '../body'
import { precautionsFor } from '../confirmation/precautions'
import { type Customer, fullNameOf } from '../customer'
import { book } from '../history/ledger'
import { servePayment } from '../payments/servePayment'
import { serveNewTemplate } from '../payments/transferTemplates'
import { targetFields, walletsOf } from '../products/balances'
import { isUsable } from '../products/products'
import { refusal, refuse } from '../refusal'
import type { Routes } from '../subject'
import { needSource } from '../transfers/detailsTransfers'
import { findSubscriber, nationalNumber, numberQuestion, type Subscriber } from './numbers'

const path = '/v1/transfers/phone'
const noClient = 'Клиент с таким номером телефона не найден'
const noCard = 'У получателя нет активной карты'

/** A check is valid for this sender and this number only. */
const checkOf = ({ id }: Customer, phoneNumber: string) => `check-${id}-${phoneNumber}`

/**
 * Books the incoming side on the recipient's first usable rouble card. A subscriber who is not a
 * demo customer, or who has no such card, gets no entry, and no error is raised.
 */
function credit(bank: Bank, { login }: Subscriber, operation: object) {
  const recipient = bank.customers.find(one => one.login === login)
  const cards = recipient ? walletsOf(bank, recipient).filter(({ walletType }) => walletType === 'card') : []
  const card = cards.find(one => isUsable(one) && one.currencyIsoCode === 'RUR')
  if (recipient && card) book(bank, recipient, { type: DocType.external, ...targetFields(card), ...operation })
}

/** Transfers of roubles to the card of a client, who is found by their phone number. */
export function phoneTransferRoutes(routes: Routes, bank: Bank) {
  routes.post(`${path}/customer`, async context => {
    const found = findSubscriber(bank, (await readBody(context, numberQuestion)).phoneNumber)
    // A card in any state is enough here: the number ending in 0103 has an inactive card, so its
    // name is returned, and only the card check refuses it.
    return context.json(found?.card ? { result: true, name: found.name } : refusal(noClient))
  })
  routes.post(`${path}/cardCheck`, async context => {
    const { phoneNumber } = await readBody(context, numberQuestion)
    if (findSubscriber(bank, phoneNumber)?.card !== 'active') refuse(noCard)
    return context.json({ result: true, checkDataId: checkOf(context.get('customer'), phoneNumber) })
  })
  serveNewTemplate(routes, bank, '/v1/templates/transfers/phone', DocType.phone)
  servePayment(routes, bank, {
    path,
    docType: DocType.phone,
    body: v.object({
      from: v.string(),
      amountFrom: sum,
      phoneNumber: nationalNumber,
      description: optionalText,
      checkDataId: v.nullish(v.string()),
    }),
    payment({ from, amountFrom: amount, phoneNumber, description, checkDataId }, customer) {
      const source = needSource(bank, customer, from, 'canPhoneNumberTransferFrom')
      // Nothing is stored for a check; the expected text is built again and compared. A check made
      // for another number or by another customer therefore differs, and a missing one is allowed.
      if (checkDataId && checkDataId !== checkOf(customer, phoneNumber))
        refuse('Проверка получателя относится к другому номеру')
      const recipient = findSubscriber(bank, phoneNumber)
      // The order chooses the message: an unknown number or a client of another bank stops here,
      // and only a client whose card is inactive reaches the next line.
      if (!recipient?.card) refuse(noClient)
      if (recipient.card !== 'active') refuse(noCard)
      // Subscribers without a login never match here, as theirs is `undefined`.
      if (recipient.login === customer.login) refuse('Это ваш номер: воспользуйтесь переводом между своими счетами')
      const fromClient = fullNameOf(customer)
      return {
        source,
        amount,
        details: {
          phoneNumber: `7${phoneNumber}`,
          toName: recipient.name,
          receiverName: recipient.name,
          description,
          fromClient,
        },
        ...precautionsFor(customer, source, amount),
        ...(recipient.declines && { declinedFor: 'Счет получателя не принимает зачислений' }),
        // Passed as a function, so preparing the payment does not yet credit the recipient.
        execute: () => credit(bank, recipient, { toSum: amount, payerOrReceiver: fromClient, description }),
      }
    },
  })
}
