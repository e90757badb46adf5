/*
 * Signs in with a session key and then makes the same payment twice from one form, first refusing
 * and then confirming on the 3-D Secure page. The sandbox's list of documents shows whether money
 * was really moved.
 */
import { expect, test } from 'vitest'
import { codeField, dialogOf, openBank, signIn } from './browser'

const bank = openBank()

test('Ольга signs in with a session key, and pays only once the 3-D Secure page is passed', async () => {
  const page = await bank.open('phone', '#/paymentMyself?from=account-2605&to=card-2417&amount=3333')
  const next = () => page.getByRole('button', { name: 'Далее' }).last().click()
  // The outside page sits in a frame, so its button has to be looked for there.
  const answerPage = async (name: string) => {
    await page.getByText('Комиссия не взимается').waitFor()
    await next()
    await page.frameLocator('iframe').getByRole('button', { name }).click()
  }
  await signIn(page, 'olga')
  await page.getByRole('radio', { name: 'Сеансовый ключ' }).check()
  await next()
  await codeField(page).fill('100001')
  await next()

  await answerPage('Отказаться')
  // The two spellings of the button are in Latin and in Cyrillic letters.
  await page.getByRole('alertdialog').getByRole('button', { name: /OK|ОК/ }).click()
  await dialogOf(page).waitFor({ state: 'detached' })
  expect(bank.sandbox.bank.documents.list).toEqual([])

  await answerPage('Подтвердить операцию')
  await dialogOf(page).getByText('Операция успешна').waitFor()
  expect(bank.sandbox.bank.documents.list).toHaveLength(1)
})
