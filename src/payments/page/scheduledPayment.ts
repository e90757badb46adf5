import type { RootState } from '@/core/store/state'
import { localize } from '@/i18n/localize'
import { localizeText } from '@/i18n/translate'
import { paymentPages } from '../paymentPages'
import { type Schedule, selectSchedule } from '../periodic/scheduleSlice'
import type { PaymentPage } from './paymentPage'

const neverRepeated: ReadonlySet<string> = new Set([paymentPages.FPS_PAGE, paymentPages.VISA_DIRECT_PAGE])

/** What the page's document says of its repetition. */
export function scheduleOn(page: PaymentPage, state: RootState): Schedule | null {
  return page.isFps?.(state) || neverRepeated.has(page.id) ? null : selectSchedule(state, page.form.name).savedData
}

/** The title of what is said or asked about the payment. A periodic one goes by its name. */
export function paymentHeader(page: PaymentPage, state: RootState) {
  const key = (page.isFps?.(state) && page.fpsTitle) || page.title
  const schedule = scheduleOn(page, state)
  return schedule ? `${schedule.paymentName} (${localizeText(key)})` : localize(key)
}
