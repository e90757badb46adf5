import { useEffect } from 'react'
import { useIsNarrow, useSelector } from '@/core/store/hooks'
import { useForm } from '@/forms/state/useForm'
import type { PaymentPage } from '../page/paymentPage'
import { usePaymentStart } from '../page/usePaymentStart'
import { paymentPageTypes } from '../paymentPages'
import { PeriodicPaymentBlock } from './PeriodicPaymentBlock'
import { periodicPaymentActions, selectSchedule } from './scheduleSlice'
import { useScheduleWatch } from './useScheduleWatch'

/** The schedule on a page of `PaymentPageBase`. */
export function PageSchedule({ page }: { readonly page: PaymentPage }) {
  const { form, periodic } = page
  const { handleSubmit } = useForm(form)
  const isNarrow = useIsNarrow()
  const isSet = useSelector(state => selectSchedule(state, form.name).savedData !== null)
  const isFps = useSelector(state => page.isFps?.(state) === true)
  const readOnly = useSelector(state => periodic?.isReadOnly?.(state) === true)
  const currency = useSelector(
    state => page.getSources(state).find(({ id }) => id === form.values(state).from)?.currencyIsoCode,
  )
  useScheduleWatch(form.name, state => page.getPaymentData(form.values(state), state) ?? null)

  // Only a new payment can be continued later, so only its schedule is kept when the page closes.
  const isKept = usePaymentStart().type === paymentPageTypes.USUAL
  useEffect(() => (isKept ? undefined : () => periodicPaymentActions.setInitial(form.name)), [isKept, form])

  // A schedule that was set on a wide screen must not be sent unseen from a narrow one.
  if (isFps || (isNarrow && periodic?.onWideOnly && !isSet)) return null
  return (
    <PeriodicPaymentBlock
      id={form.name}
      currency={currency}
      readOnly={readOnly}
      validateBefore={goOn => void handleSubmit(goOn)()}
    />
  )
}
