import { useEffect, useRef } from 'react'
import { fetchStatuses } from '@/core/store/fetchStatus'
import { useSelector } from '@/core/store/hooks'
import type { RootState } from '@/core/store/state'
import { isEqual } from '@/core/utils/values'
import { PeriodicPaymentBlock } from '@/payments/periodic/PeriodicPaymentBlock'
import { isSchedule, periodicPaymentActions, selectSchedule } from '@/payments/periodic/scheduleSlice'
import { useScheduleWatch } from '@/payments/periodic/useScheduleWatch'
import { draftEvents, selectDraftedSchedule, selectEntered, serviceDraft } from '../form/serviceForm'
import { servicePaymentFieldNames } from '../form/servicePaymentFieldNames'
import { selectCurrentFields, selectOpenForm, servicePaymentActions } from '../form/servicePaymentSlice'
import { sourcesOf } from '../form/serviceSources'

const { periodPaymentId, additionalFields, additionalFieldsIds } = servicePaymentFieldNames

/** The source and the values up to the step with the sum. Later steps add to a payment without changing it. */
function paymentOf(state: RootState) {
  const form = selectOpenForm(state)
  if (form.fetchStatus !== fetchStatuses.FETCHED) return undefined
  const sumPlace = form.fields.findIndex(({ isAmount }) => isAmount)
  const end = form.stepFields.reduce((count, inStep) => (count > sumPlace ? count : count + inStep), 0)
  const ids = form.fields.slice(0, end).flatMap(({ id }) => (additionalFieldsIds.has(id) ? [] : id))
  return [additionalFields.from, ...ids].map(id => form.values[id] || '')
}

function validateBefore(goOn: () => void) {
  if (servicePaymentActions.validateForm()) goOn()
}

/** The schedule belongs to the draft: what is planned here goes into it, and what another device has planned comes out. */
function useDraftedSchedule() {
  const planned = useSelector(state => selectSchedule(state, periodPaymentId).savedData) ?? undefined
  const drafted = useSelector(selectDraftedSchedule)
  const known = useRef<typeof drafted>(undefined)
  useEffect(() => {
    const hasArrived = drafted !== known.current
    known.current = drafted
    if (isEqual(planned, drafted, { deep: true })) return
    const schedule = { ...drafted, savedData: drafted }
    if (!hasArrived) serviceDraft.plan(planned)
    else if (isSchedule(schedule)) periodicPaymentActions.resume({ id: periodPaymentId, schedule })
    else periodicPaymentActions.setInitial(periodPaymentId)
  }, [planned, drafted])
}

/** The schedule of a payment to a provider. It is set on the step with the sum. */
export function ServiceSchedule({ serviceId }: { readonly serviceId: string }) {
  const hasSum = useSelector(state => selectCurrentFields(state).some(({ isAmount }) => isAmount))
  const currency = useSelector(
    state => sourcesOf(state).find(({ id }) => id === selectEntered(state)[additionalFields.from])?.currencyIsoCode,
  )
  useScheduleWatch(periodPaymentId, paymentOf)
  useDraftedSchedule()
  return (
    hasSum && (
      <div {...draftEvents}>
        <PeriodicPaymentBlock
          id={periodPaymentId}
          serviceId={serviceId}
          currency={currency}
          validateBefore={validateBefore}
        />
      </div>
    )
  )
}
