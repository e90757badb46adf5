/*
 * Measures a first visit over a slow line: the time until the sign-in page is usable, and the time
 * from the tap on its button until the balances are shown. Each round starts a new browser, so
 * nothing is cached from the round before. The line is slowed before the page opens, and the
 * medians of the rounds are reported.
 */
import { median, signInAsAnna, timeUntilUsable, withBank, withBuild, withPhone } from '../benchPage.mjs'

export const name = 'A first visit on a line of 150 ms and 1.6 Mbit/s'
export const target = '2.8 s and 2.0 s'

const rounds = 3
/**
 * The browser expects bytes, so 1.6 Mbit/s becomes 200,000 bytes per second; the latency is in
 * milliseconds.
 */
const bytesPerSecond = 1_600_000 / 8
const line = { offline: false, latency: 150, downloadThroughput: bytesPerSecond, uploadThroughput: bytesPerSecond }

/** Types without a pause, so that nothing is fetched while the customer types. */
const measureOnce = address =>
  withPhone(async (page, devtools) => {
    await devtools.send('Network.enable')
    await devtools.send('Network.emulateNetworkConditions', line)
    await page.goto(address, { waitUntil: 'commit' })
    const signIn = await timeUntilUsable(page, '[type="submit"]', 'Войти')
    // Listening in the capture phase on the window sets the mark before the form's own handlers
    // run, so their work counts as well.
    await page.evaluate(() => addEventListener('submit', () => performance.mark('tap'), true))
    await signInAsAnna(page)
    const shown = await timeUntilUsable(page, '.ryx-balance__value', '₽')
    // Both times are on the clock of one page, so signing in must not load a new document.
    // Balances shown at 6500 ms after a tap at 4500 ms give 2000 ms.
    return { signIn, balances: shown - (await page.evaluate(() => performance.getEntriesByName('tap')[0].startTime)) }
  })

const inSeconds = times => `${(median(times) / 1000).toFixed(1)} s`

export const measure = () =>
  withBuild('index.html', outDir =>
    withBank(outDir, async address => {
      const times = []
      for (let round = 0; round < rounds; round += 1) times.push(await measureOnce(address))
      const [signIn, balances] = [times.map(time => time.signIn), times.map(time => time.balances)].map(inSeconds)
      return `the sign-in page usable after ${signIn}, the balances ${balances} after the tap`
    }),
  )
