import type { RootState } from '@/core/store/state'
import { type Schedule, selectSchedule } from '@/payments/periodic/scheduleSlice'
import { servicePaymentFieldNames } from '../form/servicePaymentFieldNames'

/** The schedule that goes into the payment. One that was set for another provider stays out. */
export function selectPlan(state: RootState): Schedule | undefined {
  const { serviceId, autoPayment } = state.servicePayment.pageData
  const saved = selectSchedule(state, servicePaymentFieldNames.periodPaymentId).savedData
  return saved && !autoPayment && saved.serviceId === serviceId ? saved : undefined
}
