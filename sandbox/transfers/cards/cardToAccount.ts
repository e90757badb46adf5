/*
 * Lets a customer top up an account or pay a credit through the page of a payment gateway. The
 * first route checks the target and hands out an address with a fresh token. The page gets no
 * customer from the context, so it finds both customer and target by that token, shows a form on
 * GET and books the money on POST. The token is dropped once a sum has been accepted.
 */
import { randomBytes } from 'node:crypto'
import { html, raw } from 'hono/html'
import * as v from 'valibot'
import { DocType } from '@/documents/documentTypes'
import type { Bank } from '../../bank'
import { readBody, sum } from '../../body'
import { fillRepaymentAccount } from '../../credits/repayments'
import type { Customer } from '../../customer'
import { book } from '../../history/ledger'
import { masked } from '../../payments/cardNumbers'
import { perCustomer } from '../../perCustomer'
import { findWallet, targetFields } from '../../products/balances'
import { refuse } from '../../refusal'
import type { Routes } from '../../subject'
import { outsideCard } from './knownCards'

/** The accounts to top up and the credits to pay, by the tokens of the gateway's pages. Each page can pay once. */
const ordersOf = perCustomer(() => new Map<string, string>())

/** Where the money of an order goes. That of a credit goes to its repayment account, which may be no product. */
function targetOf(bank: Bank, customer: Customer, id: string | undefined) {
  // The id is tried as a credit's first. For a credit the wallet is looked up by its repayment
  // account, and any other id is taken as the wallet's own.
  const credit = bank.productsOf(customer.id).credits.find(one => one.id === id)
  const account = findWallet(bank, customer, credit ? credit.repaymentAccountId : id)
  // A credit is accepted whatever the flags of its account say, while a plain account needs its
  // own flag.
  const accepts = Boolean(credit || account?.actions?.canBest2PayCard2AccountTo)
  if (account) return { credit, accepts, fields: targetFields(account) }
  const fields = { toNumber: credit?.repaymentAccount, toCurrencyIsoCode: credit?.currencyIsoCode }
  // Reached when there is no wallet: a credit then describes the target by its own fields, and an
  // id that fits nothing gives undefined.
  return credit && { credit, accepts, fields }
}

const style = `
  body { margin: 0; padding: 24px; font: 16px/1.4 system-ui, sans-serif; color: #1c2430 }
  h1 { font-size: 20px }
  form, label { display: grid; gap: 12px; max-width: 280px }
  input, button { min-height: 44px; box-sizing: border-box; padding: 0 12px; border: 1px solid #1c2430; border-radius: 6px; font: inherit }
  button { color: #fff; background: #1c2430; cursor: pointer }`

/**
 * The form has no action, so it is posted to the address it was opened at, token included.
 */
const form = html`<form method="post">
  <label>Сумма <input name="amount" inputmode="decimal" required></label>
  <button>Пополнить</button>
</form>`

/**
 * The html helper escapes the words put into it, while raw exempts the styles. It prints nothing
 * for false, so a page without the form needs no other branch.
 */
const page = (words: string, withForm = false) => html`<!doctype html>
<html lang="ru">
<meta charset="utf-8"><meta name="viewport" content="width=device-width"><title>Платежный шлюз</title>
<style>${raw(style)}</style>
<main><h1>Платежный шлюз</h1><p>${words}</p>${withForm && form}</main>
</html>`

export function cardToAccountRoutes(routes: Routes, bank: Bank) {
  routes.post('/v1/transfers/best2pay/card2account', async context => {
    const customer = context.get('customer')
    const { to } = await readBody(context, v.object({ to: v.string() }))
    if (!targetOf(bank, customer, to)?.accepts) refuse('Этот счет нельзя пополнить с карты')
    // The page knows the customer by this token alone, so it must be unique and hard to guess: 12
    // random bytes, written as 24 hex digits.
    const token = randomBytes(12).toString('hex')
    ordersOf(bank, customer).set(token, to)
    return context.json({ result: true, frameURL: `/api/partners/gateway/${token}` })
  })
}

/** The gateway's page, on which the customer pays with a card of another bank. */
export function gatewayPage(routes: Routes, bank: Bank) {
  routes.on(['GET', 'POST'], '/partners/gateway/:token', async context => {
    const token = context.req.param('token')
    const customer = bank.customers.find(one => ordersOf(bank, one).has(token))
    // Worked out again at each request, so a target that no longer exists ends in the same page as
    // an unknown token.
    const target = customer && targetOf(bank, customer, ordersOf(bank, customer).get(token))
    // One address shows the form before the payment and another page after it, so a stored copy
    // would mislead.
    context.header('Cache-Control', 'no-store')
    if (!target) return context.html(page('Эта страница больше не действует.'))
    const { credit, fields } = target
    const fromNumber = masked(outsideCard)
    const unit = fields.toCurrencyIsoCode === 'RUR' ? 'рублях' : fields.toCurrencyIsoCode
    if (context.req.method === 'GET')
      return context.html(page(`С карты ${fromNumber} на счет ${fields.toNumber}, сумма в ${unit}`, true))

    const typed = String((await context.req.parseBody()).amount)
    // Spaces are removed and the first comma becomes a point, so '1 250,50' is read as 1250.50.
    const amount = v.safeParse(sum, typed.replace(/\s/g, '').replace(',', '.'))
    // The token is still kept at this point, so the customer can correct the sum and send the form
    // again.
    if (!amount.success) return context.html(page('Сумма указана неверно', true))
    ordersOf(bank, customer).delete(token)
    // Both sides carry the target's currency and the same sum: there is no conversion here.
    book(bank, customer, {
      type: DocType.card2Account,
      fromType: 'card',
      fromNumber,
      fromCurrencyIsoCode: fields.toCurrencyIsoCode,
      ...fields,
      amount: amount.output,
      toSum: amount.output,
    })
    // A credit also keeps the rest of its repayment account, which must grow by the same sum.
    if (credit) fillRepaymentAccount(bank, customer, credit.id, amount.output)
    return context.html(page('Счет пополнен.'))
  })
}
