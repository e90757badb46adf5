/*
 * Signs in at a sandbox and reads charges four times in one session, checking what the customer is
 * told after each failure. The alert is a spy shared by all steps, so their order matters.
 */
import { shownText } from '@test/shownText'
import { signInAtSandbox } from '@test/signedIn'
import { beforeAll, expect, test, vi } from 'vitest'
import { loadAllTexts } from '@/i18n/dictionary'
import { popupService } from '@/platform/dialogs/popupService'
import { payChargeAgain, renewCharge } from './payCharge'

beforeAll(loadAllTexts)

test('a charge that can’t be read again is told with its reason', async () => {
  const sandbox = await signInAtSandbox()
  const alert = vi.spyOn(popupService, 'showAlert').mockResolvedValue(true)
  // An alert's text may be one text or a list; wrapping and flattening treats both alike.
  const told = () => [alert.mock.lastCall?.[0]?.text].flat().map(shownText).join(' ')
  expect(await renewCharge('18810177260010000013')).toHaveLength(1)
  expect(alert).not.toHaveBeenCalled()

  await payChargeAgain('18810177260010009999')
  expect(told()).toBe('Начисление с указанным УИН не найдено')
  await renewCharge('0'.repeat(20))
  expect(told()).toBe('Реестр временно недоступен. Повторите поиск позже.')
  // The number found in the first step now fails without any message from the register, so the
  // general text about the connection is told.
  sandbox.faults.add({ path: 'eggCharges', status: 502 })
  await renewCharge('18810177260010000013')
  expect(told()).toMatch(/^Нет связи с банком/)
})
