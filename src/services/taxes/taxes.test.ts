/*
 * Runs the tax actions against the sandbox and compares the length of the list and the number of
 * questions.
 */
import { signInAtSandbox } from '@test/signedIn'
import { expect, test, vi } from 'vitest'
import { getState } from '@/core/store/store'
import { loadAllTexts } from '@/i18n/dictionary'
import { popupService } from '@/platform/dialogs/popupService'
import { taxesActions } from './taxesActions'

test('a link adds a tax only after a question, unless she has just left for the tax service', async () => {
  await Promise.all([signInAtSandbox(), loadAllTexts()])
  await taxesActions.loadTaxes()
  const count = () => getState().taxes.taxesList.length
  const before = count()
  const ask = vi.spyOn(popupService, 'askYesOrNo').mockResolvedValue(false)
  await taxesActions.saveNewItem('fns-1')
  // A refusal ends `saveNewItem` before its own reload, so the list is read here to see what the
  // server holds.
  await taxesActions.loadTaxes()
  expect([count(), ask.mock.calls.length]).toEqual([before, 1])

  taxesActions.noteLeaving()
  await taxesActions.saveNewItem('fns-1')
  // Still one question in total, so the second call went ahead without asking.
  expect([count(), ask.mock.calls.length]).toEqual([before + 1, 1])
})
