import { createSelector } from '@/core/store/createSelector'
import { type FetchStatus, fetchStatuses } from '@/core/store/fetchStatus'
import { declareSlice } from '@/core/store/slice'
import type { RootState } from '@/core/store/state'
import { getState } from '@/core/store/store'
import type { TransferCommission } from '@/documents/documentRecords'
import { FieldValidator } from '@/forms/builder/validator/FieldValidator'
import type { ServiceRecord } from '@/payments/providers/serviceRecords'
import { servicesState } from '../startingState'
import { isGiven, type ServiceField, type ServiceTags, type Values } from './serviceFields'
import { selectEntered, serviceDraft } from './serviceForm'
import { servicePaymentFieldNames } from './servicePaymentFieldNames'
import type { ServicePaymentForms } from './servicePaymentRequest'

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
  readonly defaults: Values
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
  /** What the server has put into the fields. */
  readonly defaults: Values
  /** What the customer has entered for this device alone: passwords, the consent to an offer. Also the fee. */
  readonly ownValues: Values
  /** The fields whose errors show. */
  readonly checkedIds: readonly string[]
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

const { additionalFields: own, additionalFieldsIds } = servicePaymentFieldNames
const validator = new FieldValidator()

const addStep = (state: State, { fields, defaults, tags = {}, buttonBack, ...step }: ServiceStep): State => ({
  ...state,
  ...step,
  tags,
  fields: [...state.fields, ...fields],
  defaults: { ...state.defaults, ...defaults },
  stepFields: [...state.stepFields, fields.length],
  buttonBack: [...state.buttonBack, buttonBack],
  checkedIds: [],
})

const withOwn = (state: State, values: Values): State => ({ ...state, ownValues: { ...state.ownValues, ...values } })

const withChecked = (state: State, id: string): State =>
  state.checkedIds.includes(id) ? state : { ...state, checkedIds: [...state.checkedIds, id] }

interface LoadedForm extends Pick<State, 'templateName' | 'refusal'> {
  readonly service: ServiceRecord
  readonly pageData: ServiceEntry
  /** Undefined if the service can't be paid now. */
  readonly firstStep: ServiceStep | undefined
}

const initial = servicesState.servicePayment

const slice = declareSlice('servicePayment', 'SERVICE_PAYMENT.', {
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
    const { fields, stepFields, buttonBack, defaults } = state
    if (stepFields.length < 2) return state
    const kept = fields.slice(0, fields.length - (stepFields.at(-1) ?? 0))
    return {
      ...state,
      fields: kept,
      // The server may send others next time.
      defaults: Object.fromEntries(Object.entries(defaults).filter(([id]) => kept.some(field => field.id === id))),
      stepFields: stepFields.slice(0, -1),
      buttonBack: buttonBack.slice(0, -1),
      buttonNext: true,
    }
  },
  setConfirmToken: (state, confirmToken: string) => ({ ...state, confirmToken }),
  setProgress: (state, payInProgress: boolean) => ({ ...state, payInProgress }),

  setOwnValues: withOwn,
  setCommission: (state, commission: TransferCommission) => withOwn(state, { [own.commission]: commission }),
  markEdited: (state, id: string) => ({ ...withChecked(state, id), editedId: id }),
  validateValue: (state, id: string) => ({ ...withChecked(state, id), editedId: undefined }),
  markChecked: (state, checkedIds: readonly string[]) => ({ ...state, editedId: undefined, checkedIds }),
  forgetValues: state => ({ ...state, defaults: {}, ownValues: {}, checkedIds: [] }),

  favoriteSet: (state, isFavorite: boolean) =>
    state.service ? { ...state, service: { ...state.service, isFavorite } } : state,
  setNewTemplateName: (state, newTemplateName: Id) => ({ ...state, newTemplateName }),
  setFrequent: (state, frequent: boolean) => ({ ...state, frequent }),
  /** Makes the form that of a template. */
  setTemplateParameters: (state, { id, name }: { readonly id: Id; readonly name: string }) => ({
    ...withOwn(state, { [own.templateName]: name }),
    fields: state.fields.map(field => (field.id === own.templateName ? { ...field, visible: true } : field)),
    pageData: { ...state.pageData, templateId: id },
    templateName: name,
    newTemplateName: undefined,
  }),
})

const selectFields = ({ servicePayment }: RootState) => servicePayment.fields

/** What the fields show: the customer's own words before the server's, except where only the server may speak. */
export const selectValues = createSelector(
  [
    selectFields,
    ({ servicePayment }: RootState) => servicePayment.defaults,
    ({ servicePayment }: RootState) => servicePayment.ownValues,
    selectEntered,
  ],
  (fields, defaults, ownValues, entered): Values => {
    const given = fields.filter(field => isGiven(field) && !field.keepsValue)
    return { ...defaults, ...entered, ...ownValues, ...Object.fromEntries(given.map(({ id }) => [id, defaults[id]])) }
  },
)

const selectResults = createSelector([selectFields, selectValues], (fields, values) =>
  fields.map(field => ({ field, ...validator.check(values[field.id], field, values) })),
)

/** The open form with its values and what is wrong with them. */
export const selectOpenForm = createSelector(
  [({ servicePayment }: RootState) => servicePayment, selectValues, selectResults],
  (form, values, results) => {
    const counted = results.filter(({ field }) => !field.notValidate)
    const shown = results.filter(({ field }) => form.checkedIds.includes(field.id))
    return {
      ...form,
      values,
      valid: Object.fromEntries(counted.map(({ field, valid }) => [field.id, valid])),
      errors: Object.fromEntries(shown.map(({ field, errors }) => [field.id, errors])),
      valuesIsValid: results.length > 0 && counted.every(({ valid }) => valid),
    }
  },
)

/** What a request is made from. */
export const selectForms = (state: RootState): ServicePaymentForms => ({
  servicePayment: selectOpenForm(state),
  periodicPayment: state.periodicPayment,
})

/** What the bank itself keeps or the customer has to say anew belongs to no draft, and a password to no other device. */
const staysHere = (id: string, field: ServiceField | undefined) =>
  field?.type === 'password' || (additionalFieldsIds.has(id) && id !== own.from)

export const servicePaymentActions = {
  ...slice,

  changeValue({ id, value }: { readonly id: string; readonly value: unknown }) {
    const state = getState()
    const field = selectFields(state).findLast(one => one.id === id)
    const changed = { [id]: validator.check(value, field, selectValues(state)).value }
    if (staysHere(id, field)) slice.setOwnValues.secretly(changed)
    else serviceDraft.enter(changed)
    slice.markEdited(id)
  },

  /** Shows what is wrong. With `onchange` only the fields count that the server needs to answer a change. */
  validateForm({ onchange = false }: { readonly onchange?: boolean | undefined } = {}): boolean {
    const counted = selectResults(getState()).filter(({ field }) =>
      onchange ? field.validateOnPay : !field.notValidate,
    )
    slice.markChecked(counted.map(({ field }) => field.id))
    return counted.every(({ valid }) => valid)
  },

  /** Called when the bank has the payment. */
  resetForm() {
    serviceDraft.clear()
    slice.forgetValues()
  },
}

/** Until the provider's form asks for a sum, its steps only gather what the sum is made from. */
export const selectHasSum = (state: RootState): boolean => selectFields(state).some(({ isAmount }) => isAmount)

export const selectCurrentFields = createSelector(
  [selectFields, ({ servicePayment }: RootState) => servicePayment.stepFields],
  (fields, stepFields) => fields.slice(fields.length - (stepFields.at(-1) ?? 0)),
)
