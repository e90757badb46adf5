/*
 * Runs the service payment dialogue through a sandbox, from the first form to a signed payment.
 * Each test first asks for a form to get its token, then sends the filled form back with it. The
 * table covers refusals that keep the dialogue open, and the last test covers who may use a token
 * and for how long.
 */
import { customerAt } from '@test/atSandbox'
import { expect, test } from 'vitest'
import { createSandbox } from '../createSandbox'

const path = 'v1/transfers/service'
/**
 * This body is accepted once a token is added, so each case below spoils just one part of it.
 */
const right = { serviceId: '4102', from: 'card-4417', fieldValues: { phone: '9005550101', amount: '300' } }
const withValues = (values: object) => ({ fieldValues: { ...right.fieldValues, ...values } })

test.each<[object, string]>([
  [withValues({ phone: '12345' }), 'десять цифр'],
  [withValues({ amount: '-5' }), 'Сумма платежа'],
  [withValues({ amount: '15000.01' }), 'не больше'],
  [{ from: 'account-8402' }, 'оплатить нельзя'],
  [{ serviceId: '4101' }, 'устарел'],
  [{ action: 'average' }, 'действия нет'],
])('a form with %o is refused', async (wrong, words) => {
  const { ask } = customerAt(createSandbox())
  const { confirm } = await ask('POST', path, { serviceId: '4102' })
  const answer = await ask('POST', path, { ...right, confirmToken: confirm?.confirmToken, ...wrong })
  expect(answer).toMatchObject({ confirm: { confirmType: 'actionError' }, messages: [expect.stringContaining(words)] })
})

test('a token serves one customer and one payment', async () => {
  const sandbox = createSandbox()
  const { ask, sign } = customerAt(sandbox)
  const body = { ...right, confirmToken: (await ask('POST', path, { serviceId: '4102' })).confirm?.confirmToken }
  // The other customer goes first, to show that the failed attempt does not use up the owner's
  // token.
  expect((await customerAt(sandbox, 'pavel').ask('POST', path, body)).messages?.[0]).toContain('устарел')
  expect((await sign(await ask('POST', path, body))).status).toBe('processed')
  expect((await ask('POST', path, body)).messages?.[0]).toContain('устарел')
})
