/*
 * Declares which service forms keep drafts and which parts of the charges state are shared, and
 * adapts payment drafts so that the main product isn't fixed in them.
 */
import { type DraftForm, sharedBranches } from '@/core/omni/sharedPaths'
import type { RootState } from '@/core/store/state'
import { mainProductOf, onValues, withoutFields } from '@/payments/paymentDraft'

type Item = Readonly<Record<string, unknown>>

/** Changes the entered values of each provider. `main` is the customer's main product, which all devices know. */
const onEntered = (change: (entered: Item, main: unknown) => Item) => (form: unknown, state: RootState) => {
  const main = mainProductOf(state)
  const changeDraft = onValues(entered => change(entered, main))
  // Two levels deep: the outer object is keyed by provider, and the values entered for each one
  // are changed separately.
  return onValues(drafts =>
    Object.fromEntries(Object.entries(drafts).map(([provider, draft]) => [provider, changeDraft(draft)])),
  )(form)
}

/**
 * A `__from` equal to the main product is left out on sending and filled in on restoring. A draft
 * sent with main product A thus opens with B once B is the main one, while any other choice is
 * kept, as `entered` is spread last.
 */
export const serviceDrafts = {
  ChargesUinSearchForm: {},
  ChargesTaxesIpSearchForm: {},
  ServicePayment: {
    keyEndsInStar: true,
    sendFilter: onEntered((entered, main) => (entered.__from === main ? withoutFields('__from')(entered) : entered)),
    restore: onEntered((entered, main) => ({ __from: main, ...entered })),
  },
} satisfies Readonly<Record<string, DraftForm>>

type Own = typeof serviceDrafts

/**
 * Merges these form names into the shared interface. It affects types only.
 */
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
