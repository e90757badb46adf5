/*
 * Runs the picture code block inside a bound form against a sandbox bank, with the real store and
 * API client; only the form's own submit is a mock. The user config goes into the store first,
 * because the block and the submit wrapper both read there whether the placement uses codes. A
 * click on the submit button passes the field checks and then the wrapper before it reaches the
 * mock, so the mock's calls show what a real submit would have received.
 */
import { serveSandbox } from '@test/bank'
import { cleanup, fireEvent, render, screen, waitFor } from '@testing-library/react'
import { Provider } from 'react-redux'
import { beforeEach, expect, it, vi } from 'vitest'
import { rootReducer } from '@/app/rootReducer'
import { plugPorts } from '@/app/start/plugPorts'
import { apiClient } from '@/core/api/apiClient'
import { dataIds } from '@/core/data/dataIds'
import { updateData } from '@/core/data/fetchData'
import { captchaPlacements } from '@/core/serverValues'
import { appStore, getState, initStore } from '@/core/store/store'
import { BoundForm } from '@/forms/state/BoundForm'
import { declareForm } from '@/forms/state/declareForm'
import { device } from '@/platform/device/device'
import { CaptchaBlock } from './CaptchaBlock'
import { captchaSubmitWrapper } from './captchaSubmitWrapper'

const { REGISTRATION } = captchaPlacements
/**
 * The result differs from "unreachable", so the wrapper doesn't keep the passed code for another
 * attempt.
 */
const send = vi.fn(async (_values: object) => 'sent')
let sandbox: ReturnType<typeof serveSandbox>

function showForm(userConfig: object) {
  // This must come before the render: the block's first effect asks for a picture only if the
  // switch is already on.
  updateData(dataIds.CONFIGS, { userConfig })
  const submit = captchaSubmitWrapper(REGISTRATION, send)
  render(
    <Provider store={appStore}>
      <BoundForm form={declareForm('ClientRegistration')} initialValues={{ username: 'vera' }} onSubmit={submit}>
        <CaptchaBlock placement={REGISTRATION} />
        <button type="submit">Дальше</button>
      </BoundForm>
    </Provider>,
  )
}

const press = (name: string) => fireEvent.click(screen.getByRole('button', { name }))

beforeEach(async () => {
  sandbox = serveSandbox()
  initStore({ reducer: rootReducer, server: apiClient })
  plugPorts()
  await device.init()
  apiClient.setToken()
  // The mock is shared by the tests, so calls left from one would satisfy the expectations of the
  // next.
  send.mockClear()
})

it('shows the picture, checks the code and sends the form without it', async () => {
  showForm({ captchaRegEnable: true })
  const picture = await screen.findByRole('img', { name: 'CAPTCHA' })
  // The height follows from the fixed width: 185 × 60 / 240 = 46.25.
  expect([picture.getAttribute('width'), picture.getAttribute('height')]).toEqual(['185', '46.25'])
  const first = picture.getAttribute('src')
  press('Обновите')
  await waitFor(() => expect(screen.getByRole('img', { name: 'CAPTCHA' }).getAttribute('src')).not.toBe(first))

  press('Дальше')
  expect(await screen.findByText('Поле обязательно для заполнения')).toBeTruthy()
  // The empty code fails the field's own check, so the submit doesn't get as far as the wrapper.
  expect(send).not.toHaveBeenCalled()

  // The code is read only now, because the reload has replaced the first picture and its code.
  fireEvent.change(screen.getByLabelText(/Введите код/), { target: { value: sandbox.bank.captchas.latestCode } })
  press('Дальше')
  // The wrapper takes `captchaCode` out of the values and passes the picture's id as the second
  // argument.
  await waitFor(() => expect(send).toHaveBeenCalledWith({ username: 'vera' }, expect.any(String)))
  cleanup()
  // Unmounting runs the cleanup of the block's effect, which empties the placement's entry.
  expect(getState().captcha[REGISTRATION]).toBeUndefined()
})

it('sends no request if the bank has switched it off', async () => {
  // The spy is set before the form is shown, so a request made on mount would count too.
  const requests = vi.spyOn(sandbox.app, 'request')
  // Only the switch for phones is on. The test device is not native, so `captchaRegEnable` is
  // read, and a missing switch counts as off.
  showForm({ captchaRegEnableMobile: true })
  press('Дальше')
  await waitFor(() => expect(send).toHaveBeenCalled())
  expect(requests).not.toHaveBeenCalled()
})
