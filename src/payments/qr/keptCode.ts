import { apiClient } from '@/core/api/apiClient'
import { getState } from '@/core/store/store'
import { isRecord } from '@/core/utils/paths'
import { isEmpty } from '@/core/utils/values'
import { unfinished } from '../unfinished'
import { qrPaymentActions } from './qrPaymentSlice'
import { type RecognitionAnswer, recognised } from './recognition'

const name = 'code'
const entryName = 'entry beside code'

/** What was last scanned, or the link that has opened the app, until a payment by it is sent. */
export const keptCode = {
  keep(rawQR: unknown) {
    unfinished.set(name, rawQR)
    unfinished.forget(entryName)
  },

  forget() {
    unfinished.forget(name)
    unfinished.forget(entryName)
  },

  /** What the customer has entered for it goes with it. */
  keepEntry(values: object) {
    if (unfinished.get(name) !== undefined) unfinished.set(entryName, values)
  },

  entry() {
    const kept = unfinished.get(entryName)
    return isRecord(kept) ? kept : undefined
  },

  /** A reload or a new sign-in loses what the bank had read from the code. Has it read again, if it is still known. */
  async readAgain(): Promise<void> {
    const rawQR = unfinished.get(name)
    if (!rawQR || !isEmpty(getState().paymentSingleQr)) return
    const answer = await apiClient.post<RecognitionAnswer>('v1/qr/recognize', { data: { rawQR } })
    if (answer.result === true) qrPaymentActions.saveData(recognised(answer))
  },
}
