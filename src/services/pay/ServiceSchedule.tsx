import { fetchStatuses } from '@/core/store/fetchStatus'
import { useSelector } from '@/core/store/hooks'
import type { RootState } from '@/core/store/state'
import { getState } from '@/core/store/store'
import { PeriodicPaymentBlock } from '@/payments/periodic/PeriodicPaymentBlock'
import { useScheduleWatch } from '@/payments/periodic/useScheduleWatch'
import { servicePaymentFieldNames } from '../form/servicePaymentFieldNames'
import { allValuesOf, selectCurrentFields, servicePaymentActions } from '../form/servicePaymentSlice'
import { sourcesOf } from '../form/serviceSources'
import { draftEvents } from '../form/sharedValues'

const { periodPaymentId, additionalFields, additionalFieldsIds } = servicePaymentFieldNames

/** The source and the values up to the step with the sum. Later steps add to a payment without changing it. */
function paymentOf({ servicePayment: form }: RootState) {
  if (form.fetchStatus !== fetchStatuses.FETCHED) return undefined
  const sumPlace = form.fields.findIndex(({ isAmount }) => isAmount)
  const end = form.stepFields.reduce((count, inStep) => (count > sumPlace ? count : count + inStep), 0)
  const ids = form.fields.slice(0, end).flatMap(({ id }) => (additionalFieldsIds.has(id) ? [] : id))
  const values = allValuesOf(form)
  return [additionalFields.from, ...ids].map(id => values[id] || '')
}

function validateBefore(goOn: () => void) {
  servicePaymentActions.validateForm({})
  if (getState().servicePayment.valuesIsValid) goOn()
}

/** The schedule of a payment to a provider. It is set on the step with the sum. */
export function ServiceSchedule({ serviceId }: { readonly serviceId: string }) {
  const hasSum = useSelector(state => selectCurrentFields(state).some(({ isAmount }) => isAmount))
  const currency = useSelector(
    state =>
      sourcesOf(state).find(({ id }) => id === state.servicePayment.values[additionalFields.from])?.currencyIsoCode,
  )
  useScheduleWatch(periodPaymentId, paymentOf)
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
