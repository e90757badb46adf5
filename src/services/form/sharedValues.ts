import { omniActions } from '@/core/omni/omniActions'
import { omniSync } from '@/core/omni/omniSync'
import { knownDraft, touchDraft } from '@/core/omni/openDraft'
import { dispatch, getState } from '@/core/store/store'
import { isRecord } from '@/core/utils/paths'
import { isSameValue } from '@/forms/state/reinitialize'
import type { Values } from './serviceFields'
import { servicePaymentFieldNames } from './servicePaymentFieldNames'
import type { ServiceEntry } from './servicePaymentSlice'

const { additionalFields, additionalFieldsIds, periodPaymentId } = servicePaymentFieldNames
const path = 'servicePayment.values'

export const serviceDraft = { path }

const placeOf = ({ serviceId }: ServiceEntry) => ({ path, id: `servPaym.v:${serviceId}` })

/** What belongs to the draft itself and is no value of the form. */
const draftEntries: readonly string[] = ['__draft', '__parts', '__ended']

/** The fee is asked for again, and an offer is accepted where it is paid. */
const entered = (values: unknown): Values =>
  Object.fromEntries(
    Object.entries(isRecord(values) ? values : {}).filter(
      ([id]) => id === additionalFields.from || !additionalFieldsIds.has(id),
    ),
  )

/** Any other payment has values of its own. */
const isPlain = ({ templateId, paymentId, changeId, invoiceId, fsgChargeId }: ServiceEntry) =>
  !(templateId || paymentId || changeId || invoiceId || fsgChargeId)

interface SavedValues {
  readonly id?: string | undefined
  readonly values: Values
  readonly schedule?: unknown
}

export const nothingSaved: SavedValues = { values: {} }

function savedIn(saved: unknown): SavedValues {
  const id = omniSync.savedId(saved)
  if (id === undefined) return nothingSaved
  const values = Object.entries(entered(saved)).filter(([name]) => !draftEntries.includes(name))
  const parts = isRecord(saved) && isRecord(saved.__parts) ? saved.__parts : {}
  return { id, values: Object.fromEntries(values), schedule: parts[`periodicPayment.${periodPaymentId}`] }
}

/** A plain payment that is begun on one device can be finished on another. Each provider has its own draft. */
export const sharedValues = {
  /** The form is left, or another one is loaded: from now on its values are not the customer's work. */
  stop: () => dispatch(omniActions.adopt(path, undefined)),

  async read(entry: ServiceEntry): Promise<SavedValues> {
    if (!isPlain(entry)) return nothingSaved
    const [saved] = Object.values((await omniSync.getPath(placeOf(entry), { writeToState: false })) ?? {})
    return savedIn(saved)
  },

  /** Whether another device has changed the draft that the open form shows. */
  async hasChanged(entry: ServiceEntry): Promise<boolean> {
    if (!isPlain(entry)) return false
    const answer = await omniSync.getPath(placeOf(entry), { writeToState: false })
    if (!answer || knownDraft(serviceDraft)?.isHeld) return false
    const { id, values } = savedIn(Object.values(answer)[0])
    const shown = getState().servicePayment.values
    return (
      id !== knownDraft(serviceDraft)?.id || Object.keys(values).some(name => !isSameValue(values[name], shown[name]))
    )
  },

  start(entry: ServiceEntry, id: string | undefined) {
    if (!isPlain(entry)) return
    omniSync.changeConfig(path, {
      id: placeOf(entry).id,
      isDraft: true,
      parts: { [`periodicPayment.${periodPaymentId}`]: undefined },
      filter: entered,
    })
    dispatch(omniActions.adopt(path, id))
  },
}

const touch = () => touchDraft(serviceDraft)

/** For the elements in which the customer enters the payment. A window that they have opened counts as well. */
export const draftEvents = { onPointerDownCapture: touch, onKeyDownCapture: touch, onInputCapture: touch }
