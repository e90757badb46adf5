import { getState } from '@/core/store/store'
import { isRecord } from '@/core/utils/paths'
import type { Form } from '@/forms/state/declareForm'
import { selectForm, withoutSecrets } from '@/forms/state/formSlice'
import { isSchedule, periodicPaymentActions, selectSchedule } from '../periodic/scheduleSlice'
import { unfinished } from '../unfinished'
import type { PaymentValues } from './pageState'

interface Refused<Values> {
  readonly values: Partial<Values>
  readonly schedule: unknown
}

const isRefused = <Values>(kept: unknown): kept is Refused<Values> => isRecord(kept) && isRecord(kept.values)

/** A payment that the bank has refused is no draft any more. This device alone keeps it, until it is changed or paid. */
export const refusedPayment = {
  keep({ name, keeps }: Form<PaymentValues>) {
    // The other forms don't outlive a reload either.
    if (keeps !== 'draft') return
    const state = getState()
    const { values } = withoutSecrets(selectForm(state, name) ?? {})
    unfinished.set(name, { values, schedule: selectSchedule(state, name) })
  },

  valuesOf<Values extends PaymentValues>({ name }: Form<Values>): Partial<Values> | undefined {
    const kept = unfinished.get(name)
    return isRefused<Values>(kept) ? kept.values : undefined
  },

  /** The schedule goes with the payment: without it, what was planned would be paid at once. */
  resumeSchedule({ name }: Form<PaymentValues>) {
    const kept = unfinished.get(name)
    if (isRefused(kept) && isSchedule(kept.schedule))
      periodicPaymentActions.resume({ id: name, schedule: kept.schedule })
  },

  forget: ({ name }: Form<PaymentValues>) => unfinished.forget(name),
}
