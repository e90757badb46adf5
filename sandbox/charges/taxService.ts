/*
 * Serves a customer's tax accruals and a page of the tax service from which a new one can be
 * added. The page links back to the bank with a fresh request id, and a PUT with that id puts the
 * accrual at the top of the customer's list. Sums and payment ids come from the bank's register at
 * each answer, so a payment shows without changing the accrual itself.
 */
import { randomBytes } from 'node:crypto'
import { html } from 'hono/html'
import type { TaxRecord } from '@/services/taxes/taxesSlice'
import type { Bank } from '../bank'
import type { Customer } from '../customer'
import { refuse } from '../refusal'
import type { Routes } from '../subject'
import { innOf } from '../transfers/recipients'
import { accrual, accrualsOf } from './accruals'
import { leftOf, newCheckCode, registerOf } from './register'

const requestPrefix = 'fns-'

export function addDemoAccruals(bank: Bank, customer: Customer) {
  const kinds = ['Налог на доходы физических лиц', 'Пени по налогу на имущество', 'Земельный налог']
  // Eleven accruals go through the three kinds in turn, with sums falling by 95 from 1300.00 to
  // 350.00. They are added to the customer's list, so a second call would add them again.
  accrualsOf(bank, customer).push(
    ...Array.from({ length: 11 }, (_, place) =>
      accrual(
        5001 + place,
        kinds[place % kinds.length] ?? '',
        `${1300 - place * 95}.00`,
        2 + place * 6,
        innOf(customer),
      ),
    ),
  )
}

export function accrualRoutes(routes: Routes, bank: Bank) {
  // Request ids already used, for all customers of the bank: an id works once, whoever brings it.
  const taken = new Set<string>()
  const asShown = (tax: TaxRecord) => ({
    ...tax,
    amount: leftOf(bank, tax.uip, tax.amount),
    docId: registerOf(bank).payments.get(tax.uip ?? ''),
  })
  // Each reading makes a new check code, since the code carries its time of issue. The plain list
  // goes without one; a search by number or a single accrual has it.
  const withCheckCode = (tax: TaxRecord) => ({ ...asShown(tax), fpsCheckCode: newCheckCode() })
  const need = (customer: Customer, id: string) =>
    accrualsOf(bank, customer).find(tax => String(tax.id) === id) ?? refuse('Начисление не найдено')

  routes.get('/v1/taxes', context => {
    const own = accrualsOf(bank, context.get('customer'))
    const uin = context.req.query('supplierBillId')
    const list = uin ? own.filter(({ uip }) => uip === uin).map(withCheckCode) : own.map(asShown)
    return context.json({ result: true, list })
  })
  routes.get('/v1/taxes/:id', context =>
    context.json(withCheckCode(need(context.get('customer'), context.req.param('id')))),
  )
  routes.delete('/v1/taxes/:id', context => {
    const own = accrualsOf(bank, context.get('customer'))
    // The accrual is looked up first, so that an unknown id is refused. Otherwise indexOf would
    // give -1 and splice would remove the last accrual.
    own.splice(own.indexOf(need(context.get('customer'), context.req.param('id'))), 1)
    return context.json({ result: true })
  })
  routes.put('/v1/taxes/:requestId', context => {
    const customer = context.get('customer')
    const requestId = context.req.param('requestId')
    if (!requestId.startsWith(requestPrefix)) refuse('Налоговая служба не знает такого запроса')
    if (taken.has(requestId)) refuse('Это начисление уже добавлено')
    // The id is noted before the size is read, so the first accrual gets 6001 and the next 6002.
    taken.add(requestId)
    accrualsOf(bank, customer).unshift(accrual(6000 + taken.size, 'Транспортный налог', '3150.00', 0, innOf(customer)))
    return context.json({ result: true })
  })
}

/** A page of the tax service, on which the customer sends their taxes to the bank. */
export function taxServicePage(routes: Routes) {
  routes.get('/fns', context => {
    // Every load makes a new request id, and a cached page would offer one that has been used.
    context.header('Cache-Control', 'no-store')
    return context.html(html`<!doctype html>
<html lang="ru">
<meta charset="utf-8"><meta name="viewport" content="width=device-width"><title>Личный кабинет налогоплательщика</title>
<main style="padding: 24px; font: 16px/1.5 system-ui, sans-serif; text-align: center">
  <h1>Личный кабинет налогоплательщика</h1>
  <p>Транспортный налог: 3 150,00 ₽</p>
  <p><a href="../#/taxes?fnsRequestId=${requestPrefix}${randomBytes(6).toString('hex')}">Оплатить в Тарвикбанке</a></p>
</main>
</html>`)
  })
}
