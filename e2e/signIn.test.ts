/*
 * Plays customers who sign in to the sandbox bank through a browser, and checks what the page asks
 * of them, what it remembers and how it copes with refusals. The tests share one bank, and each
 * opens its own device there. Most of them go through the sign-in helper and then wait for the
 * main page as proof of success. Where a test needs a state that no customer could bring about, it
 * reaches past the page: into the sandbox's data, the page's clock, its network or its events.
 */
import type { Page } from 'playwright-core'
import { expect, test } from 'vitest'
import { codeField, openBank, sendCode, signIn } from './browser'
import { inspect } from './pageInspector'

const bank = openBank()

const seeMain = (page: Page) => page.getByRole('heading', { name: 'Главная' }).first().waitFor()
const submit = (page: Page) => page.getByRole('button', { name: 'Войти' }).click()
const fieldOf = (page: Page, name: string) => page.getByRole('textbox', { name })

/**
 * The button in the list and the one that confirms have the same name, so the second click is
 * confined to the dialog. The wait at the end lets callers use the sign-in form straight away.
 */
async function signOut(page: Page) {
  await page.goto(`${bank.url}#/bankServicesListMobile`)
  await page.getByRole('button', { name: 'Выйти' }).first().click()
  await page.getByRole('alertdialog').getByRole('button', { name: 'Выйти' }).click()
  await page.getByRole('button', { name: 'Войти' }).waitFor()
}

/** Reads what an alert says and closes it. */
async function readAlert(page: Page) {
  const alert = page.getByRole('alertdialog')
  // The words have to be taken before the click, which closes the alert they stand in.
  const words = await alert.innerText()
  await alert.getByRole('button', { name: 'ОК', exact: true }).click()
  return words
}

test('the phone knows its customer again, until somebody else takes it', async () => {
  const page = await bank.open('phone')
  await signIn(page)
  await seeMain(page)
  await page.reload()
  await seeMain(page)

  await signOut(page)
  await page.getByText('Привет, Анна!').waitFor()
  // count() doesn't wait for anything, so the greeting is awaited first. A known customer is asked
  // for the password alone.
  expect(await fieldOf(page, 'Логин').count()).toBe(0)
  await fieldOf(page, 'Пароль').fill('Tarvik2026')
  await submit(page)
  await seeMain(page)

  await signOut(page)
  await page.getByRole('button', { name: 'Я не Анна' }).click()
  expect(await fieldOf(page, 'Логин').inputValue()).toBe('')
  await signIn(page, 'pavel')
  await sendCode(page)
  await seeMain(page)
  // Both storages are searched as one text for traces of the first customer. The pattern takes up
  // to 40 characters before a trace along, so that a failure shows the entry it was found in.
  const kept = await page.evaluate(() => JSON.stringify([localStorage, sessionStorage]))
  expect(kept.match(/.{0,40}(anna|Анна|userId:1001)/)?.[0]).toBeUndefined()
})

test('a code can be missed, run out and be sent anew', async () => {
  const page = await bank.open('desktop')
  // The clock is taken over before the sign-in, so that the countdowns of the code step can be
  // pushed forward later.
  await page.clock.install()
  await signIn(page, 'pavel')
  const code = codeField(page)
  const sendNewCode = page.getByRole('button', { name: /^Отправить новый/ })
  for (const wrong of ['1111', '2222', '3333']) {
    await sendCode(page, wrong)
    await page.getByText('Неверный код').waitFor()
  }
  // After the third miss a new code is asked for without pushing the clock. The second code is
  // then left to run out: two minutes and one second pass at once.
  await sendNewCode.click()
  await code.waitFor()
  await page.clock.fastForward('02:01')
  await sendNewCode.click()
  await sendCode(page)
  await seeMain(page)
})

test('after wrong passwords comes a picture code, in the end a lock', async () => {
  const page = await bank.open('phone')
  await signIn(page, 'vera', 'guess')
  const note = page.locator('#LoginBlockForm', { hasText: 'Неверный логин или пароль' })
  await note.waitFor()
  // The keys go to whatever has the focus, so typing may start only when the password field has it
  // again. By the end of the typing the note about the first try has to be gone.
  await page.locator('[name=password]:focus').waitFor()
  await page.keyboard.type('guess again')
  expect(await note.count()).toBe(0)
  await page.keyboard.press('Enter')

  const picture = page.getByRole('img', { name: 'CAPTCHA' })
  await picture.waitFor()
  await fieldOf(page, 'Введите код').fill('no')
  await submit(page)
  await page.getByText('Неверный код с изображения').waitFor()
  await page.locator('[name=captchaCode]:focus').waitFor()
  expect(await fieldOf(page, 'Введите код').inputValue()).toBe('')
  // The passwords "guess" and "guess again" were tries 1 and 2, and the refused picture code
  // didn't count as one. Each round needs the picture's latest code from the sandbox. Tries 3 and
  // 4 hand the focus back to the password; the fifth brings the alert instead.
  for (let attempt = 3; attempt <= 5; attempt += 1) {
    await fieldOf(page, 'Введите код').fill(bank.sandbox.bank.captchas.latestCode)
    await submit(page)
    if (attempt < 5) await page.locator('[name=password]:focus').waitFor()
  }
  expect(await readAlert(page)).toContain('Вход заблокирован на 15 минут')
})

test('a connection that is lost in the middle is reported, and the next try works', async () => {
  const page = await bank.open('phone')
  // Only the first request is cut off. The second try presses the button again without filling in
  // anything, so the form must have kept its values.
  await page.route('**/api/v1/auth/login', route => route.abort(), { times: 1 })
  await signIn(page)
  expect(await readAlert(page)).toContain('Произошла ошибка соединения')
  await submit(page)
  await seeMain(page)
})

test('a second tab goes on in the session of the first, and ends with it', async () => {
  const page = await bank.open('desktop')
  await signIn(page)
  await seeMain(page)
  // A new tab waits half a second for the session: the first one must be free to answer.
  await (await inspect(page)).rest()
  const tab = await page.context().newPage()
  // The tab shares the browser context of the first page and never signs in itself, so only the
  // first one's session can bring it to the main page.
  await tab.goto(bank.url)
  await seeMain(tab)
  await signOut(page)
  await tab.keyboard.press('Tab')
  expect(await readAlert(tab)).toContain('Вы вышли')
  await fieldOf(tab, 'Пароль').waitFor()
})

test('a page that the browser has kept shows no accounts after a sign-out', async () => {
  const kept = await bank.open('desktop')
  // Plays the events by which a browser tells a page that it is put aside and brought back;
  // "persisted" marks it as kept in memory. The function runs inside the page, so the event's name
  // has to be handed over as an argument.
  const tell = (event: string) =>
    kept.evaluate(type => void dispatchEvent(new PageTransitionEvent(type, { persisted: true })), event)
  // The journeys' browser keeps no pages. So this one hears of no other tab, and a second tab plays what comes after it.
  await kept.addInitScript(() => addEventListener('storage', event => event.stopImmediatePropagation()))
  // An init script takes effect from the next load on. It then runs before the page's own scripts,
  // so its listener comes first and can stop the event for the later ones.
  await kept.reload()
  await signIn(kept)
  await seeMain(kept)
  await tell('pagehide')
  const page = await kept.context().newPage()
  await page.goto(bank.url)
  await fieldOf(page, 'Пароль').waitFor()
  await tell('pageshow')

  await tell('pagehide')
  await signIn(page)
  await seeMain(page)
  await signOut(page)
  // The kept page still shows the main page, as it has heard nothing of the sign-out. It has to
  // find out when it is brought back.
  await seeMain(kept)
  await tell('pageshow')
  await fieldOf(kept, 'Пароль').waitFor()
})

test('a customer who has to choose a new login and password signs in with them', async () => {
  const { customers } = bank.sandbox.bank
  const pavel = customers.find(({ login }) => login === 'pavel')
  // The sandbox's own record is changed, so this has to happen before the sign-in that reads it.
  if (pavel) pavel.signInSteps = ['login', 'password']
  const page = await bank.open('desktop')
  await signIn(page, 'pavel')
  // Fills any number of fields, given as pairs of name and value, and presses the button once. The
  // new password and its repetition therefore go off together.
  const typeNext = async (...fields: readonly (readonly [string, string])[]) => {
    for (const [name, value] of fields) await fieldOf(page, name).fill(value)
    await page.getByRole('button', { name: 'Далее' }).click()
  }
  await typeNext(['Введите новый логин', 'anna'])
  await page.getByText('Этот логин занят').waitFor()
  // The refused login leaves the customer at the same step, so the same field is filled again.
  await typeNext(['Введите новый логин', 'pavel.new'])
  await typeNext(['Введите новый пароль', 'Tarvik2027'], ['Повторите новый пароль', 'Tarvik2027'])
  await seeMain(page)
})
