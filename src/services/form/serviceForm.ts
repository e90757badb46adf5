import { omniSync } from '@/core/omni/omniSync'
import { leaveDraft, touchDraft } from '@/core/omni/openDraft'
import type { RootState } from '@/core/store/state'
import { getState } from '@/core/store/store'
import { isEqual } from '@/core/utils/values'
import { declareForm, draftOf } from '@/forms/state/declareForm'
import { formActions, selectForm } from '@/forms/state/formSlice'
import type { Schedule } from '@/payments/periodic/scheduleSlice'
import type { Values } from './serviceFields'
import type { ServiceEntry } from './servicePaymentSlice'

/** What the customer has entered for one provider. */
interface ProviderDraft {
  /** By field. The ids are the provider's and may hold any sign, so that no path leads to a single value. */
  readonly values?: Values | undefined
  readonly schedule?: Schedule | undefined
  /** How many steps the provider has answered. */
  readonly steps?: number
}

/** Each provider has a section. What stays on this device, such as a password, is in the slice of the open form. */
export const serviceForm = declareForm<Readonly<Record<string, ProviderDraft>>>('ServicePayment', { keeps: 'draft' })

const { name } = serviceForm
const empty: ProviderDraft = {}
const noValues: Values = {}

/** An automatic payment is another work than a payment to the same provider. No sign may lead deeper into the record. */
const sectionOf = ({ serviceId, autoPayment }: ServiceEntry) =>
  `${serviceId?.replace(/[.[\]]/g, '_')}${autoPayment ? '/auto' : ''}`
const openSection = (state = getState()) => sectionOf(state.servicePayment.pageData)

const selectDraft = (state: RootState): ProviderDraft => serviceForm.values(state)[openSection(state)] ?? empty
export const selectEntered = (state: RootState): Values => selectDraft(state).values ?? noValues
export const selectDraftedSchedule = (state: RootState) => selectDraft(state).schedule

/** Any other payment has values of its own. */
const isPlain = ({ templateId, paymentId, changeId, invoiceId, fsgChargeId, qrData }: ServiceEntry) =>
  !(templateId || paymentId || changeId || invoiceId || fsgChargeId || qrData)

const change = (changes: ProviderDraft) =>
  formActions.change({ form: name, field: openSection(), value: { ...selectDraft(getState()), ...changes } })

/** The draft of the provider whose form is open. */
export const serviceDraft = {
  place: () => draftOf(serviceForm, openSection()),

  /** Shows the customer's own draft for a plain payment, and leaves it untouched beneath any other one. */
  open(entry: ServiceEntry) {
    const { path } = draftOf(serviceForm)
    omniSync.bringBack(path)
    if (!isPlain(entry)) omniSync.layAside(path)
  },

  /** Reads what the customer's other devices have entered meanwhile. */
  read: (entry: ServiceEntry) => (isPlain(entry) ? omniSync.getPath(draftOf(serviceForm).path) : undefined),

  close() {
    leaveDraft(serviceDraft.place())
    omniSync.bringBack(draftOf(serviceForm).path)
  },

  /** Whether the form holds more than what it was filled with. */
  isBegun(): boolean {
    const state = getState()
    const draft = selectDraft(state)
    if (!isPlain(state.servicePayment.pageData) || !draft.values) return false
    const initial = selectForm(state, name)?.initial?.[openSection(state)]
    return omniSync.draftAt(serviceDraft.place()) !== undefined || !isEqual(draft, initial, { deep: true })
  },

  /** Gives the form its first values, which are no draft yet. */
  fill: (values: Values) => formActions.initialize({ form: name, formKey: openSection(), values: { values } }),
  clear: () => formActions.initialize({ form: name, formKey: openSection(), values: {} }),
  enter: (values: Values) => change({ values: { ...selectEntered(getState()), ...values } }),
  plan: (schedule: Schedule | undefined) => change({ schedule }),

  /** The provider has answered these values, so that from now on no other device may exchange them here. */
  hold(steps: number) {
    touch()
    change({ steps })
  },
}

function touch() {
  if (getState().servicePayment.fields.length > 0) touchDraft(serviceDraft.place())
}

/** For the elements in which the customer enters the payment. A window that they have opened counts as well. */
export const draftEvents = { onPointerDownCapture: touch, onKeyDownCapture: touch, onInputCapture: touch }
