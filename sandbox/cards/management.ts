/*
 * Serves the requests that change an issued card: activation, a new PIN, another account, refusal
 * of renewal and restrictions on use. Each call of `serveCardRequest` gives the path segment, the
 * body's shape and a `request` function. That function checks the choice and describes the
 * document, with the right it needs. Changes to the card or its accounts wait in `execute`, so
 * building a request alters nothing.
 */
import * as v from 'valibot'
import { DocType } from '@/documents/documentTypes'
import type { Bank } from '../bank'
import { filledText, optionalText } from '../body'
import { moveCard } from '../history/ledger'
import { changeProduct } from '../products/productChanges'
import { isUsable, listProducts } from '../products/products'
import { refuse } from '../refusal'
import type { Routes } from '../subject'
import { needReason } from './reasons'
import { serveCardRequest } from './serveCardRequest'

/**
 * Each row holds the path's last part, the card's field, the right needed and the name shown to
 * the customer. The loop at the end takes them apart in this order.
 */
const restrictions = [
  ['abroad', 'isAbroadUsing', 'canRestrictAbroadUse', 'Использование за рубежом'],
  ['internet', 'isInternetUsing', 'canRestrictInternetUse', 'Покупки в интернете'],
  ['withdraw', 'isWithdrawal', 'canRestrictWithdraw', 'Снятие средств'],
] as const

export function managementRoutes(routes: Routes, bank: Bank) {
  serveCardRequest(routes, bank, {
    segment: 'active',
    body: v.object({ value: v.literal('true') }),
    offer: { text: '<p>Активируйте карту, только если она у вас на руках.</p>' },
    request: (_, { change }) => ({
      docType: DocType.cardActivateType,
      title: 'Активация карты',
      needs: 'canActivate',
      model: {},
      execute: () => change({ status: 'ACTIVE' }),
    }),
  })

  serveCardRequest(routes, bank, {
    segment: 'pin',
    fee: '50.00',
    body: v.object({
      changePinReason: optionalText,
      changePinReasonText: optionalText,
      sensitiveData: v.object({ newPin: v.pipe(v.string(), v.regex(/^\d{4}$/, 'PIN-код состоит из четырех цифр')) }),
    }),
    // The reason is optional. Without one no row is shown, but if an id is given it has to pass
    // `needReason`. The new PIN is left out of the model, so it does not get into the document.
    request({ changePinReason: id, changePinReasonText }) {
      const reason = id ? needReason('CHANGEPIN', id, changePinReasonText, false) : undefined
      return {
        docType: DocType.cardChangePinType,
        title: 'Смена PIN-кода',
        needs: 'canChangePin',
        steps: ['sensitive', 'code'],
        model: { requestReason: reason?.requestReason, changePinReasonText: reason?.typed },
        rows: reason && [reason.row],
      }
    },
  })

  serveCardRequest(routes, bank, {
    segment: 'account',
    fee: '100.00',
    offer: { text: '<p>Понимаю, что операции по карте будут проходить по выбранному счету</p>', needApprove: true },
    body: v.object({ newAccountId: filledText('Выберите счет') }),
    request({ newAccountId }, { card, customer, change }) {
      // A function rather than a list, so that `execute` reads the accounts as they are at that
      // moment and not as they were when the request was built.
      const accounts = () => listProducts(bank, customer, 'accounts')
      const account = accounts().find(({ id }) => id === newAccountId) ?? refuse('Счет не найден')
      if (!isUsable(account)) refuse('К этому счету карту привязать нельзя')
      // The card's currency stays as it is, so the account has to match it.
      if (account.currencyIsoCode !== card.currencyIsoCode) refuse('Валюта счета отличается от валюты карты')
      return {
        docType: DocType.cardChangeAccountType,
        title: 'Изменение счета карты',
        needs: 'canAccountChange',
        model: { newAccount: account.number },
        rows: [['Новый счет', account.number]],
        execute() {
          // Takes the card off every other account and puts it on the chosen one. If A holds cards
          // 1 and 2 and card 1 goes to B, A is left with 2 and B gains 1. Filtering first prevents
          // a duplicate when the card is already on the chosen account, and accounts that never
          // held the card are not touched.
          for (const { id, cards = [] } of accounts()) {
            const others = cards.filter(other => other.id !== card.id)
            if (id === account.id)
              changeProduct(bank, customer, 'accounts', id, { cards: [...others, { id: card.id }] })
            else if (others.length < cards.length) changeProduct(bank, customer, 'accounts', id, { cards: others })
          }
          change({ paymentRequisites: { account: account.number } })
          // The history is moved as well, from the card as it was when the request was built to
          // the chosen account.
          moveCard(bank, customer, { ...card, walletType: 'card' }, { ...account, walletType: 'account' })
        },
      }
    },
  })

  serveCardRequest(routes, bank, {
    segment: 'renewal',
    offer: { text: '<p>Понимаю, что по окончании срока действия новая карта выпущена не будет</p>', needApprove: true },
    body: v.object({ cardServicingTypeId: optionalText, customReason: optionalText, value: v.literal(false) }),
    request({ cardServicingTypeId, customReason }, { change }) {
      const { requestReason, typed, row } = needReason('REFUSALEXTENSION', cardServicingTypeId, customReason)
      return {
        docType: DocType.cardRejectType,
        title: 'Отказ от продления карты',
        needs: 'canNonRenewal',
        model: { requestReason, customReason: typed },
        rows: [row],
        // Withdraws the right itself, since a renewal can be refused only once.
        execute: () => change({ actions: { canNonRenewal: false } }),
      }
    },
  })

  // One request per restriction, so each has its own path and its own right.
  for (const [restrictionType, field, needs, name] of restrictions) {
    serveCardRequest(routes, bank, {
      segment: `restriction/${restrictionType}`,
      body: v.object({ restrictionEnabled: v.boolean() }),
      request: ({ restrictionEnabled }, { change }) => ({
        docType: DocType.cardRestrictionsChange,
        title: 'Изменение ограничений по карте',
        needs,
        model: { restrictionType, restrictionEnabled },
        rows: [[name, restrictionEnabled ? 'Разрешить' : 'Запретить']],
        // Despite its name, `restrictionEnabled` set to true permits the use: the field becomes
        // true and the row says that it is allowed. False forbids it.
        execute: () => change({ [field]: restrictionEnabled }),
      }),
    })
  }
}
