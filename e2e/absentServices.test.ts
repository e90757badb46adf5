/*
 * Takes two services and two insurance addresses away from the sandbox, then walks the main page,
 * the search, the taxes and the invoices. On each it first waits for something that does appear
 * and only then counts what must be gone, because a count taken on a page still loading would be
 * zero anyway.
 */
import { expect, test } from 'vitest'
import { openBank, signIn } from './browser'

const bank = openBank('terse')

test('what the bank does not have is neither waited for nor offered', async () => {
  const { userServices, configs } = bank.sandbox.bank
  delete userServices.paymentService
  delete userServices.AccountPaymentInfoDesc
  // The rest pattern leaves the two addresses out and keeps the other settings, which go back in
  // as a new object.
  const { kaskoUrl, osagoUrl, ...others } = configs.tarvikbankConfig ?? {}
  Object.assign(configs, { tarvikbankConfig: others })
  const page = await bank.open('phone')
  const count = (name: string | RegExp) => page.getByText(name).count()
  await signIn(page)
  await page.getByText(/^265.576/).waitFor()
  await page.getByText('истекает через').first().waitFor()
  expect(await count(/Оформить полис/)).toBe(0)

  await page.getByRole('button', { name: 'Поиск' }).click()
  await page.getByRole('searchbox').fill('реквизиты')
  await page
    .getByText(/по реквизитам/i)
    .first()
    .waitFor()
  expect(await count(/^Реквизиты: /)).toBe(0)

  await page.goto(`${bank.url}#/taxes`)
  await page.getByText('Удалить').first().waitFor()
  expect(await count('Перейти в личный кабинет ФНС')).toBe(0)

  await page.goto(`${bank.url}#/invoices`)
  await page.getByText('Подписка на три месяца').click()
  await page.getByText('Отказаться от оплаты').waitFor()
  expect(await page.getByRole('button', { name: 'Оплатить' }).count()).toBe(0)
})
