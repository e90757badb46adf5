/*
 * Opens the built pages one after another inside a running client and gathers what the inspector
 * finds wrong with them. Four walks cover the demo customer, two at each width, and two more cover
 * a newcomer on a small phone. `walk` returns the addresses that opened and the findings, and the
 * tests judge these together at the end, so one bad page doesn't hide the others. A last test
 * plants faults to prove that the inspector notices them.
 */
import { expect, test } from 'vitest'
import { openBank, sendCode, signIn, widths } from './browser'
import { type BuiltPage, builtPages } from './builtPages'
import { inspect } from './pageInspector'

// For a few pages only: PAGES=paymentMyself,templates npx vitest run --project journeys everyPage

/** Pages that the demo customer can't open in a browser, and why. Every other one has to open at some width. */
const outOfReach: Readonly<Record<string, string>> = {
  '/fatca': 'only for somebody who is no client yet',
  '/l': 'only leads on to the page of a link',
  '/fpsPay': 'only on a phone',
  '/fpsSubscribe': 'only with the code of a subscription',
  '/chat': 'only on a phone',
  '/user/pin/manage': 'only on a phone',
  '/user/pin/change': 'only on a phone',
  '/user/biometric/manage': 'only on a phone',
  '/user/pushNotifications/manage': 'only on a phone',
  '/user/keyvane/manage': 'only on a phone',
  '/user/keyvane/activate': 'only on a phone',
  '/user/keyvane/calculateSign': 'only on a phone',
  '/user/keyvane/changePin': 'only on a phone',
  '/user/keyvane/help': 'only on a phone',
}

const wanted = process.env.PAGES?.split(',') ?? ['']
const pages = (await builtPages()).filter(
  ({ address }) => !(address in outOfReach) && wanted.some(part => address.includes(part)),
)

// Each visitor has a bank of their own. With a shared one the client would offer to go on at another's page.
const visitorsAt = (width: 'smallPhone' | 'desktop', isNew: boolean) =>
  [0, 1].map(half => ({
    width,
    isNew,
    bank: openBank(isNew ? 'terse' : undefined),
    pages: pages.filter((_, index) => index % 2 === half),
  }))
const visitors = [...visitorsAt('smallPhone', false), ...visitorsAt('desktop', false)]
const newcomers = visitorsAt('smallPhone', true)

const failure = /ошибк|не удалось|не получилось|недоступ/i

/** Signs in once, and opens a half of all pages from inside the client. */
async function walk({ width, isNew, bank, pages }: (typeof visitors)[number]) {
  const page = await bank.open(width)
  // Without animations a page comes to rest sooner.
  await page.emulateMedia({ reducedMotion: 'reduce' })
  const inspector = await inspect(page)
  const opened: string[] = []
  const findings: string[] = []

  async function visit({ address }: BuiltPage, visitor: string) {
    // Changing the hash keeps the client running, so the session lasts from page to page.
    await page.evaluate(hash => location.assign(hash), `#${address}`)
    await inspector.rest()
    // A page that is closed to this visitor or at this width redirects to another one.
    if (decodeURI(new URL(page.url()).hash).split('?')[0] !== `#${address}`) return
    // Counted only now that the address has proved to be the one asked for. The comparison above
    // decodes the hash and cuts off its query first.
    opened.push(address)
    const place = `${address} (${widths[width].viewport.width} px, ${visitor})`
    findings.push(...(await inspector.findings()).map(finding => `${place} ${finding}`))
    // Words of failure are looked for only with a newcomer, whose empty lists must not read like
    // errors. The page about a lost connection speaks of one by its nature.
    if (!isNew || address === '/noconnection') return
    const told = (await page.locator('body').innerText()).split('\n').find(line => failure.test(line))
    if (told) findings.push(`${place} reads of a failure: ${told}`)
  }

  await page.getByRole('button', { name: 'Войти' }).waitFor()
  await inspector.rest()
  // Public pages are visited twice, since the loop after the sign-in takes all pages again.
  for (const one of pages) if (one.isPublic) await visit(one, 'signed out')
  // The last public page may have no form to sign in with.
  await page.evaluate(() => location.assign('#/'))
  await signIn(page, isNew ? 'pavel' : 'anna')
  if (isNew) await sendCode(page)
  await page.getByRole('heading', { name: 'Главная' }).waitFor()
  for (const one of pages) await visit(one, 'signed in')
  return { opened, findings }
}

// The time grows with the number of pages: 30 of them allow 420 seconds.
test('every built page opens whole, at 360 and 1280 px', { timeout: 120_000 + pages.length * 10_000 }, async () => {
  const walks = await Promise.all(visitors.map(walk))
  // One width is enough, as some pages redirect at the other.
  const unopened = pages.filter(({ address }) => !walks.some(({ opened }) => opened.includes(address)))
  // A PAGES filter that fits nothing would otherwise pass without opening a page.
  expect(pages).not.toEqual([])
  expect([
    ...unopened.map(({ address }) => `${address} opens at no width: give the demo customer what its gate asks for`),
    ...walks.flatMap(({ findings }) => findings),
  ]).toEqual([])
})

test('who has nothing yet reads so on every page, however curt the bank is', {
  timeout: 120_000 + pages.length * 10_000,
}, async () => {
  const walks = await Promise.all(newcomers.map(walk))
  expect(walks.flatMap(({ findings }) => findings)).toEqual([])
})

/**
 * The planted faults get a bank of their own, apart from the walks.
 */
const faultyBank = openBank()

test('each kind of fault is found', async () => {
  const page = await faultyBank.open('smallPhone')
  await page.getByRole('button', { name: 'Войти' }).waitFor()
  const inspector = await inspect(page)
  await page.evaluate(() => {
    // One paragraph carries three faults: it is wider than the 360 px screen, shows a raw text key
    // and holds a field without a label.
    document.querySelector('main')?.insertAdjacentHTML('beforeend', '<p style="width: 400px">login/enter <input></p>')
    // An address that the bank doesn't know gives the unknown request, and reading its answer as
    // JSON fails with nobody to catch it, which gives the script error.
    void fetch('/nowhere').then(answer => answer.json())
  })
  await inspector.rest()
  const kinds = (await inspector.findings()).map(finding => finding.split(':')[0])
  // Sets leave order and repeats aside, but a missing kind fails the test and so does an extra
  // one.
  expect(new Set(kinds)).toEqual(
    new Set(['script error', 'text key', 'unknown request', 'sideways scrolling', 'accessibility']),
  )
})
