/*
 * Changes the limit of a sandbox subscription through the management form, signs the change and
 * reads the result back from the bank's data. The form finds its subscription through the window
 * opened beforehand, and its fields are found by their visible Russian labels, so the texts are
 * loaded first.
 */
import { renderPage } from '@test/renderPage'
import { signByCode } from '@test/signByCode'
import { signInAtSandbox } from '@test/signedIn'
import { act, cleanup, fireEvent, screen } from '@testing-library/react'
import { afterEach, beforeAll, beforeEach, expect, test } from 'vitest'
import { dataIds } from '@/core/data/dataIds'
import { selectData } from '@/core/data/dataSlice'
import { fetchData } from '@/core/data/fetchData'
import { omniChannel } from '@/core/omni/omniChannel'
import { getState } from '@/core/store/store'
import { loadAllTexts } from '@/i18n/dictionary'
import { FPSSubscriptionManagementForm } from './FPSSubscriptionManagementForm'
import { fpsSubscriptionActions } from './fpsSubscriptionActions'

beforeAll(loadAllTexts)
beforeEach(async () => {
  const { bank } = await signInAtSandbox()
  bank.documents.handling.delay = 10
  omniChannel.startListening()
  // `LimitField` stays hidden until the configs switch it on.
  await fetchData([dataIds.CONFIGS, dataIds.USER_SERVICES])
  await fetchData([dataIds.FPS_SUBSCRIPTIONS])
})
afterEach(() => omniChannel.stopListening())

/**
 * Reads the store on each call, so the last check sees the fetched record and not the one from the
 * start.
 */
const music = () =>
  selectData(dataIds.FPS_SUBSCRIPTIONS)(getState()).find(one => one.subscriptionName === 'Музыка') ??
  expect.unreachable()

// An emptied field removes the limit and doesn't set it to zero.
test.each([
  ['700', '700.00'],
  ['', undefined],
])('a shop’s limit of 500 ₽ that is changed to "%s" is then %s', async (typed, limit) => {
  fpsSubscriptionActions.openSubscriptionManagementModal(music().id)
  renderPage(<FPSSubscriptionManagementForm />)
  const field = await screen.findByRole('textbox', { name: /Максимальная сумма/ })
  expect(field).toHaveProperty('value', '500,00')
  fireEvent.change(field, { target: { value: typed } })
  fireEvent.click(screen.getByRole('button', { name: 'Сохранить' }))
  await act(signByCode)
  cleanup()
  // The list is already in the store, so it has to be fetched by force to show the change.
  await fetchData([{ id: dataIds.FPS_SUBSCRIPTIONS, forced: true }])
  expect(music().limitAmount).toBe(limit)
})
