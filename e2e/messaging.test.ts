/*
 * Tests messages that reach the customer: pushes on the phone page, and letters that must be read.
 * The first test is one chain, in which a push is tapped before the sign-in, pushes are then
 * turned on as the channel for codes, and a letter is signed with a code that came that way. The
 * second runs at both widths.
 */
import { expect, test } from 'vitest'
import { codeField, openBank, pushOffer, sendCode, signIn, skipPinSetup } from './browser'

const bank = openBank()

test('a push from the tray waits for the sign-in, and the phone then gets a code by push', async () => {
  const page = await bank.open('phone', 'phone.html')
  // This test answers the push offer itself, so the handler registered for it must not get there
  // first.
  await page.removeLocatorHandler(pushOffer(page))
  const button = (name: string | RegExp) => page.getByRole('button', { name, exact: true }).last()
  await page.getByRole('textbox', { name: 'Логин' }).waitFor()
  await button('Телефон').click()
  await button('Прислать push').click()
  // The box is ticked before a message is chosen, so that the push arrives as one tapped in the
  // tray.
  await page.getByLabel('Нажато в шторке').check()
  await button(/^P\.OM/).click()

  await signIn(page)
  await skipPinSetup(page)
  await pushOffer(page).waitFor()
  await button('Подключить').click()
  await sendCode(page)
  await page.getByText('будут приходить через канал').waitFor()
  await button('ОК').click()
  await page.getByRole('log').getByText('Ответ № 30').waitFor()

  await page.goto(`${bank.url}phone.html#/mails/input`)
  await button('Написать письмо').click()
  await page.getByLabel('Тема письма').fill('Вопрос')
  await page.getByLabel('Текст сообщения').fill('Где ближайший офис?')
  await button('Отправить').click()
  await page.getByText('Код подтверждения операции: 1234').waitFor()
  await button('ОК').click()
  // The test never types this code: the field has to take it over from the push.
  await expect.poll(() => codeField(page).inputValue()).toBe('1234')
  await button('Подтвердить').click()
  await button('Готово').waitFor()
})

test.each(['phone', 'desktop'] as const)(
  'on a %s what must be read is shown on every page until it is read',
  async width => {
    const page = await bank.open(width)
    await signIn(page, 'boris')
    const mustRead = page.getByRole('dialog', { name: 'Внимание' })
    const letter = mustRead.getByRole('button', { name: /Вход с нового устройства|Обновите паспортные данные/ }).first()
    await letter.click()
    await page.getByRole('dialog').getByRole('button', { name: 'Закрыть', exact: true }).click()
    // Closing a letter must bring the reminder back, and changing the address afterwards must not
    // get rid of it.
    await mustRead.waitFor()
    for (const address of ['cards', 'operations']) {
      await page.goto(`${bank.url}#/${address}`)
      await mustRead.waitFor()
    }
  },
)
