import { createSandbox } from '@sandbox/createSandbox'
import type { Manner } from '@sandbox/manner'
import { serveSandbox } from '@sandbox/serveSandbox'
import { type Browser, type BrowserContextOptions, chromium, type Page } from 'playwright-core'
import { afterAll, beforeAll, onTestFinished } from 'vitest'
import { findChromium } from '../scripts/chromium.mjs'

export const widths = {
  phone: { viewport: { width: 390, height: 844 }, hasTouch: true, isMobile: true },
  smallPhone: { viewport: { width: 360, height: 740 }, hasTouch: true, isMobile: true },
  desktop: { viewport: { width: 1280, height: 800 } },
} satisfies Record<string, BrowserContextOptions>

/** Types login and password into the sign-in page as a new device shows it. */
export async function signIn(page: Page, login = 'anna', password = 'Tarvik2026') {
  await page.getByRole('textbox', { name: 'Логин' }).fill(login)
  await page.getByRole('textbox', { name: 'Пароль' }).fill(password)
  await page.getByRole('button', { name: 'Войти' }).click()
}

/** The phone's app offers a PIN after each sign-in by password. */
export async function skipPinSetup(page: Page) {
  await page.getByRole('button', { name: 'Пропустить' }).click()
  await page.getByRole('alertdialog').getByRole('button', { name: 'Пропустить' }).click()
}

/** The phone's app asks this once after a sign-in. The journeys answer no, unless they remove the page's handler. */
export const pushOffer = (page: Page) => page.getByText('Хотите получать SMS-коды подтверждения операций через канал')

/** Starts a browser and a sandbox of its own for the file's journeys; each page is a new device. */
export function openBank(manner?: Manner) {
  let browser: Browser
  let bank: Awaited<ReturnType<typeof serveSandbox>>
  beforeAll(async () => {
    bank = await serveSandbox(0, createSandbox({ manner }))
    browser = await chromium.launch({ executablePath: findChromium() })
  })
  afterAll(async () => {
    await browser?.close()
    await bank?.close()
  })

  return {
    get sandbox() {
      return bank.sandbox
    },
    get url() {
      return bank.url
    },
    async open(width: keyof typeof widths = 'phone', path = '', timezoneId = 'Europe/Moscow'): Promise<Page> {
      const context = await browser.newContext({
        ...widths[width],
        locale: 'ru-RU',
        timezoneId,
        // Without a graphics card, motion takes a quarter of the processor's time.
        reducedMotion: 'reduce',
      })
      context.setDefaultTimeout(60_000)
      const page = await context.newPage()
      const faults: string[] = []
      page.on('pageerror', error => faults.push(String(error)))
      onTestFinished(async ({ task }) => {
        if (task.result?.state === 'fail') {
          await page.screenshot({ path: `test-results/${Date.now()}.png` }).catch(() => {})
          if (faults.length) console.error(`Errors on the page:\n${faults.join('\n')}`)
        }
        await context.close()
      })
      if (path.includes('phone.html')) {
        // Not by a tap: one of the phone's own dialogs may lie over it.
        const refuse = () => page.locator('.ryx-button--popup-cancel').last().dispatchEvent('click')
        await page.addLocatorHandler(pushOffer(page), refuse)
      }
      await page.goto(bank.url + path)
      return page
    },
  }
}

export const dialogOf = (page: Page) => page.getByRole('dialog')

/** Picks the entry of a picker, such as a product, by a part of its name. */
export async function choose(page: Page, field: string, entry: string) {
  await page.getByRole('combobox', { name: field }).click()
  await dialogOf(page).getByRole('option', { name: entry }).click()
  await dialogOf(page).waitFor({ state: 'detached' })
}

/** By its role: the picture of a window that is sliding away has the same label. */
export const codeField = (page: Page) => page.getByRole('textbox', { name: 'Код подтверждения' })

export async function sendCode(page: Page, code = '1234') {
  await codeField(page).fill(code)
  await page.getByRole('button', { name: 'Подтвердить' }).click()
}

/** Signs the document that is shown, and returns the text of its result. */
export async function sign(page: Page): Promise<string> {
  await sendCode(page)
  return dialogOf(page).getByRole('status').innerText()
}

/** Waits until the open window shows all of the texts. */
export async function expectInWindow(page: Page, ...texts: readonly string[]) {
  for (const text of texts) await dialogOf(page).getByText(text, { exact: true }).first().waitFor()
}
