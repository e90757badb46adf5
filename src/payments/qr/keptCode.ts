import { apiClient } from '@/core/api/apiClient'
import { getState } from '@/core/store/store'
import { isEmpty } from '@/core/utils/values'
import { unfinished } from '../unfinished'
import { qrPaymentActions } from './qrPaymentSlice'
import { type RecognitionAnswer, recognised } from './recognition'

const name = 'code'

/** What was last scanned, or the link that has opened the app, until a payment by it is sent. */
export const keptCode = {
  keep: (rawQR: unknown) => unfinished.set(name, rawQR),
  forget: () => unfinished.forget(name),

  /** A reload or a new sign-in loses what the bank had read from the code. Has it read again, if it is still known. */
  async readAgain(): Promise<void> {
    const rawQR = unfinished.get(name)
    if (!rawQR || !isEmpty(getState().paymentSingleQr)) return
    const answer = await apiClient.post<RecognitionAnswer>('v1/qr/recognize', { data: { rawQR } })
    if (answer.result === true) qrPaymentActions.saveData(recognised(answer))
  },
}
