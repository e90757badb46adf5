/*
 * Checks through signed requests which emptied fields a change of personal data records.
 */
import { customerAt } from '@test/atSandbox'
import { expect, test } from 'vitest'
import { createSandbox } from '../createSandbox'

test('a change of personal data names what it has emptied, and nothing that was empty before', async () => {
  const sandbox = createSandbox()
  sandbox.bank.documents.handling.delay = 0
  const anna = customerAt(sandbox)
  const { result, ...record } = await anna.ask('GET', 'v1/users/info')
  const groups = [
    'personalData',
    'birthPlaceDate',
    'passport',
    'arrivalDoc',
    'migrationCard',
    'address',
    'contacts',
    'addInfo',
  ]
  // Groups missing from the record are sent as empty objects, while those it has replace the
  // defaults.
  const sent = { ...Object.fromEntries(groups.map(group => [group, {}])), ...record }
  const contacts = { ...Object(record.contacts), workPhone: null, fax: null, email: null }
  const { id } = await anna.sign(await anna.ask('PUT', 'v1/users/info', { ...sent, contacts }))
  const request = await anna.ask('GET', `v1/serviceOperations/${id}`)
  // The email had a value, so its removal is kept as an empty string. The fax had none and is not
  // mentioned.
  expect(request.contacts).toMatchObject({ email: '' })
  expect(request.contacts).not.toHaveProperty('fax')
})
