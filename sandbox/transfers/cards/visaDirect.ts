/*
 * Lets a customer link an alias, such as a phone number, to a card, and lets others send money to
 * that alias. The link is the only state kept here, one per customer, and every lookup goes
 * through all customers of the bank. A transfer takes two steps: the client resolves the alias to
 * a masked card number, then sends that number back with the payment, where the alias is resolved
 * again and the two numbers are compared.
 */
import * as v from 'valibot'
import { multiplyAmount } from '@/core/money'
import { visaAliasTypes } from '@/core/serverValues'
import { DocType } from '@/documents/documentTypes'
import type { VisaCardAliasLink } from '@/transfers/visa/aliasLink'
import type { Bank } from '../../bank'
import { filledText, optionalText, readBody, sum, sumOrZero } from '../../body'
import { shortNameOf } from '../../customer'
import { serveRequest } from '../../documents/serveRequest'
import { servePayment } from '../../payments/servePayment'
import { serveNewTemplate } from '../../payments/transferTemplates'
import { perCustomer } from '../../perCustomer'
import { findWallet, needWallet } from '../../products/balances'
import { refuse } from '../../refusal'
import type { Routes } from '../../subject'
import { credit } from './knownCards'

const phoneType = {
  id: '1',
  code: 1,
  name: 'Номер телефона',
  dataType: visaAliasTypes.PHONENUMBER,
  active: true,
}
const aliasTypes = [
  { id: '3', code: 3, name: 'Псевдоним', dataType: 'STRING50', active: true },
  phoneType,
  { id: '4', code: 4, name: 'Номер паспорта', dataType: 'STRING10', active: false },
  { id: '2', code: 2, name: 'Электронная почта', dataType: visaAliasTypes.EMAIL, active: true },
]

/** A customer has one link at most. */
const linkOf = perCustomer((): { link?: VisaCardAliasLink | undefined } => ({}))

/**
 * Only phone numbers are hidden: 79161234567 becomes 7916*****67. Aliases of other types are shown
 * whole.
 */
const shown = (link: VisaCardAliasLink): VisaCardAliasLink =>
  link.aliasTypeId === phoneType.id ? { ...link, alias: `${link.alias.slice(0, 4)}*****${link.alias.slice(-2)}` } : link

const named = { aliasTypeId: v.string(), alias: filledText('Укажите алиас') }
type Named = Pick<VisaCardAliasLink, 'aliasTypeId' | 'alias'>

/**
 * A recipient outside the sandbox's customers, with fixed details. `resolve` tests for this alias
 * before it looks at any links.
 */
export const ivan = {
  aliasTypeId: phoneType.id,
  alias: '79161234567',
  info: {
    recipientName: 'Иван Сергеевич К.',
    branchName: 'Озёрный банк',
    address: 'Москва',
    cardNumber: '427612******7788',
  },
}

/**
 * A link counts only while its card can still be found among the holder's products; otherwise the
 * search goes on to the next customer.
 */
function findLinked(bank: Bank, { aliasTypeId, alias }: Named) {
  for (const holder of bank.customers) {
    const { link } = linkOf(bank, holder)
    const card = link?.aliasTypeId === aliasTypeId && link.alias === alias && findWallet(bank, holder, link.cardId)
    if (card) return { holder, card }
  }
  return undefined
}

function resolve(bank: Bank, asked: Named) {
  if (asked.aliasTypeId === ivan.aliasTypeId && asked.alias === ivan.alias) return { ...ivan.info, cardType: 'card' }
  const { holder, card } = findLinked(bank, asked) ?? refuse('Получатель с таким алиасом не найден')
  return { recipientName: shortNameOf(holder), branchName: 'Тарвикбанк', cardNumber: card.number, cardType: 'card' }
}

function aliasLinkRoutes(routes: Routes, bank: Bank) {
  routes.get('/v1/visa/alias/cardlinks', context => {
    const { link } = linkOf(bank, context.get('customer'))
    return context.json({ result: true, list: link ? [shown(link)] : [] })
  })
  serveRequest(routes, bank, {
    method: 'PUT',
    path: '/v1/visa/alias/management',
    docType: DocType.visaAliasManagementService,
    title: 'Система переводов VISA',
    body: v.object({ ...named, cardId: v.string(), delete: v.optional(v.boolean()) }),
    // What is left in `link` after the removal flag is taken out is the very record that gets
    // stored: alias type, alias and card id.
    request({ delete: isRemoval, ...link }, customer) {
      const kept = linkOf(bank, customer)
      const fault = () => {
        // The list route gives the client only the shown form, so a removal is compared with that.
        // For a phone, 7916*****67 is accepted and the whole 79161234567 is not.
        if (isRemoval) return kept.link && shown(kept.link).alias.endsWith(link.alias) ? undefined : 'Такого алиаса нет'
        if (!aliasTypes.some(({ id, active }) => active && id === link.aliasTypeId)) return 'Такого типа алиаса нет'
        if (link.aliasTypeId === phoneType.id && !/^7\d{10}$/.test(link.alias)) return 'Номер телефона указан неверно'
        if (!needWallet(bank, customer, link.cardId).actions?.canCreateVisaAlias) return 'Эта карта не подходит'
        // Two rules meet here: a customer can't add a second link, and an alias already linked by
        // anyone can't be linked again.
        return kept.link || findLinked(bank, link) ? 'Алиас уже привязан к карте' : undefined
      }
      return {
        model: { ...link, operationType: isRemoval ? 'DELETE' : 'CREATE' },
        rows: [['Алиас', link.alias]],
        refusal: fault,
        // `kept` is the customer's shared record, so its field is changed in place. Replacing the
        // object would leave `linkOf` with the old link.
        execute() {
          kept.link = isRemoval ? undefined : link
        },
      }
    },
  })
}

/** Aliases of cards, and transfers to an alias. */
export function visaDirectRoutes(routes: Routes, bank: Bank) {
  aliasLinkRoutes(routes, bank)
  routes.get('/v1/visa/alias/types', context => context.json({ result: true, list: aliasTypes }))
  routes.post('/v1/visa/alias/resolve', async context =>
    context.json({ result: true, ...resolve(bank, await readBody(context, v.object(named))) }),
  )
  serveNewTemplate(routes, bank, '/v1/templates/transfers/visa', DocType.visa)
  servePayment(routes, bank, {
    path: '/v1/transfers/visa',
    docType: DocType.visa,
    body: v.object({ ...named, from: v.string(), amount: sum, description: optionalText, toNumber: v.string() }),
    fee: {
      body: v.object({ from: v.string(), amount: sumOrZero }),
      // The fee is one per cent: 700.00 costs 7.00. It is charged on top, and the receiver is
      // credited with the full amount.
      of: ({ from, amount }, customer) => ({
        payer: needWallet(bank, customer, from),
        amount: multiplyAmount(amount, '0.01', 2),
      }),
    },
    payment({ from, amount, description, toNumber, ...alias }, customer) {
      const source = needWallet(bank, customer, from)
      // The alias is resolved afresh because its link may have moved to another card since the
      // client asked. An unknown alias is refused here, before the source's rights are looked at.
      const { recipientName: receiverName, branchName: toBranchName, cardNumber } = resolve(bank, alias)
      const linked = findLinked(bank, alias)
      if (!source.actions?.canVisaTransferFrom) refuse('С этого счета перевод невозможен')
      if (linked?.card.id === source.id) refuse('Карта списания должна отличаться от карты получателя')
      if (toNumber !== cardNumber) refuse('Карта получателя изменилась. Повторите перевод')
      return {
        source,
        amount,
        details: {
          ...alias,
          receiverName,
          toBranchName,
          toNumber,
          toType: 'card',
          description: description || undefined,
        },
        // When no customer has linked the alias, `linked` is undefined and nobody in the sandbox
        // is credited.
        execute: () => linked && credit(bank, linked.holder, linked.card, amount, customer),
      }
    },
  })
}
