/*
 * Checks the assembled bank from outside, through its routes, instead of one subject at a time.
 * The tests compare what two customers can see, what the client's sources name and what the
 * client's registry of shared data asks for. All of them use one bank, opened once for the file,
 * so what a request changes stays for the tests after it.
 */
import { publicEncrypt } from 'node:crypto'
import { readdirSync, readFileSync } from 'node:fs'
import { expect, it } from 'vitest'
import { dataTypeRegistry } from '@/core/data/dataTypeRegistry'
import { openSession } from './bank'
import { createSandbox } from './createSandbox'

const { app, bank } = createSandbox()
/**
 * A path can be registered several times, for instance by middleware, so duplicates are dropped.
 * The prefix `/api/` is cut off here and put back by `visitor`.
 */
const routes = [...new Set(app.routes.map(({ method, path }) => `${method} ${path}`))]
  .map(route => ({ method: route.split(' ')[0] ?? '', path: route.split(' /api/')[1] ?? '' }))
  .filter(({ path }) => path.startsWith('v1/'))

/** Asks as the client does, or as a browser that opens a file. */
function visitor(customerId: string) {
  // A client sends the token in a header; a browser opening a file can't, so there it goes into
  // the address, encrypted with the session's public key.
  const { token, keys } = openSession(bank, customerId)
  const inAddress = encodeURIComponent(publicEncrypt(keys.publicKey, Buffer.from(token)).toString('base64'))
  const body = JSON.stringify({ email: 'x@mail.example', name: 'Имя', hidden: true })
  return async (method: string, path: string, asFile = false) => {
    const answer = asFile
      ? await app.request(`/api/${path}?authToken=${inAddress}`)
      : await app.request(`/api/${path}`, { method, headers: { authToken: token }, ...(method !== 'GET' && { body }) })
    return `${answer.status} ${await answer.text()}`
  }
}

it("answers alike for another customer's record and for a record that doesn't exist", async () => {
  const anna = visitor('1001')
  const pavel = visitor('1002')
  const lists = routes.filter(({ method, path }) => method === 'GET' && !/[:*]|omni/.test(path))
  const idsIn = (text: string) => [...text.matchAll(/"(?:id|docId)":"([\w-]+)"/g)].map(([, id = '']) => id)
  const annasIds = new Set<string>()
  const pavelsIds = new Set<string>()
  for (const { path } of lists) {
    const ids = idsIn(await anna('GET', path))
    // A sample from both ends of each list keeps the number of requests down. The other customer's
    // ids are all collected, because an id that both see is no private record.
    for (const id of [...ids.slice(0, 4), ...ids.slice(-2)]) annasIds.add(id)
    for (const id of idsIn(await pavel('GET', path))) pavelsIds.add(id)
  }
  const ownIds = [...annasIds].filter(id => !pavelsIds.has(id))
  // With no ids the loops below would compare nothing and the test would pass.
  expect(ownIds.length).toBeGreaterThan(40)

  const reached: string[] = []
  for (const { method, path } of routes.filter(({ path }) => /:\w*id\b/i.test(path))) {
    for (const id of ownIds) {
      // The kind follows the first four letters of the id: `depo…` gives `deposits`. Ids that
      // match none go to `cards`.
      const kind = ['accounts', 'cards', 'deposits'].find(name => name.startsWith(id.slice(0, 4))) ?? 'cards'
      const to = (named: string) =>
        path
          .replace(/:\w*id\b(\{.*?\})?/gi, named)
          .replace(/:kind\{.*?\}/, kind)
          .replace(/:\w+/g, '2026-01-01')
      for (const asFile of method === 'GET' ? [false, true] : [false]) {
        // The id is removed from the answer, since a message may repeat it. What remains must be
        // the same for a real id and for that id with `987` added; a difference would tell that
        // the record exists.
        const answerFor = async (named: string) => (await pavel(method, to(named), asFile)).replaceAll(named, '')
        if ((await answerFor(id)) !== (await answerFor(`${id}987`))) reached.push(`${method} ${to(id)}`)
      }
    }
  }
  expect(reached).toEqual([])
})

it('has every path that the client names', () => {
  const files = readdirSync('src', { recursive: true, encoding: 'utf8' }).filter(
    file => /\.tsx?$/.test(file) && !file.includes('.test.'),
  )
  const named = files.flatMap(file =>
    [...readFileSync(`src/${file}`, 'utf8').matchAll(/['`]\/?(v1\/[^'`?]+)/g)].map(([, path = '']) => path),
  )
  // A template's expression becomes `:`, which matches any part: `v1/credits/${id}/schedule` gives
  // `v1`, `credits`, `:`, `schedule`.
  const partsOf = (path: string) => path.replace(/\$\{.*?\}+/g, ':').split('/')
  // The client may name only the beginning of a path here and add the rest elsewhere.
  const isServed = (path: string) =>
    routes.some(route => {
      const served = partsOf(route.path)
      // Only the named parts are compared, so a beginning such as `v1/templates/` is served by a
      // longer path; its empty last part matches anything. A path longer than the served one
      // fails.
      return partsOf(path).every((part, index) => {
        const own = served[index]
        return own !== undefined && (part === own || part === '' || part.includes(':') || own.startsWith(':'))
      })
    })
  expect(named.length).toBeGreaterThan(200)
  expect([...new Set(named)].filter(path => !isServed(path))).toEqual([])
})

it('has all the data that screens share', async () => {
  const anna = visitor('1001')
  const missing: string[] = []
  for (const { url } of Object.values(dataTypeRegistry)) {
    const answer = await anna('GET', url.replace(/^\//, ''))
    // A refusal can come with status 200, so the body is checked too.
    if (!answer.startsWith('200') || answer.includes('"result":false')) missing.push(url)
  }
  expect(missing).toEqual([])
})
