import { omniSync } from '@/core/omni/omniSync'
import { leaveDraft, touchDraft } from '@/core/omni/openDraft'
import type { RootState } from '@/core/store/state'
import { getState } from '@/core/store/store'
import { isEqual } from '@/core/utils/values'
import { declareSectionedForm } from '@/forms/state/declareSectionedForm'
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
const serviceForm = declareSectionedForm<ProviderDraft>('ServicePayment', { keeps: 'draft' })

const { name } = serviceForm
const noValues: Values = {}

/** An automatic payment is another work than a payment to the same provider. No sign may lead deeper into the record. */
const sectionOf = ({ serviceId, autoPayment }: ServiceEntry) =>
  `${serviceId?.replace(/[.[\]]/g, '_')}${autoPayment ? '/auto' : ''}`

export const serviceFormOf = (entry: ServiceEntry) => serviceForm.of(sectionOf(entry))
export const openServiceForm = (state = getState()) => serviceFormOf(state.servicePayment.pageData)

const selectDraft = (state: RootState): ProviderDraft => openServiceForm(state).values(state)
export const selectEntered = (state: RootState): Values => selectDraft(state).values ?? noValues
export const selectDraftedSchedule = (state: RootState) => selectDraft(state).schedule

/** Any other payment has values of its own. */
export const isPlain = ({ templateId, paymentId, changeId, invoiceId, fsgChargeId, qrData }: ServiceEntry) =>
  !(templateId || paymentId || changeId || invoiceId || fsgChargeId || qrData)

/** The draft of the provider whose form is open. */
export const serviceDraft = {
  /** Shows the customer's own draft for a plain payment, and leaves it untouched beneath any other one. */
  open(entry: ServiceEntry) {
    const { path } = openServiceForm().draft
    omniSync.bringBack(path)
    if (!isPlain(entry)) omniSync.layAside(path)
  },

  /** Reads what the customer's other devices have entered meanwhile. */
  read: (entry: ServiceEntry) => (isPlain(entry) ? omniSync.getPath(openServiceForm().draft.path) : undefined),

  close() {
    const { draft } = openServiceForm()
    leaveDraft(draft)
    omniSync.bringBack(draft.path)
  },

  /** Whether the form holds more than what it was filled with. */
  isBegun(): boolean {
    const state = getState()
    const draft = selectDraft(state)
    if (!isPlain(state.servicePayment.pageData) || !draft.values) return false
    const initial = selectForm(state, name)?.initial?.[openServiceForm(state).section]
    return omniSync.draftAt(openServiceForm(state).draft) !== undefined || !isEqual(draft, initial, { deep: true })
  },

  /** Gives the form its first values, which are no draft yet. */
  fill: (values: Values) =>
    formActions.initialize({ form: name, section: openServiceForm().section, values: { values } }),
  clear: () => formActions.initialize({ form: name, section: openServiceForm().section, values: {} }),
  enter: (values: Values) => openServiceForm().fill({ values: { ...selectEntered(getState()), ...values } }),
  plan: (schedule: Schedule | undefined) => openServiceForm().fill({ schedule }),

  /** The provider has answered these values, so that from now on no other device may exchange them here. */
  hold(steps: number) {
    touch()
    openServiceForm().fill({ steps })
  },
}

function touch() {
  if (getState().servicePayment.fields.length > 0) touchDraft(openServiceForm().draft)
}

/** For the elements in which the customer enters the payment. A window that they have opened counts as well. */
export const draftEvents = { onPointerDownCapture: touch, onKeyDownCapture: touch, onInputCapture: touch }
