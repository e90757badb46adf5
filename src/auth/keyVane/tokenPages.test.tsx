/*
 * Tests the activation and PIN change pages together with the store, the popups and the token. The
 * helpers render a page, fill its fields by name and submit it; activate goes through both steps.
 * Storage failures come from a replaced native bridge or a simulated phone safe. The store is
 * shared between the tests, so open popups are closed before each one.
 */
import { beOnPhoneWithSafe } from '@test/phoneSafe'
import { renderPage } from '@test/renderPage'
import { act, cleanup, fireEvent, screen } from '@testing-library/react'
import type { ReactNode } from 'react'
import { beforeAll, beforeEach, expect, it, test, vi } from 'vitest'
import { inspector } from '@/app/start/inspector'
import { keyVaneToken } from '@/confirmation/keyVane/keyVaneToken'
import { appStore, getState } from '@/core/store/store'
import { loadAllTexts } from '@/i18n/dictionary'
import { popupService } from '@/platform/dialogs/popupService'
import { popupActions } from '@/platform/dialogs/popupSlice'
import { PopupView } from '@/ui/modal/PopupView'
import { ChangePinKeyVanePage } from './ChangePinKeyVanePage'
import { SaveKeyVaneKeyPage } from './SaveKeyVaneKeyPage'

/**
 * The last digit matters to the check: the log test changes only the final 9 of part3 to 8 and
 * expects one field error.
 */
const key = { part1: '11111113', part2: '22222226', part3: '33333339', part4: '44444441' }
/**
 * The quotes make the PIN match only as a whole JSON string, not as digits inside a longer value.
 */
const secrets = /"4321"|11111113/
const notSaved = /Параметры ключа не были сохранены/

/**
 * PopupView is rendered beside the page so that the texts of alerts can be found on the screen.
 */
const show = (page: ReactNode) =>
  renderPage(
    <>
      {page}
      <PopupView />
    </>,
  )

async function send(values: Readonly<Record<string, string>>) {
  for (const [name, value] of Object.entries(values)) {
    fireEvent.input(document.querySelector(`[name=${name}]`) ?? document, { target: { value } })
  }
  // The async act lets promises started by the submission go on before the next step. The pattern
  // covers the button of either page.
  await act(async () => void fireEvent.submit(screen.getByText(/^(Далее|Сохранить)$/)))
}

async function activate(parts: Partial<typeof key> = key) {
  show(<SaveKeyVaneKeyPage />)
  await send({ pin: '4321', confirmPin: '4321' })
  await send(parts)
}

beforeAll(loadAllTexts)
beforeEach(() => {
  // A loop, since another popup may become visible when one is closed.
  while (getState().popup.isVisible) popupActions.closePopup()
})

it('fails on a phone without secure storage, and stores the key nowhere else', async () => {
  // The bridge is ready but has no plug-ins, so there is no secure storage to open.
  vi.stubGlobal('nativeBridge', { isReady: true, plugins: {} })
  await activate()
  await screen.findByText(notSaved)
  expect(Object.keys(localStorage).join()).not.toContain('key_vane')
})

it('shows no error to a customer who declines to set a lock screen', async () => {
  beOnPhoneWithSafe().openingError = 'Device is not secure'
  const question = vi.spyOn(popupService, 'showConfirm').mockRejectedValue(new Error('Cancelled'))
  await activate()
  // Waits until the refused question has settled. Checked earlier, the missing popup would prove
  // nothing.
  await act(() => vi.waitUntil(() => question.mock.settledResults.length))
  // The key part must still be in its field, so the customer can try again without typing it anew.
  expect([getState().popup.isVisible, screen.getByDisplayValue(key.part4)]).toEqual([false, expect.anything()])
})

it('keeps PIN and key out of the log, and starts empty after the page was left', async () => {
  const log = vi.spyOn(appStore, 'dispatch')
  // The wrong part keeps the page on the key step, with PIN and key still in the form while the
  // log is examined.
  await activate({ ...key, part3: '33333338' })
  expect(screen.getAllByText('Поле заполнено некорректно')).toHaveLength(1)
  // Actions and state go through the inspector's sanitizers first, since the secrets may not
  // appear in what those give.
  const seen = log.mock.calls.map(([action]) => inspector.actionSanitizer(action))
  expect(JSON.stringify([seen, inspector.stateSanitizer(getState())])).not.toMatch(secrets)

  await act(async () => cleanup())
  // Reads the raw state without a sanitizer: after leaving, the values themselves must be gone.
  expect(JSON.stringify(getState().form)).not.toMatch(secrets)
  show(<SaveKeyVaneKeyPage />)
  expect(screen.getByPlaceholderText<HTMLInputElement>('Введите PIN-код').value).toBe('')
})

test('a new PIN that can’t be stored is not reported as a wrong PIN', async () => {
  const safe = beOnPhoneWithSafe()
  // Pasted whole, the key fills all four fields.
  await activate({ part1: Object.values(key).join(' ') })
  await screen.findByText(/KeyVane активирован/)
  cleanup()
  popupActions.closePopup()

  // Makes the safe fail for names that end in keyVaneKey, after the activation has already stored
  // the key.
  safe.fails = name => name.endsWith('keyVaneKey')
  show(<ChangePinKeyVanePage />)
  await send({ oldPin: '4321', pin: '5678', confirmPin: '5678' })
  await screen.findByText(notSaved)
  // The old PIN still gives the expected code, so the failed change has left the earlier key
  // usable.
  expect(await keyVaneToken.calculateConfirmCode('4321', '123456')).toBe('833648')
})
