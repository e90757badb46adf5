/*
 * Checks that a template saved from a past operation comes back with a model that names the
 * recipient as a payment page does. It saves the template over HTTP, looks up its id in the bank's
 * store and reads it over HTTP again.
 */
import { customerAt } from '@test/atSandbox'
import { expect, test } from 'vitest'
import { createSandbox } from '../createSandbox'
import { templatesOf } from './templates'

test.each([
  ['PRIVATE', { fio: /Смирнова/, account: /^\d{20}$/, bic: /^\d{9}$/, amount: /\d/ }],
  // A UIN belongs to one charge, and that one is paid.
  ['BUDGET', { toName: /Казначейство/, toAccount: /^\d{20}$/, toBic: /^\d{9}$/, uip: undefined, amount: undefined }],
])('a template of a past payment has its recipient: %s', async (type, expected) => {
  const sandbox = createSandbox()
  const { ask } = customerAt(sandbox)
  const past = sandbox.bank.operations.get('1001')?.find(one => one.type === type && one.status === 'processed')
  await ask('POST', `v1/templates/operations/${past?.id}`, { name: 'Как в прошлый раз' })
  const [anna] = sandbox.bank.customers.filter(({ login }) => login === 'anna')
  // The answer to saving has no id, so the template is found by the name it was just given.
  const saved = anna && [...templatesOf(sandbox.bank, anna).values()].find(({ name }) => name === 'Как в прошлый раз')
  const { model } = (await ask('GET', `v1/templates/${saved?.id}`)) as { readonly model?: object }
  // An expected undefined stays undefined here and means that the model must lack the field; the
  // other values become patterns.
  const matching = Object.entries(expected).map(([field, value]) => [field, value && expect.stringMatching(value)])
  expect(model).toMatchObject(Object.fromEntries(matching.filter(([, value]) => value)))
  for (const [field, value] of matching) if (!value) expect(model).not.toHaveProperty(String(field))
})
