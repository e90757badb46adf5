/*
 * Follows a phone through the ways to sign in: password, PIN, fingerprint or face, and a code as
 * second phase. The first journey uses a desktop beside it, whose changes must reach the phone at
 * its next sign-in; the second sets up an iPhone and repeats the sign-in by face and by PIN.
 */
import type { Page } from 'playwright-core'
import { test } from 'vitest'
import { codeField, openBank, sendCode, signIn } from './browser'

const bank = openBank()
/** The first journey changes the customer's password, so the second one needs a bank of its own. */
const otherBank = openBank()

const press = (page: Page, name: string) => page.getByRole('button', { name, exact: true }).click()
const see = (page: Page, text: string) => page.getByText(text).first().waitFor()
const seeMain = (page: Page) => page.waitForURL(/#\/main/)

async function typePin(page: Page, pin: string) {
  // A PIN is typed twice when it is set. Waiting for the empty field keeps the second entry from
  // starting while the first is still being taken in.
  await see(page, 'Введено цифр: 0 из 4')
  for (const name of pin) await page.getByRole('button', { name, exact: true }).tap()
}

async function restart(phone: Page) {
  await press(phone, 'Телефон')
  // The wait for the load starts before the press, so that a fast reload is not missed.
  await Promise.all([phone.waitForEvent('load'), press(phone, 'Перезапустить')])
}

test('a finger signs the customer in, until they block the phone and change the password on the desktop', async () => {
  const phone = await bank.open('phone', 'phone.html#/accounts')
  await signIn(phone)
  await typePin(phone, '2580')
  await typePin(phone, '2580')
  await press(phone, 'Готово')
  await press(phone, 'Приложить палец')
  await phone.waitForURL(/#\/accounts/)
  await phone.evaluate(() => location.assign('#/main'))
  await restart(phone)
  await press(phone, 'Приложить палец')
  await seeMain(phone)

  const desktop = await bank.open('desktop', '#/user/accessControl')
  await signIn(desktop)
  await desktop.getByRole('switch').check()
  await press(desktop, 'Подтвердить')
  await codeField(desktop).fill('1234')
  await desktop.keyboard.press('Enter')
  await press(desktop, 'Готово')
  // The phone learns of the block when it next tries to sign in, so it is restarted first.
  await restart(phone)
  await press(phone, 'Приложить палец')
  await see(phone, 'Доступ с мобильных устройств заблокирован')
  await press(phone, 'ОК')

  await desktop.evaluate(() => location.assign('#/user/changePass'))
  await desktop.getByLabel('Новый пароль', { exact: true }).fill('Zima-2027')
  await desktop.getByLabel('Подтверждение нового пароля').fill('Zima-2027')
  await desktop.getByLabel('Текущий пароль').fill('Tarvik2025')
  await press(desktop, 'Далее')
  await see(desktop, 'Неверный текущий пароль')
  // Only the current password is typed again; the two fields for the new one have kept their text.
  await desktop.getByLabel('Текущий пароль').fill('Tarvik2026')
  await press(desktop, 'Далее')
  await sendCode(desktop)
  await see(desktop, 'Пароль успешно изменен')

  // The PIN was set under the old password, so the phone now says that it no longer works, and not
  // that access is blocked.
  await typePin(phone, '2580')
  await see(phone, 'PIN-код больше не действует')
})

test('an iPhone calls its sensor Face ID, asks for the code of the second phase, and for the right to notify', async () => {
  const phone = await otherBank.open('phone', 'phone.html')
  // Such a script runs at the start of every later load, not in the page already open. Hence the
  // reload below, and hence the settings also hold after each restart.
  await phone.addInitScript(() => {
    const value = 'Mozilla/5.0 (iPhone; CPU iPhone OS 17_4 like Mac OS X) AppleWebKit/605.1.15 Mobile/15E148'
    Object.defineProperty(navigator, 'userAgent', { value })
    localStorage.setItem('nativeBridge:sensor', 'face')
    localStorage.setItem('nativeBridge:pushRefused', 'true')
  })
  await phone.reload()
  await signIn(phone)
  await typePin(phone, '2580')
  await typePin(phone, '2580')
  await press(phone, 'Готово')
  await press(phone, 'Приложить палец')
  await seeMain(phone)

  await phone.evaluate(() => location.assign('#/bankServicesListMobile'))
  await phone.getByRole('link', { name: 'Управление Face ID' }).click()
  await phone.getByRole('button', { name: 'Сбросить' }).waitFor()
  await phone.evaluate(() => location.assign('#/user/pushNotifications/manage'))
  await press(phone, 'Подключить')
  // The imitated phone refuses notifications, as set above, so the client has to ask the customer
  // for the right.
  await see(phone, 'Разрешите доступ')
  await press(phone, 'ОК')

  await phone.evaluate(() => location.assign('#/user/TwoPhaseAuthorization'))
  await phone.getByText('Для входа в систему требуется').click()
  await press(phone, 'Изменить')
  await sendCode(phone)
  await see(phone, 'Новые настройки сохранены')
  await press(phone, 'Готово')
  // With the second phase switched on, neither way in is enough alone: after the face, and after a
  // cancelled face and the PIN, a code must still be sent.
  await restart(phone)
  await press(phone, 'Приложить палец')
  await sendCode(phone)
  await seeMain(phone)
  await restart(phone)
  await press(phone, 'Отменить')
  await typePin(phone, '2580')
  await sendCode(phone)
  await seeMain(phone)
})
