import { createSelector } from '@/core/store/createSelector'
import { type FetchStatus, fetchStatuses } from '@/core/store/fetchStatus'
import { declareSlice } from '@/core/store/slice'
import type { RootState } from '@/core/store/state'
import type { TransferCommission } from '@/documents/documentRecords'
import { FieldValidator } from '@/forms/builder/validator/FieldValidator'
import type { ServiceRecord } from '@/payments/providers/serviceRecords'
import { servicesState } from '../startingState'
import { isGiven, type ServiceField, type ServiceTags, type Values } from './serviceFields'
import { servicePaymentFieldNames } from './servicePaymentFieldNames'

type Id = string | undefined

/** What the page was opened with. */
export interface ServiceEntry {
  readonly serviceId?: Id
  readonly templateId?: Id
  /** The payment to repeat. */
  readonly paymentId?: Id
  /** The product to pay from, where the caller has decided it. */
  readonly sourceId?: Id
  readonly invoiceId?: Id
  /** The automatic payment to change. */
  readonly changeId?: Id
  readonly fsgChargeId?: Id
  /** What a receipt's code holds. */
  readonly qrData?: Values | undefined
  /** An automatic payment is ordered instead of a payment. */
  readonly autoPayment?: boolean
}

export interface ServiceStep {
  readonly fields: readonly ServiceField[]
  /** The initial values of the fields. */
  readonly values: Values
  readonly tags?: ServiceTags | undefined
  readonly buttonNext: boolean
  readonly buttonBack: boolean
  readonly confirmToken: Id
}

export interface ServicePaymentState {
  readonly pageData: ServiceEntry
  readonly fetchStatus: FetchStatus
  readonly notAvailableForPay: boolean
  /** Why the bill can't be paid, in the bank's words. */
  readonly refusal?: string | undefined
  readonly service?: ServiceRecord
  /** The fields of all steps so far, one after another. */
  readonly fields: readonly ServiceField[]
  /** How many fields each step has. The last step is the current one. */
  readonly stepFields: readonly number[]
  readonly buttonNext: boolean
  /** Whether each step has a button that leads back. */
  readonly buttonBack: readonly boolean[]
  readonly tags: ServiceTags
  readonly confirmToken?: Id
  /** Shared with the customer's other devices. */
  readonly values: Values
  /** The values of password fields, which are not shared. */
  readonly secrets: Values
  readonly errors: Readonly<Record<string, readonly string[] | undefined>>
  readonly valid: Readonly<Record<string, boolean>>
  readonly valuesIsValid: boolean
  /** The field that was changed last, until it is left. */
  readonly editedId?: Id
  /** A step or the payment is on its way, or being confirmed. */
  readonly payInProgress: boolean
  readonly templateName?: Id
  readonly newTemplateName?: Id
  readonly frequent: boolean
}

declare module '@/core/store/state' {
  interface RootState {
    readonly servicePayment: ServicePaymentState
  }
}

type State = ServicePaymentState

const { additionalFields: own } = servicePaymentFieldNames
const validator = new FieldValidator()

export const allValuesOf = ({ values, secrets }: State): Values => ({ ...values, ...secrets })

function withValues(state: State, changed: Values): State {
  const isSecret = (id: string) => state.fields.some(field => field.id === id && field.type === 'password')
  const values = { ...state.values }
  const secrets = { ...state.secrets }
  for (const [id, value] of Object.entries(changed)) {
    delete values[id]
    Object.assign(isSecret(id) ? secrets : values, { [id]: value })
  }
  return { ...state, values, secrets }
}

function checkFields(state: State, onchange = false) {
  const values = allValuesOf(state)
  return state.fields
    .filter(field => (onchange ? field.validateOnPay : !field.notValidate))
    .map(field => ({ id: field.id, ...validator.check(values[field.id], field, values) }))
}

const withValidity = (state: State, results = checkFields(state)): State => ({
  ...state,
  valid: Object.fromEntries(results.map(({ id, valid }) => [id, valid])),
  valuesIsValid: results.every(({ valid }) => valid),
})

function withChecked(state: State, id: string, given: unknown): State {
  const field = state.fields.findLast(one => one.id === id)
  const { value, errors } = validator.check(given, field, allValuesOf(state))
  // Leaving an empty field doesn't change it, though the check returns null as its value.
  const isSame = given === undefined && allValuesOf(state)[id] === undefined
  return withValidity({
    ...(isSame ? state : withValues(state, { [id]: value })),
    errors: { ...state.errors, [id]: errors },
  })
}

/** Drops the values that the server has put into these fields, since it may send others next time. */
export const withoutDefaults = (values: Values, fields: readonly ServiceField[]): Values =>
  Object.fromEntries(
    Object.entries(values).filter(
      ([id, value]) => !fields.some(field => field.id === id && (isGiven(field) || field.defVal === value)),
    ),
  )

function addStep(state: State, { fields, values, tags = {}, buttonBack, ...step }: ServiceStep): State {
  const stepFields = [...state.stepFields, fields.length]
  const next = { ...state, ...step, tags, stepFields, fields: [...state.fields, ...fields], errors: {} }
  return withValidity(withValues({ ...next, buttonBack: [...state.buttonBack, buttonBack] }, values))
}

interface LoadedForm extends Pick<State, 'templateName' | 'refusal'> {
  readonly service: ServiceRecord
  readonly pageData: ServiceEntry
  /** Undefined if the service can't be paid now. */
  readonly firstStep: ServiceStep | undefined
}

const initial = servicesState.servicePayment

export const servicePaymentActions = declareSlice('servicePayment', 'SERVICE_PAYMENT.', {
  startFetch: (_, pageData: ServiceEntry) => ({ ...initial, pageData, fetchStatus: fetchStatuses.FETCHING }),
  setServiceData(state, { firstStep, ...form }: LoadedForm) {
    const loaded = { ...state, ...form, fetchStatus: fetchStatuses.FETCHED, notAvailableForPay: !firstStep }
    return firstStep ? addStep(loaded, firstStep) : loaded
  },
  setRefused: (state, refusal: string | undefined) => ({
    ...state,
    fetchStatus: fetchStatuses.FETCHED,
    notAvailableForPay: true,
    refusal,
  }),
  setError: state => ({ ...state, fetchStatus: fetchStatuses.FETCH_ERROR }),
  resetState: () => initial,

  addStep,
  removeStep(state) {
    const { fields, stepFields, buttonBack, values } = state
    if (stepFields.length < 2) return state
    const kept = fields.length - (stepFields.at(-1) ?? 0)
    return {
      ...state,
      fields: fields.slice(0, kept),
      values: withoutDefaults(values, fields.slice(kept)),
      stepFields: stepFields.slice(0, -1),
      buttonBack: buttonBack.slice(0, -1),
      buttonNext: true,
    }
  },
  setConfirmToken: (state, confirmToken: string) => ({ ...state, confirmToken }),
  setProgress: (state, payInProgress: boolean) => ({ ...state, payInProgress }),

  changeValue: (state, { id, value }: { readonly id: string; readonly value: unknown }) => ({
    ...withChecked(state, id, value),
    editedId: id,
  }),
  validateValue: (state, id: string) => ({ ...withChecked(state, id, allValuesOf(state)[id]), editedId: undefined }),
  /** With `onchange` checks only the fields that the server needs to answer a change. */
  validateForm(state, { onchange = false }: { readonly onchange?: boolean | undefined }) {
    const results = checkFields(state, onchange)
    const corrected = results.filter(({ value }) => typeof value === 'string').map(({ id, value }) => [id, value])
    const errors = Object.fromEntries(results.map(({ id, errors }) => [id, errors]))
    return withValidity({ ...withValues(state, Object.fromEntries(corrected)), errors, editedId: undefined }, results)
  },
  resetForm: state => ({ ...state, values: {}, secrets: {}, valuesIsValid: false }),
  setCommission: (state, commission: TransferCommission) => withValues(state, { [own.commission]: commission }),

  favoriteSet: (state, isFavorite: boolean) =>
    state.service ? { ...state, service: { ...state.service, isFavorite } } : state,
  setNewTemplateName: (state, newTemplateName: Id) => ({ ...state, newTemplateName }),
  setFrequent: (state, frequent: boolean) => ({ ...state, frequent }),
  /** Makes the form that of a template. */
  setTemplateParameters: (state, { id, name }: { readonly id: Id; readonly name: string }) => ({
    ...withValues(state, { [own.templateName]: name }),
    fields: state.fields.map(field => (field.id === own.templateName ? { ...field, visible: true } : field)),
    pageData: { ...state.pageData, templateId: id },
    templateName: name,
    newTemplateName: undefined,
  }),
})

/** Until the provider's form asks for a sum, its steps only gather what the sum is made from. */
export const selectHasSum = ({ servicePayment }: RootState): boolean =>
  servicePayment.fields.some(({ isAmount }) => isAmount)

export const selectCurrentFields = createSelector(
  [(state: RootState) => state.servicePayment.fields, (state: RootState) => state.servicePayment.stepFields],
  (fields, stepFields) => fields.slice(fields.length - (stepFields.at(-1) ?? 0)),
)
