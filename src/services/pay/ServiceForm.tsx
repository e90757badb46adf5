import { useEffect, useRef } from 'react'
import { useSelector } from '@/core/store/hooks'
import { getState } from '@/core/store/store'
import type { Reporter } from '@/forms/builder/description'
import { Form } from '@/forms/builder/Form'
import { useTranslator } from '@/i18n/localize'
import { ServiceLogo } from '@/payments/providers/ServiceLogo'
import type { ServiceRecord } from '@/payments/providers/serviceRecords'
import { serviceCommissionPoll } from '../form/commissionPoll'
import { checkFSGProceedPayment, fsgAllowedChangeType } from '../form/formChanges'
import { draftEvents, selectEntered } from '../form/serviceForm'
import { servicePaymentFieldNames } from '../form/servicePaymentFieldNames'
import { selectCurrentFields, selectOpenForm, selectValues, servicePaymentActions } from '../form/servicePaymentSlice'
import { isServiceSource } from '../form/serviceSources'
import { payAction } from './payAction'
import { useShownFields } from './useShownFields'

const { changeValue, validateValue } = servicePaymentActions
const { from } = servicePaymentFieldNames.additionalFields

const fieldChange = (value: unknown, { props: { id } }: Reporter) => changeValue({ id, value })

/** Sends the form of a city charge when the customer leaves a typed field. */
function fieldBlur(_: unknown, { props: { id } }: Reporter) {
  validateValue(id)
  const sends = selectCurrentFields(getState()).find(field => field.id === id)?.sendsOnLeave
  if (sends === 'change') void payAction({ onchange: true })
  else if (sends && selectOpenForm(getState()).valuesIsValid) void payAction()
}

/** Sends the form of a city charge as soon as a picked value names the charge or changes the form. */
function useCityChargeCheck(isFSG: boolean | undefined) {
  const fields = useSelector(selectCurrentFields)
  const values = useSelector(selectValues)
  const before = useRef({ fields, values })
  useEffect(() => {
    const { valid, valuesIsValid } = selectOpenForm(getState())
    const last = before.current
    before.current = { fields, values }
    checkFSGProceedPayment(last, { fields, values, isFSG, valid, valuesIsValid, payAction })
  }, [fields, values, isFSG])
}

/** Clears a source that may no longer pay, since the picker can't show it. */
function useSourceCheck() {
  const isLost = useSelector(state => {
    const id = selectEntered(state)[from]
    return Boolean(id) && !isServiceSource(id, state)
  })
  useEffect(() => {
    if (isLost) changeValue({ id: from, value: undefined })
  }, [isLost])
}

/** Moves the focus to a new step. It would stay on the button behind the new fields. */
function useStepFocus() {
  const step = useRef<HTMLDivElement>(null)
  const number = useSelector(({ servicePayment }) => servicePayment.stepFields.length)
  const shown = useRef(number)
  useEffect(() => {
    if (shown.current !== number && !step.current?.contains(document.activeElement)) step.current?.focus()
    shown.current = number
  }, [number])
  return step
}

interface ServiceFormProps {
  readonly service: ServiceRecord
  /** Called when the customer presses Enter. */
  readonly onSubmit: (() => void) | undefined
}

/** The current step of the loaded form. */
export function ServiceForm({ service, onSubmit }: ServiceFormProps) {
  const translate = useTranslator()
  const form = useSelector(selectOpenForm)
  const fields = useShownFields(service)
  useEffect(serviceCommissionPoll, [])
  useCityChargeCheck(service.isFSG)
  useSourceCheck()
  const step = useStepFocus()

  // A field shows no error while the customer is still typing in it.
  const typed = fields.find(({ id, reqType }) => id === form.editedId && fsgAllowedChangeType(reqType))
  const { service_name, logoUrl } = form.tags
  const logo = <ServiceLogo service={{ imgUrl: logoUrl }} className="tag__icon" />
  return (
    <div ref={step} tabIndex={-1} {...draftEvents}>
      <Form
        id={`service/${service.id}`}
        fields={fields}
        values={form.values}
        errors={typed ? { ...form.errors, [typed.id]: undefined } : form.errors}
        valid={form.valid}
        tags={
          service_name ? { service_name, logo, label: translate('serviceStore/field/serviceName/labels') } : undefined
        }
        onFieldChange={fieldChange}
        onFieldBlur={fieldBlur}
        handleSubmit={onSubmit}
      />
    </div>
  )
}
