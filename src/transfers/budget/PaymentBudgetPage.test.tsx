/*
 * Renders the budget payment page in the sandbox and checks what the screen shows: which digits
 * the payer's status field accepts, and whether the kind of payment can be chosen.
 */
import { renderPage } from '@test/renderPage'
import { signInAtSandbox } from '@test/signedIn'
import { taxAddress } from '@test/taxAddress'
import { act, fireEvent, screen } from '@testing-library/react'
import { expect, test } from 'vitest'
import { loadAllTexts } from '@/i18n/dictionary'
import { stepsActions } from '@/ui/steps/stepsSlice'
import { PaymentBudgetPage } from './PaymentBudgetPage'

test('the status of a payer takes only what the bank allows, digit by digit', async () => {
  await loadAllTexts()
  await signInAtSandbox()
  renderPage(<PaymentBudgetPage />, `/paymentBudget${taxAddress}`)
  await screen.findByText('Сохранить как шаблон')
  act(() => stepsActions.setStep('selectData2'))
  const field = await screen.findByRole<HTMLInputElement>('textbox', { name: /\(101\)/ })
  // Each change starts from what the field held before: "29" and "99" are refused, so the "2"
  // typed earlier stays.
  const read = ['', '2', '24', '2', '29', '99'].map(value => {
    fireEvent.change(field, { target: { value } })
    return field.value
  })
  expect(read).toEqual(['', '2', '24', '2', '2', '2'])
})

test.each([
  ['a typed payment', taxAddress, 1],
  ['a tax that came filled in', '?fnsId=5002', 0],
])('the kind of %s', async (_, search, choices) => {
  await loadAllTexts()
  await signInAtSandbox()
  renderPage(<PaymentBudgetPage />, `/paymentBudget${search}`)
  await screen.findByRole('combobox', { name: /Источник списания/ })
  // queryAllByRole returns an empty list instead of throwing, so an expected count of 0 can be
  // checked.
  expect(screen.queryAllByRole('combobox', { name: /Тип платежа/ })).toHaveLength(choices)
})
