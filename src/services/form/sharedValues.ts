import { omniSync } from '@/core/omni/omniSync'
import { getState } from '@/core/store/store'
import { isRecord } from '@/core/utils/paths'
import type { Values } from './serviceFields'
import { servicePaymentFieldNames } from './servicePaymentFieldNames'
import type { ServiceEntry } from './servicePaymentSlice'

const { additionalFields, additionalFieldsIds } = servicePaymentFieldNames
const path = 'servicePayment.values'

const placeOf = ({ serviceId }: ServiceEntry) => ({ path, id: `servPaym.v:${serviceId}` })

/** Drops the client's own fields except the source: another device asks for the fee and the acceptance itself. */
const entered = (values: unknown): Values =>
  Object.fromEntries(
    Object.entries(isRecord(values) ? values : {}).filter(
      ([id]) => id === additionalFields.from || !additionalFieldsIds.has(id),
    ),
  )

/** Only a payment that wasn't opened from a template, a past payment or a bill is shared. */
const isPlain = ({ templateId, paymentId, changeId, invoiceId, fsgChargeId }: ServiceEntry) =>
  !(templateId || paymentId || changeId || invoiceId || fsgChargeId)

/** A plain payment that is begun on one device can be finished on another. Each provider has its own saved values. */
export const sharedValues = {
  stop(entry: ServiceEntry) {
    omniSync.sync(path, false)
    // The late answer to an earlier form's request switches the sharing on again: there must be nothing to share then.
    omniSync.changeConfig(path, { id: placeOf(entry).id, filter: () => undefined })
  },

  async read(entry: ServiceEntry): Promise<Values> {
    if (!isPlain(entry)) return {}
    const saved = await omniSync.getPath(placeOf(entry), { writeToState: false }).catch(() => undefined)
    return entered(Object.values(saved ?? {})[0])
  },

  start(entry: ServiceEntry) {
    if (!isPlain(entry)) return
    omniSync.changeConfig(path, { id: placeOf(entry).id, filter: entered })
    omniSync.sync(path, true)
  },

  /** The shared values to remove from all devices while the bank may be signing the open form. */
  ofOpenForm() {
    return omniSync.isShared(path) ? [placeOf(getState().servicePayment.pageData)] : undefined
  },
}
