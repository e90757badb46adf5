/*
 * Lists the banks of the payment system, searches them and draws their logos. All three work from
 * the rows table, where a bank's position decides its id, its extId and the address of its logo.
 */
import * as v from 'valibot'
import { readBody } from '../body'
import type { Routes } from '../subject'

const path = '/v1/transfers/fps/banks'

/**
 * Name, logo colour, and whether the bank takes part in pull transfers. The first row is the
 * current bank.
 */
const rows = [
  ['Тарвикбанк', '#1125e0', true],
  ['Озёрный банк', '#0b7a8f', true],
  ['Двинской расчетный банк', '#7a3fb0', false],
  ['Алтайский банк', '#1c7c3a', true],
  ['Невский кредит', '#b3401f', true],
] as const

const banks = rows.map(([name, , pulls], index) => ({
  id: String(index + 1),
  extId: String(100_000_000_101 + index),
  name,
  image: `v1/transfers/fps/banks/logos/${index + 1}`,
  isCurrentBank: index === 0,
  C2CPUSHReceiver: true,
  ME2MEPULLSender: pulls,
  ME2MEPULLReceiver: pulls,
}))

/**
 * Written out by hand to match the order of rows: the fourth bank, at index 3, has 100000000104.
 * Moving a row means changing these too.
 */
export const fpsBankIds = {
  own: '100000000101',
  lake: '100000000102',
  dvina: '100000000103',
  altai: '100000000104',
  neva: '100000000105',
}

export const findFpsBank = (id: string) => banks.find(({ extId }) => extId === id)

const condition = v.object({
  column: v.picklist(['C2CPUSHReceiver', 'ME2MEPULLSender', 'ME2MEPULLReceiver']),
  op: v.literal('='),
  value: v.boolean(),
})

/** The banks of the Faster Payments System. */
export function fpsBankRoutes(routes: Routes) {
  routes.get(path, context => context.json({ result: true, list: banks }))
  routes.post(`${path}/search`, async context => {
    const { filter } = await readBody(context, v.object({ filter: v.object({ and: v.array(condition) }) }))
    // A bank has to meet all conditions, and an empty list of conditions lets every bank through.
    const list = banks.filter(bank => filter.and.every(({ column, value }) => bank[column] === value))
    return context.json({ result: true, list })
  })
}

export function fpsBankFiles(files: Routes) {
  files.get(`${path}/logos/:id`, context => {
    // Logo ids start at 1, so '2' takes the row at index 1. A number out of range or a text finds
    // no row and gets a 404.
    const [name, colour] = rows[Number(context.req.param('id')) - 1] ?? []
    if (!name) return context.notFound()
    const logo = `<svg xmlns="http://www.w3.org/2000/svg" viewBox="0 0 40 40"><circle cx="20" cy="20" r="20" fill="${colour}"/><text x="20" y="27" text-anchor="middle" font-family="sans-serif" font-size="20" fill="#fff">${name[0]}</text></svg>`
    return context.body(logo, 200, { 'Content-Type': 'image/svg+xml' })
  })
}
