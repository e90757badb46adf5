import type { PathEntry } from '@/core/omni/omniActions'
import { type DraftForm, sharedBranches } from '@/core/omni/sharedPaths'
import { mainProductOf, onRecord, withoutFields } from '@/payments/paymentDraft'

export const serviceDrafts = {
  ChargesUinSearchForm: {},
  ChargesTaxesIpSearchForm: {},
} satisfies Readonly<Record<string, DraftForm>>

type Own = typeof serviceDrafts

declare module '@/core/omni/sharedPaths' {
  interface DraftForms extends Own {}
}

/** What was searched for, and which documents the customer watches. */
export const chargeBranches = sharedBranches<'charges'>(
  'charges.IP.housing.searchRequisites',
  'charges.IP.housing.tempSearchRequisites',
  'charges.IP.housing.subscription',
  'charges.IP.fines.searchRequisites',
  'charges.IP.fines.tempSearchRequisites',
  'charges.IP.fines.subscription',
  'charges.IP.taxes.searchRequisites',
  'charges.IP.taxes.subscription',
)

const withoutMainSource: PathEntry['sendFilter'] = (values, state) =>
  onRecord(record => (record.__from === mainProductOf(state) ? withoutFields('__from')(record) : record))(values)

/** One form serves all providers. An open one points its branch at the key of its own provider. */
export const servicePaymentPaths: readonly PathEntry[] = [
  { path: 'servicePayment.values', isDraft: true },
  // No branch has this path: it gives the keys of all providers their filter.
  { path: 'servPaym.v:*', sendFilter: withoutMainSource },
]
