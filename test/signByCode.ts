import { expect, vi } from 'vitest'
import { confirmSteps } from '@/confirmation/flow/confirmSteps'
import { getState } from '@/core/store/store'

/** Types the code of the document that was just sent, and returns the result once the bank has carried it out. */
export async function signByCode() {
  const confirmation = () => getState().confirmation
  const patience = { timeout: 8000 }
  await vi.waitFor(() => expect(confirmation().response?.type).toMatch(/^(sms|fps)$/), patience)
  const { params, response } = confirmation()
  confirmSteps.confirmSms({ confirmToken: response?.confirm?.confirmToken, value: '1234' }, params)
  await vi.waitFor(() => expect(confirmation().params?.status).toBe('processed'), patience)
  return confirmation()
}
