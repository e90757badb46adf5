import type { RootState } from '@/core/store/state'
import { localize } from '@/i18n/localize'
import { localizeText } from '@/i18n/translate'
import { paymentPages } from '../paymentPages'
import { type Schedule, selectSchedule } from '../periodic/scheduleSlice'
import type { PaymentPage } from './paymentPage'

const neverRepeated: ReadonlySet<string> = new Set([paymentPages.FPS_PAGE, paymentPages.VISA_DIRECT_PAGE])

/** The schedule that goes into the page's document. */
export function scheduleOn(page: PaymentPage, state: RootState): Schedule | null {
  return page.isFps?.(state) || neverRepeated.has(page.id) ? null : selectSchedule(state, page.form.name).savedData
}

/** The title of messages and questions about the payment. For a periodic payment it begins with its name. */
export function paymentHeader(page: PaymentPage, state: RootState) {
  const key = (page.isFps?.(state) && page.fpsTitle) || page.title
  const schedule = scheduleOn(page, state)
  return schedule ? `${schedule.paymentName} (${localizeText(key)})` : localize(key)
}
