/*
 * Opens payment links in the client as a phone would and collects the answers that go back to the
 * calling app or shop. The list of answers is kept through the whole journey, so a repeated or
 * missing answer shows up in any later comparison.
 */
import { fpsCodes, sbpayLinks } from '@sandbox/fps/demoCodes'
import { expect, test } from 'vitest'
import { choose, dialogOf, openBank, sendCode, signIn, skipPinSetup } from './browser'

const bank = openBank()

test('links of SBPay and of shops, the first before the sign-in: each is answered once', async () => {
  const page = await bank.open('phone', 'phone.html')
  const button = (name: string | RegExp) => page.getByRole('button', { name }).last()
  const openLink = (link: string) => page.evaluate(address => globalThis.openedByAddress?.(address), link)
  const answers: (string | null)[] = []
  // Takes the place of window.open: the address is not opened, only its result or, failing that,
  // its shop is noted.
  await page.exposeFunction('open', (address: string) => {
    const query = new URL(address, page.url()).searchParams
    answers.push(query.get('result') ?? query.get('shop'))
  })

  // The client must have started before a link is handed over: while openedByAddress is not set,
  // the optional call does nothing and the link would be lost without an error.
  await button('Войти').waitFor()
  await openLink(sbpayLinks()['СБПэй: подключить счет'])
  await signIn(page)
  await skipPinSetup(page)
  await choose(page, 'Источник списания', '6605')
  await page.getByRole('checkbox', { name: /Включить переводы СБП/ }).click()
  await page.getByRole('alertdialog').getByRole('button').last().click()
  for (const name of [/Условия оплаты/, /Согласие на передачу/]) await page.getByRole('checkbox', { name }).click()
  // Two taps, yet the list may hold a single success.
  await button('Подключиться к СБПэй').dblclick()
  await page.waitForURL(/main/)

  await openLink(sbpayLinks()['СБПэй: подключить счет'])
  // By now the phone may have asked for codes by push. Its dialog would take the key.
  await button('Подключиться к СБПэй').hover()
  // The phone's back button gives the connection up, which the caller must hear as a failure.
  await page.evaluate(() => document.dispatchEvent(new Event('backbutton')))
  await expect.poll(() => answers).toEqual(['success', 'failed'])

  await openLink(fpsCodes['Новая подписка: бассейн'])
  await choose(page, 'Источник списания', '6605')
  await button('Оформить подписку').click()
  await sendCode(page)
  await button('Вернуться в магазин').click()
  await page.waitForURL(/main/)

  // The same link again: the subscription exists by now, so its account can be changed but no new
  // one is made. The shop gets no further answer, and the list stays at three.
  await openLink(fpsCodes['Новая подписка: бассейн'])
  await button('Изменить счет').click()
  await dialogOf(page).getByText('Абонемент на месяц').waitFor()
  expect(await button('Отключить подписку').count()).toBe(0)
  expect(answers).toEqual(['success', 'failed', 'Бассейн «Волна»'])
})
