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
import { servicePaymentFieldNames } from '../form/servicePaymentFieldNames'
import { allValuesOf, selectCurrentFields, servicePaymentActions } from '../form/servicePaymentSlice'
import { isServiceSource } from '../form/serviceSources'
import { payAction } from './payAction'
import { useShownFields } from './useShownFields'

const { changeValue, validateValue } = servicePaymentActions
const { from } = servicePaymentFieldNames.additionalFields

function fieldChange(value: unknown, { props: { id, type } }: Reporter) {
  const change = type === 'password' ? changeValue.secretly : changeValue
  change({ id, value })
}

/** A city charge's form sends itself when a typed field is left. */
function fieldBlur(_: unknown, { props: { id } }: Reporter) {
  validateValue(id)
  const sends = selectCurrentFields(getState()).find(field => field.id === id)?.sendsOnLeave
  if (sends === 'change') void payAction({ onchange: true })
  else if (sends && getState().servicePayment.valuesIsValid) void payAction()
}

/** It does so, too, as soon as something is picked that names the charge or changes the form. */
function useCityChargeCheck(isFSG: boolean | undefined) {
  const fields = useSelector(selectCurrentFields)
  const values = useSelector(({ servicePayment }) => servicePayment.values)
  const before = useRef({ fields, values })
  useEffect(() => {
    const { valid, valuesIsValid } = getState().servicePayment
    const last = before.current
    before.current = { fields, values }
    checkFSGProceedPayment(last, { fields, values, isFSG, valid, valuesIsValid, payAction })
  }, [fields, values, isFSG])
}

/** The picker can't show a product that may no longer pay, so that the form must not keep it. */
function useSourceCheck() {
  const isLost = useSelector(state => {
    const id = state.servicePayment.values[from]
    return Boolean(id) && !isServiceSource(id, state)
  })
  useEffect(() => {
    if (isLost) changeValue({ id: from, value: undefined })
  }, [isLost])
}

/** The button that led to another step stays where it was, behind the new fields. */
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
  /** What Enter does. */
  readonly onSubmit: (() => void) | undefined
}

/** The current step of the loaded form. */
export function ServiceForm({ service, onSubmit }: ServiceFormProps) {
  const translate = useTranslator()
  const form = useSelector(({ servicePayment }) => servicePayment)
  const fields = useShownFields(service)
  useEffect(serviceCommissionPoll, [])
  useCityChargeCheck(service.isFSG)
  useSourceCheck()
  const step = useStepFocus()

  // What is still being typed is not wrong yet.
  const typed = fields.find(({ id, reqType }) => id === form.editedId && fsgAllowedChangeType(reqType))
  const { service_name, logoUrl } = form.tags
  const logo = <ServiceLogo service={{ imgUrl: logoUrl }} className="tag__icon" />
  return (
    <div ref={step} tabIndex={-1}>
      <Form
        id={`service/${service.id}`}
        fields={fields}
        values={allValuesOf(form)}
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
