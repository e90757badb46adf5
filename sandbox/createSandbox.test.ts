/*
 * Checks how a sandbox is put together from subjects, and rules that hold across all of its
 * routes. The first tests pass small subjects of their own through `more`, on top of the usual
 * ones, and read the merged result through the API. The last one walks the registered routes
 * themselves, so a newly added route that reads a body is covered without a change here.
 */
import { customerAt } from '@test/atSandbox'
import { expect, it } from 'vitest'
import { openSession } from './bank'
import { createSandbox } from './createSandbox'
import { addPastOperations } from './history/ledger'
import { whileUsable } from './products/products'
import type { Subject } from './subject'

const sandboxWith = (...subjects: Subject[]) => createSandbox({ more: subjects })

it('puts together what several subjects give to one section, one product and one customer', async () => {
  // The first subject gives products and demo data to vera, whom the second one introduces, so a
  // subject may refer to a customer declared after it.
  const sandbox = sandboxWith(
    {
      configs: { userConfig: { one: 1 }, tarvikbankConfig: { showButtonProduct: ['broker'] } },
      products: { vera: () => ({ cards: [{ id: 'c', status: 'ACTIVE', actions: { canFly: false } }] }) },
      demo: { vera: (bank, vera) => addPastOperations(bank, vera, [{ type: 'LEGAL', date: '2020-01-01T00:00:00' }]) },
    },
    {
      customers: [{ id: '9', login: 'vera', firstName: 'Вера', middleName: '', lastName: '', signInSteps: [] }],
      productFields: { cards: whileUsable({ canSwim: true, canFly: true }) },
      user: () => ({ actions: { canSwim: true } }),
      userServices: ['swimming'],
    },
  )
  const { ask } = customerAt(sandbox, 'vera')
  // Fields that the test did not supply must survive next to its own, and the two lists of buttons
  // must be joined, not replaced.
  expect(await ask('GET', 'v1/configs')).toMatchObject({
    userConfig: { one: 1, captchaEnable: true, productHideType: 'hard' },
    tarvikbankConfig: { showButtonProduct: expect.arrayContaining(['deposit', 'broker']) },
  })
  expect(await ask('GET', 'v1/users/services')).toMatchObject({ swimming: true, cards: true })
  expect(await ask('GET', 'v1/users')).toMatchObject({ id: '9', actions: { canSwim: true, canAccountTransfer: true } })
  // The card itself says `canFly: false` while the shared product fields say true. The card's own
  // value wins, and the other actions are added around it.
  expect((await ask('GET', 'v1/cards')).list).toMatchObject([
    { actions: { canSwim: true, canFly: false, canAccountTransferFrom: true } },
  ])
  expect((await ask('GET', 'v1/operations')).list).toMatchObject([{ extDocType: 'TransferRu' }])
})

it('does not start on subjects that contradict each other or name nobody', () => {
  // The usual configuration sets `captchaEnable` to true, so a different value for the same key is
  // a contradiction, and the error names the key.
  expect(() => sandboxWith({ configs: { userConfig: { captchaEnable: false } } })).toThrow('captchaEnable')
  // No subject declares a customer with the login ana.
  expect(() => sandboxWith({ demo: { ana: () => {} } })).toThrow('ana')
})

it('opens a public path for its method alone', async () => {
  const { app, bank } = sandboxWith({ publicPaths: ['POST /v1/users'] })
  // The token comes from a session that was just opened, with no sign-in steps taken.
  const headers = { authToken: openSession(bank).token }
  const statusOf = async (method: string, path: string) =>
    (await app.request(`/api/${path}`, { method, headers })).status
  // Any status but 401 will do, since this is about passing the session check and not about what
  // the path answers.
  expect(await statusOf('POST', 'v1/users')).not.toBe(401)
  // Neither another method on the same path nor a longer path that starts with it becomes public.
  expect([await statusOf('GET', 'v1/users'), await statusOf('POST', 'v1/users/info')]).toEqual([401, 401])
})

it('refuses a body that is no record, at every path that reads one', async () => {
  const sandbox = createSandbox()
  // Paths with these endings are left out of the check for a malformed body.
  const withoutBody = /\/(tokens|logout|read|refused|credits\/request)$/
  const routes = sandbox.app.routes.filter(({ method, path }) => /POST|PUT/.test(method) && !withoutBody.test(path))
  // Routes for these records get an id meant to exist, so that the request is not turned away for
  // an unknown record before its body is read. Other routes get 1.
  const ownIds = [
    [/schedules/, '800001'],
    [/operations/, '900000'],
    [/templates/, '700001'],
  ] as const
  // Guards against a filter that matches too little, which would let the loop pass without
  // checking anything.
  expect(routes.length).toBeGreaterThan(25)
  for (const { method, path } of routes) {
    const id = ownIds.find(([pattern]) => pattern.test(path))?.[1] ?? '1'
    // Turns a route pattern into an address. `/api/v1/templates/:id` becomes
    // `v1/templates/700001`, and a parameter limited to a choice of words, such as
    // `:kind{one|two}`, becomes its first word.
    const address = path
      .replace('/api/', '')
      .replace(/:id(\{.*?\})?/, id)
      .replace(/:\w+\{(\w+).*?\}/, '$1')
    const answer = await customerAt(sandbox).send(method, address, null)
    // Skips unknown paths and the pages of the bank's partners.
    if (answer.status === 404 || answer.headers.get('Content-Type')?.startsWith('text/html')) continue
    // The address stands on both sides so that a failed comparison shows which route it was.
    expect([address, await answer.json()]).toEqual([address, { result: false, messages: [expect.any(String)] }])
  }
})
