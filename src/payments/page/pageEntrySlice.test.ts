/*
 * Runs the payment actions against the store with a mocked `post` and reads the result from one
 * page's entry. The tests cover what a reset keeps or drops, and which of two overlapping answers
 * stays.
 */
import { plugTestPorts } from '@test/ports'
import { afterEach, beforeAll, expect, test, vi } from 'vitest'
import { apiClient } from '@/core/api/apiClient'
import { getState } from '@/core/store/store'
import { paymentPages } from '../paymentPages'
import { transferCommonActions } from '../transferCommonActions'
import { selectPaymentEntry } from './pageEntrySlice'

const { PRIVATE_PAGE, LEGAL_PAGE } = paymentPages
const entry = () => selectPaymentEntry(getState(), PRIVATE_PAGE)

beforeAll(() => plugTestPorts())
afterEach(() => vi.restoreAllMocks())

test('a template resets its page; what is known about the recipient is kept until the payment is made', async () => {
  vi.spyOn(apiClient, 'post').mockResolvedValue({ result: true })
  await transferCommonActions.isZkuPayment(PRIVATE_PAGE, {})
  await transferCommonActions.checkInn(PRIVATE_PAGE, '1')
  transferCommonActions.setSaveTemplateSwitcher(PRIVATE_PAGE, true)
  transferCommonActions.setSaveTemplateName(PRIVATE_PAGE, 'Дом')
  // Kept by reference: `toBe` below fails if the other page's entry is even copied.
  const others = getState().payment[LEGAL_PAGE]
  expect(entry()).toMatchObject({ saveTemplateName: 'Дом', innCheck: true, isZkuPayment: true })

  transferCommonActions.setTemplate(PRIVATE_PAGE, { name: 'Маме' })
  // `isZkuPayment` stays because the initial entry, which is laid over the old one, has no such
  // key. `clearData` puts the initial entry in its place, so there the key goes.
  expect(entry()).toMatchObject({
    template: { name: 'Маме' },
    saveTemplateSwitcher: false,
    saveTemplateName: '',
    saveTemplateId: '',
    innCheck: null,
    isZkuPayment: true,
  })
  transferCommonActions.clearData(PRIVATE_PAGE)
  expect(entry()).not.toHaveProperty('isZkuPayment')
  expect(getState().payment[LEGAL_PAGE]).toBe(others)
})

test('of two checks the newest decides, however late the other is answered', async () => {
  const answers: ((answer: object) => void)[] = []
  vi.spyOn(apiClient, 'post').mockImplementation(() => new Promise(resolve => answers.push(resolve)))
  const checks = ['1', '2'].map(inn => transferCommonActions.checkInn(PRIVATE_PAGE, inn))
  // The second check is answered first, with true. If the late false of the first one were stored,
  // `innCheck` would end as false.
  answers[1]?.({ result: true })
  answers[0]?.({ result: false })
  await Promise.all(checks)
  expect(entry().innCheck).toBe(true)
})
