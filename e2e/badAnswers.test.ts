/*
 * Opens pages while one of their requests gets a bad answer, and gathers what is wrong with the
 * text they show. The cases and their answers are multiplied into one queue, which four signed-in
 * pages empty side by side. For a replaced answer a page must show a failure text; for a broken
 * record it must still show the text of a later one. Faults are collected instead of thrown, so
 * one run reports them all at the end.
 */
import type { Page, Route } from 'playwright-core'
import { expect, test } from 'vitest'
import { openBank, signIn } from './browser'

// One path with every answer: PATHS=v1/taxes ANSWERS=all npx vitest run --project journeys badAnswers

interface Case {
  /**
   * The address after "#/"; the path below is the one after "/api/".
   */
  readonly page: string
  readonly path: string
  /** A text of the second record or a later one. It stays when the first record is broken. */
  readonly shown?: string
}

const cases: readonly Case[] = [
  { page: 'main', path: 'v1/accounts' },
  { page: 'main', path: 'v1/cards' },
  { page: 'main', path: 'v1/deposits' },
  { page: 'cards', path: 'v1/cards', shown: '0921' },
  { page: 'accounts', path: 'v1/accounts', shown: '8402' },
  { page: 'deposits', path: 'v1/deposits', shown: 'Управляемый' },
  { page: 'credits', path: 'v1/credits', shown: 'Ипотечный' },
  { page: 'brokerageAccounts', path: 'v1/broker/accounts' },
  { page: 'operations', path: 'v1/operations' },
  { page: 'serviceHistory', path: 'v1/serviceOperations' },
  { page: 'templates/services', path: 'v1/templates', shown: 'В копилку' },
  { page: 'paymentMyself', path: 'v1/cards' },
  { page: 'accountRequest', path: 'v1/accounts/types' },
  { page: 'depositRequest', path: 'v1/deposits/groups', shown: 'Выберите тип вклада' },
  { page: 'exchangeRates', path: 'v1/currencies/rates/exchange', shown: 'EUR' },
  { page: 'mails/input', path: 'v1/mails/input' },
  { page: 'mails/output', path: 'v1/mails/output' },
  { page: 'news', path: 'v1/news' },
  { page: 'user/activity', path: 'v1/users/actions' },
  { page: 'limits', path: 'v1/limits/info' },
  { page: 'hiddenProducts', path: 'v1/accounts' },
  { page: 'autoPayments', path: 'v1/operations/autoPayment' },
  { page: 'taxes', path: 'v1/taxes', shown: 'Пени' },
  { page: 'charges/fsg', path: 'v1/fsg/requisites' },
  { page: 'inquiries', path: 'v1/inquiryTypes' },
  { page: 'invoices', path: 'v1/invoices', shown: 'Датчик протечки' },
  { page: 'charges/fines/link', path: 'v1/eggCharges/requisites/PENALTY' },
  { page: 'charges/housing', path: 'v1/uCharges/requisites' },
  { page: 'service/4101', path: 'v1/services/4101' },
  { page: 'insurance', path: 'v1/insurance/products' },
  { page: 'contacts', path: 'v1/branch/contacts' },
  { page: 'user', path: 'v1/users/info' },
]

const answers = [
  ['a refusal', { json: { result: false, messages: ['Сервис временно недоступен'] } }],
  ['messages in place of data', { json: { messages: ['Сервис временно недоступен'] } }],
  ['a 500', { status: 500, json: { result: false } }],
  ['an HTML page', { contentType: 'text/html', body: '<html>Войдите в сеть</html>' }],
  ['an empty list', { json: [] }],
] as const

/** Each path gets two answers that differ from those of its neighbours, or all with ANSWERS=all. */
const answersOf = (index: number) =>
  answers.filter((_, kind) => process.env.ANSWERS === 'all' || [index % 5, (index + 1) % 5].includes(kind))

/**
 * One of these must appear when the whole answer is replaced, since the customer has to learn that
 * something failed.
 */
const failure = /Не удалось|Ошибка|недоступ|Обновить|Повторить/
/**
 * A page must not claim that there is nothing when the answer was merely unusable, nor let a
 * missing value through into its text.
 */
const falseNone = /отсутству|Вы можете заказать|у вас (пока )?нет|не найден|Нет доступных|Нет сообщений|undefined|NaN/i
const longestWait = 60_000
/**
 * The fifth request to the same path within one opening counts as a fault, which catches pages
 * that go on asking after a bad answer.
 */
const mostRequests = 4

/**
 * Without PATHS the only part is an empty string, which each path includes, so all cases run. A
 * part matches anywhere: v1/accounts also picks v1/accounts/types.
 */
const wanted = process.env.PATHS?.split(',') ?? ['']
const chosen = cases.filter(({ path }) => wanted.some(part => path.includes(part)))

/** The first record loses its name, and has words for its numbers. */
async function breakRecord(route: Route) {
  // Without the tag of the last answer the bank sends a whole one.
  const response = await route.fetch({ headers: { ...route.request().headers(), 'if-none-match': '' } })
  const body = await response.json()
  // An answer without a list is sent on with a list of one empty record.
  const [first, ...others] = Array.isArray(body.list) ? body.list : []
  const broken = Object.entries(first ?? {}).flatMap(([field, value]) => {
    if (field === 'name') return []
    // Only the beginning has to be a number: "265576.10" and "2026-01-15" both become the word,
    // while "RUB" stays. The id is spared, so the record can still be told apart from the others.
    return [[field, field !== 'id' && Number.isFinite(Number.parseFloat(String(value))) ? 'слово' : value]]
  })
  // Status and headers stay those of the real answer; only the body is replaced.
  await route.fulfill({ response, json: { ...body, list: [Object.fromEntries(broken), ...others] } })
}

const bank = openBank()

/** Opens the page anew with another answer to one of its requests, and returns what is wrong with what it shows. */
async function open(page: Page, { page: name, path }: Case, answer: (route: Route) => Promise<void>, expected: RegExp) {
  let asked = 0
  // The query is ignored but the path must match whole, so v1/accounts leaves v1/accounts/types
  // alone.
  const isMeant = ({ pathname }: URL) => pathname === `/api/${path}` || pathname === `/api/${path}/search`
  await page.route(isMeant, route => {
    asked += 1
    return answer(route)
  })
  await page.evaluate(address => location.assign(address), `#/${name}`)
  // Assigning a hash loads no document, so the reload is what makes the requests go out again
  // under the route. It waits for the commit only, as the wait for the text has its own limit.
  await page.reload({ waitUntil: 'commit' })
  // Running out of time becomes false and not an error, so the text can still be read and the
  // other faults reported.
  const isShown = await page
    .locator('#application')
    .getByText(expected)
    .first()
    .waitFor({ timeout: longestWait })
    .then(
      () => true,
      () => false,
    )
  const text = (await page.locator('#application').innerText()).replace(/\s+/g, ' ')
  // The next opening uses the same page, so this answer must not reach it; errors of handlers
  // still running are ignored.
  await page.unrouteAll({ behavior: 'ignoreErrors' })
  const none = falseNone.exec(text)?.[0]
  return [
    ...(isShown ? [] : [`never shows ${expected}: ${text.slice(0, 200)}`]),
    ...(none ? [`says "${none}"`] : []),
    ...(text.includes('Упс') ? ['is lost whole'] : []),
    ...(asked > mostRequests ? [`asks ${asked} times`] : []),
  ]
}

test('no answer of the bank leaves a page blank, waiting or wrong', { timeout: 600_000 }, async () => {
  // The index counts the chosen cases, so PATHS can change which answers a case gets. Index 1 gets
  // answers 1 and 2, index 4 wraps round to 4 and 0. Without PATHS and ANSWERS, 32 cases with two
  // answers each and 9 broken records make 73 openings.
  const openings = chosen.flatMap((one, index) => [
    ...answersOf(index).map(([kind, answer]) => ({
      ...one,
      kind,
      expected: failure,
      answer: (route: Route) => route.fulfill(answer),
    })),
    ...(one.shown ? [{ ...one, kind: 'a broken record', expected: new RegExp(one.shown), answer: breakRecord }] : []),
  ])
  const findings: string[] = []
  async function walk() {
    const page = await bank.open('phone')
    // On a busy machine a reload may take longer than a session outlives its last page.
    await page.addInitScript(() => localStorage.removeItem('session'))
    await signIn(page)
    await page.getByRole('heading', { name: 'Главная' }).waitFor()
    // Taking the next opening involves no await, so no two walkers can get the same one; each
    // stops when the queue is empty.
    for (let one = openings.shift(); one; one = openings.shift()) {
      const faults = await open(page, one, one.answer, one.expected)
      findings.push(...faults.map(fault => `${one.page} ${fault} (${one.path}: ${one.kind})`))
    }
  }
  await Promise.all([walk(), walk(), walk(), walk()])
  // Comparing with an empty list prints all the findings when the test fails.
  expect(findings).toEqual([])
})
