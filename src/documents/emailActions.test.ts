/*
 * Checks that `sendByEmail` hands back a refusal as it came, and resolves to `undefined` instead
 * of rejecting when the server answers 500.
 */
import { serveSandbox } from '@test/bank'
import { plugTestPorts } from '@test/ports'
import { expect, test } from 'vitest'
import { emailActions } from './emailActions'

test('a refusal returns its messages, a failure returns nothing', async () => {
  plugTestPorts()
  const { faults } = serveSandbox()
  const refusal = { result: false, outputMessages: ['Неверный адрес'] }
  // Status 200 makes this a refusal by its body alone, so no error is thrown.
  faults.add({ path: 'v1/operations/1/mail', status: 200, body: JSON.stringify(refusal) })
  faults.add({ path: 'v1/operations/2/mail', status: 500 })
  const send = (id: number) => emailActions.sendByEmail({ email: 'anna@bank.example' }, `v1/operations/${id}/mail`)
  expect(await send(1)).toEqual(refusal)
  expect(await send(2)).toBeUndefined()
})
