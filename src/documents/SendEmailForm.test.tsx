/*
 * Renders the e-mail form on the app's real store and checks which addresses reach `onSend`.
 * `showForm` seeds the user's data and the configuration, then hands back the field, the spy and a
 * click on the button. The store outlives each form, so both records are written anew on every
 * call.
 */
import { cleanup, render, screen } from '@testing-library/react'
import userEvent from '@testing-library/user-event'
import { Provider } from 'react-redux'
import { beforeAll, expect, test, vi } from 'vitest'
import { dataIds } from '@/core/data/dataIds'
import { updateData } from '@/core/data/fetchData'
import { appStore } from '@/core/store/store'
import { loadAllTexts } from '@/i18n/dictionary'
import { SendEmailForm } from './SendEmailForm'

beforeAll(loadAllTexts)

function showForm(email: string | undefined, restrictFreeEmailChoice = false) {
  // Comes before `render`, because the form takes its initial value from the store.
  updateData(dataIds.USER, { addInfo: { email } })
  updateData(dataIds.CONFIGS, { userConfig: { restrictFreeEmailChoice } })
  const onSend = vi.fn()
  render(
    <Provider store={appStore}>
      <SendEmailForm onSend={onSend} />
    </Provider>,
  )
  const field = screen.getByRole<HTMLInputElement>('textbox', { name: 'Email' })
  return { field, onSend, send: () => userEvent.click(screen.getByRole('button', { name: 'Отправить' })) }
}

test("the customer's own address is sent as the bank holds it, another only when it is one", async () => {
  const { field, onSend, send } = showForm('a***a@mail')
  await send()
  expect(onSend).toHaveBeenLastCalledWith('a***a@mail')

  await userEvent.clear(field)
  await userEvent.type(field, 'anna+bank@mail')
  await send()
  // Still one call, from the first sending: 'anna+bank@mail' differs from the prefilled address
  // and has no domain ending, so validation stops it.
  expect(onSend).toHaveBeenCalledTimes(1)
  expect(screen.getByText('Проверьте значение')).toBeTruthy()
  await userEvent.type(field, '.ru')
  await send()
  expect(onSend).toHaveBeenLastCalledWith('anna+bank@mail.ru')
})

test('where only the office changes addresses, the own one is used or none', async () => {
  const own = showForm('anna@mail.ru', true)
  expect(own.field.disabled).toBe(true)
  await own.send()
  expect(own.onSend).toHaveBeenCalledWith('anna@mail.ru')
  // Without this the next `showForm` would find two 'Email' fields, and `getByRole` throws on more
  // than one match.
  cleanup()

  const none = showForm(undefined, true)
  expect(none.field.placeholder).toBe('Нет данных')
  expect(screen.getByText(/обратитесь в офис/)).toBeTruthy()
  await none.send()
  expect(none.onSend).not.toHaveBeenCalled()
})
