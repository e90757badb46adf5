/*
 * Checks the printed papers on two levels: through the sandbox's HTTP routes, for the headers, the
 * PDF and the 404s, and by calling `pdfOf` and `receiptRows` directly. The tests share one
 * sandbox, while each request opens a session of its own in that sandbox's bank.
 */
import { publicEncrypt } from 'node:crypto'
import { expect, it } from 'vitest'
import { openSession } from '../bank'
import { createSandbox } from '../createSandbox'
import { pdfOf, printedSum } from './pdf'
import { receiptRows } from './receiptRows'

const { app, bank } = createSandbox()

function open(customerId: string, address: string) {
  const { token, keys } = openSession(bank, customerId)
  const [path, query] = address.split('?')
  const params = new URLSearchParams(query)
  // Base64 can hold "+" and "/", so the token goes through URLSearchParams, which escapes them in
  // the address.
  params.set('authToken', publicEncrypt(keys.publicKey, Buffer.from(token)).toString('base64'))
  return app.request(`/api/v1/${path}?${params}`)
}

it.each(['tarvik/cheque/900000', 'tarvik/cheque/800001', 'tarvik/customReports/reportAcc?accId=current'])(
  'prints %s, for no cache to keep',
  async address => {
    const answer = await open('1001', address)
    expect(answer.headers.get('Cache-Control')).toBe('no-store')
    // The `s` flag lets the dot cross line breaks, so the font's name may stand anywhere after the
    // PDF header.
    expect(await answer.text()).toMatch(/^%PDF-.*DejaVuSans/s)
  },
)

// Customer 1001 can print 900000 and 800001 above, so a 404 for 1002 shows that an id alone is not
// enough.
it.each([
  ['1002', 'tarvik/cheque/900000'],
  ['1002', 'operations/800001'],
  ['1001', 'tarvik/cheque/1'],
  ['1001', 'tarvik/customReports/reportAcc?accId=none'],
  ['1001', 'accounts'],
])('has nothing for customer %s at %s', async (customerId, address) => {
  expect((await open(customerId, address)).status).toBe(404)
})

it('carries a long table on over whole pages', async () => {
  const lines = Array.from({ length: 100 }, (_, index) => [String(index), 'Покупка'])
  const file = await pdfOf({ title: 'Выписка', blocks: [{ columns: [{ name: '№' }, { name: 'Операция' }], lines }] })
  // Latin-1 maps each byte to one character, so a pattern can search binary data. The `\b` keeps
  // "/Type /Pages" out of the count.
  expect(
    Buffer.from(file)
      .toString('latin1')
      .match(/\/Type \/Page\b/g),
  ).toHaveLength(3)
})

it('prints what was filled in as the window of the operation shows it', () => {
  const filledFields = [
    { name: 'Начало поездки', type: 'date', value: '2027-01-10T00:00:00.000Z', valueLabel: '2027-01-10T00:00:00.000Z' },
    { name: 'Покрытие', type: 'money', value: '30000', valueLabel: '30000' },
    { name: 'Пароль', type: 'text', value: '1' },
  ]
  const [customer] = bank.customers.values()
  const repayment = { repaymentDate: '2026-12-29', afterRepaymentType: 'REDUCETIME' } as const
  const rows = customer && receiptRows(customer, { filledFields, toBranchBic: 'TESTDEFF', ...repayment })
  expect(rows?.filter(([, value]) => value)).toEqual(
    expect.arrayContaining([
      ['Начало поездки', '10.01.2027'],
      ['Покрытие', printedSum(30000)],
      ['SWIFT', 'TESTDEFF'],
      ['Дата погашения', '29.12.2026'],
      ['После погашения', 'Срок становится меньше, платеж прежний'],
    ]),
  )
})
