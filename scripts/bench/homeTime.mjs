/*
 * Compares the time until the main page is usable with that of the sign-in page, so that the
 * result is a ratio and depends less on the speed of the machine. Each round starts a new browser,
 * reloads the sign-in page, signs in at full speed and reloads as a signed-in customer. The client
 * is built with `noMinimumTime`, and the medians of the rounds are reported: 900 ms beside 600 ms
 * gives 1.5 times.
 */
import { median, signInAsAnna, timeUntilUsable, withBank, withBuild, withPhone } from '../benchPage.mjs'

export const name = 'The main page until it is usable, without caches, processor slowed four times'
export const target = '1.5 times the sign-in page'

const rounds = 5

/** Removes the minimum time for which a loader is shown, because it says nothing about the client's speed. */
const noMinimumTime = {
  name: 'no-minimum-time',
  enforce: 'pre',
  // The replacement needs the exact source text, so the plugin runs as `pre`, before other plugins
  // rewrite the module. If the constant has changed, the build stops with an error instead of
  // measuring the loader's wait unnoticed. Returning undefined leaves a module as it is.
  transform(code, id) {
    if (!id.endsWith('/loader/appLoader.ts')) return undefined
    const changed = code.replace('const minimumTime = 1800', 'const minimumTime = 0')
    if (changed === code) throw new Error('The loader has another minimum time now')
    return changed
  },
}

async function timeUntil(page, selector, text) {
  // `commit` does not wait for the page to load, so polling starts at once. The time is read from
  // the page's own clock, which starts anew with each reload.
  await page.reload({ waitUntil: 'commit' })
  return timeUntilUsable(page, selector, text)
}

const measureOnce = address =>
  withPhone(async (page, devtools) => {
    await page.goto(address)
    const slowDown = rate => devtools.send('Emulation.setCPUThrottlingRate', { rate })
    await devtools.send('Network.setCacheDisabled', { cacheDisabled: true })
    await slowDown(4)
    const signIn = await timeUntil(page, '[type="submit"]', 'Войти')
    await slowDown(1)
    await signInAsAnna(page)
    await page.locator('.ryx-balance__value').first().waitFor()
    await slowDown(4)
    return { signIn, home: await timeUntil(page, '.ryx-balance__value', '₽') }
  })

export const measure = () =>
  withBuild(
    'index.html',
    outDir =>
      withBank(outDir, async address => {
        const times = []
        for (let round = 0; round < rounds; round += 1) times.push(await measureOnce(address))
        const [signIn, home] = [median(times.map(time => time.signIn)), median(times.map(time => time.home))]
        return `${home.toFixed(0)} ms, ${(home / signIn).toFixed(1)} times the ${signIn.toFixed(0)} ms of the sign-in page`
      }),
    [noMinimumTime],
  )
