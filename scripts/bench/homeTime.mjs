import { withBank, withBuild, withPhone } from '../benchPage.mjs'

export const name = 'The main page until it is usable, without caches, processor slowed four times'
export const target = '1.5 times the sign-in page'

const rounds = 5

/** A loader that has shown stays for a while, which says nothing of the client's speed. */
const noMinimumTime = {
  name: 'no-minimum-time',
  enforce: 'pre',
  transform(code, id) {
    if (!id.endsWith('/loader/appLoader.ts')) return undefined
    const changed = code.replace('const minimumTime = 1800', 'const minimumTime = 0')
    if (changed === code) throw new Error('The loader has another minimum time now')
    return changed
  },
}

/** Milliseconds from the start of a reload until the element is there, shows the text, and nothing lies over it. */
async function timeUntil(page, selector, text) {
  await page.reload({ waitUntil: 'commit' })
  const time = await page.waitForFunction(
    ([wanted, shown]) => {
      const element = document.querySelector(wanted)
      if (!element?.textContent.includes(shown)) return false
      const { x, y, width, height } = element.getBoundingClientRect()
      return element.contains(document.elementFromPoint(x + width / 2, y + height / 2)) && performance.now()
    },
    [selector, text],
    { polling: 'raf' },
  )
  return time.jsonValue()
}

const measureOnce = address =>
  withPhone(async (page, devtools) => {
    await page.goto(address)
    const slowDown = rate => devtools.send('Emulation.setCPUThrottlingRate', { rate })
    await devtools.send('Network.setCacheDisabled', { cacheDisabled: true })
    await slowDown(4)
    const signIn = await timeUntil(page, '[type="submit"]', 'Войти')
    await slowDown(1)
    await page.getByRole('textbox', { name: 'Логин' }).fill('anna')
    await page.getByRole('textbox', { name: 'Пароль' }).fill('Tarvik2026')
    await page.getByRole('button', { name: 'Войти' }).click()
    await page.locator('.ryx-balance__value').first().waitFor()
    await slowDown(4)
    return { signIn, home: await timeUntil(page, '.ryx-balance__value', '₽') }
  })

const middle = times => times.sort((one, other) => one - other)[Math.floor(times.length / 2)]

export const measure = () =>
  withBuild(
    'index.html',
    outDir =>
      withBank(outDir, async address => {
        const times = []
        for (let round = 0; round < rounds; round += 1) times.push(await measureOnce(address))
        const [signIn, home] = [middle(times.map(time => time.signIn)), middle(times.map(time => time.home))]
        return `${home.toFixed(0)} ms, ${(home / signIn).toFixed(1)} times the ${signIn.toFixed(0)} ms of the sign-in page`
      }),
    [noMinimumTime],
  )
