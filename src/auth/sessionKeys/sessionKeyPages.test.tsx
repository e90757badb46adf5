/*
 * Runs both session key pages against a sandbox bank and checks what the customer sees. The first
 * test covers the outcomes of a binding: the message, the card shown afterwards and the number
 * left in the field. The second checks that a result with keys on the screen goes away only after
 * a confirmation. The popup view is rendered beside each page, since the messages and questions
 * appear there.
 */
import type { Sandbox } from '@sandbox/createSandbox'
import { renderPage } from '@test/renderPage'
import { signInAtSandbox } from '@test/signedIn'
import { fireEvent, screen } from '@testing-library/react'
import type { ReactNode } from 'react'
import { beforeAll, beforeEach, expect, test, vi } from 'vitest'
import { confirmSteps } from '@/confirmation/flow/confirmSteps'
import { getState } from '@/core/store/store'
import { formActions } from '@/forms/state/formSlice'
import { loadAllTexts } from '@/i18n/dictionary'
import { PopupView } from '@/ui/modal/PopupView'
import { CreateSessionKeysPage } from './CreateSessionKeysPage'
import { LinkSessionKeysPage } from './LinkSessionKeysPage'

const path = 'v1/users/sessionKeys'
const notAvailable = /функция недоступна/
let sandbox: Sandbox

const show = (page: ReactNode) =>
  renderPage(
    <>
      {page}
      <PopupView />
    </>,
  )
const numberField = () => screen.getByLabelText<HTMLInputElement>('Номер новой карты')

/**
 * Waits for the first field, because the page shows its form only once the customer is loaded.
 */
async function bind(number: string) {
  show(<LinkSessionKeysPage />)
  fireEvent.input(await screen.findByLabelText('Пароль активации со старой карты'), { target: { value: '1234' } })
  fireEvent.input(numberField(), { target: { value: number } })
  fireEvent.submit(numberField())
}

beforeAll(loadAllTexts)
// A new sign-in before each test, so that every binding starts from card 7001.
beforeEach(async () => {
  sandbox = await signInAtSandbox()
})

// Each row gives the name, the number typed, the fault, the text told, the card shown afterwards
// and what stays in the field. With afterwards set, the bank binds 7002 but the answer is a 504,
// so the page shows the new card and yet keeps the number.
test.each([
  ['is done', '7002', undefined, /№ 7002 привязана/, '7002', ''],
  ['has a leading zero', '07002', undefined, /указан неверно/, '7001', '07002'],
  ['is refused', '7003', undefined, /Неверный пароль активации/, '7001', '7003'],
  ['is refused without a word', '7002', { status: 200 }, notAvailable, '7001', '7002'],
  ['is done, but not answered', '7002', { status: 504, afterwards: true }, notAvailable, '7002', '7002'],
])('a binding that %s', async (_, number, fault, told, currentCard, leftInField) => {
  if (fault) sandbox.faults.add({ path, ...fault })
  await bind(number)
  await screen.findByText(told)
  await screen.findByText(currentCard)
  expect(numberField().value).toBe(leftInField)
})

test('new keys stay on the screen until the customer confirms that they are saved', async () => {
  show(<CreateSessionKeysPage />)
  const next = await screen.findByText('Далее')
  formActions.change({ form: 'CreateSessionKeysForm', field: 'deliveryType', value: 'screen' })
  fireEvent.submit(next)
  await vi.waitUntil(() => getState().confirmation.visible, 10_000)
  // The promise is awaited after the click, because it waits for the answer to the question.
  const leave = async (answer: RegExp) => {
    const left = confirmSteps.confirmSuccess(getState().confirmation.params, { result: true })
    fireEvent.click(await screen.findByRole('button', { name: answer }))
    return [await left, getState().confirmation.visible]
  }
  // Cancel has to come first: it leaves the result open for the second attempt.
  expect(await leave(/Отмена/)).toEqual([false, true])
  expect(await leave(/Закрыть форму/)).toEqual([true, false])
})
