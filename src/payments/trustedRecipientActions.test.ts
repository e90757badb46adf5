/*
 * Tries adding a recipient at the sandbox and checking a card with a mocked `post`. The first test
 * counts the requests, the second records which statuses reach the store.
 */
import { signInAtSandbox } from '@test/signedIn'
import { beforeAll, expect, test, vi } from 'vitest'
import { rootReducer } from '@/app/rootReducer'
import { apiClient } from '@/core/api/apiClient'
import { getState, initStore } from '@/core/store/store'
import { getDescendantProp } from '@/core/utils/values'
import { loadAllTexts } from '@/i18n/dictionary'
import { popupService } from '@/platform/dialogs/popupService'
import { trustedRecipientActions } from './trustedRecipientActions'
import { setTrustedStatus } from './trustedRecipients'

beforeAll(loadAllTexts)

const card = { docTypeOperation: 'transferP2P', number: '2200000000001111' } as const
const { addTrustedRecipient, checkCard } = trustedRecipientActions

test('a recipient is sent once, however often the customer taps, and a refusal is told in the bank’s words', async () => {
  await signInAtSandbox()
  const post = vi.spyOn(apiClient, 'post')
  const alert = vi.spyOn(popupService, 'showAlert').mockResolvedValue(true)
  // Neither call is awaited, so the second starts while the first is still under way.
  void addTrustedRecipient(card)
  void addTrustedRecipient(card)
  // Waiting for the confirmation gives a second request time to show up before the count.
  await vi.waitFor(() => expect(getState().confirmation.response?.confirm?.confirmType).toBe('validate'))
  expect(post).toHaveBeenCalledTimes(1)

  await addTrustedRecipient({ docTypeOperation: 'transferP2P' })
  expect(alert).toHaveBeenCalledWith(expect.objectContaining({ text: ['Укажите номер получателя'] }))
})

test('what the bank says of an older number doesn’t replace the newer answer', async () => {
  const statuses: unknown[] = []
  // Wraps the real reducer to note each status in the order of dispatch.
  const reducer: typeof rootReducer = (state, action) => {
    if (action.type === setTrustedStatus.type) statuses.push(getDescendantProp('status', action.data))
    return rootReducer(state, action)
  }
  initStore({ reducer, server: apiClient })
  // Holds the resolvers in the order of the requests, so that the test decides which answer comes
  // first.
  const answers: ((status: string) => void)[] = []
  vi.spyOn(apiClient, 'post').mockImplementation(
    () => new Promise(resolve => answers.push(value => resolve({ value }))),
  )
  const { docTypeOperation } = card
  const checks = ['1', '2'].map(cardNumber => checkCard({ docTypeOperation, cardNumber }))
  // Card 2 is answered first. The later answer for card 1 finds that its turn has passed and sets
  // no status.
  answers[1]?.('CONFIRMED')
  answers[0]?.('WAITING')
  await Promise.all(checks)
  expect(statuses).toEqual(['CONFIRMED'])
})
