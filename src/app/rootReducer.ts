/*
 * Makes the reducer of the whole store. Without a tree it first joins the starting parts of all
 * subjects, and then `reduceSlices` gets the tree and the action. Of two parts with the same
 * top-level key, the later spread replaces the earlier one whole. That is why `payments` is joined
 * once more at the end: without it, the branch from `fpsState` would push out those from
 * `transfersState` and `brokerageState`.
 */
import { accountsState } from '@/accounts/startingState'
import { authState } from '@/auth/startingState'
import { brokerageState } from '@/brokerage/startingState'
import { cardsState } from '@/cards/startingState'
import { catalogueState } from '@/catalogue/startingState'
import { confirmationState } from '@/confirmation/startingState'
import { coreState } from '@/core/startingState'
import type { Reducer } from '@/core/store/action'
import { reduceSlices } from '@/core/store/slice'
import type { RootState } from '@/core/store/state'
import { creditsState } from '@/credits/startingState'
import { depositsState } from '@/deposits/startingState'
import { documentsState } from '@/documents/startingState'
import { formsState } from '@/forms/startingState'
import { fpsState } from '@/fps/startingState'
import { historyState } from '@/history/startingState'
import { homeState } from '@/home/startingState'
import { insuranceState } from '@/insurance/startingState'
import { mapState } from '@/map/startingState'
import { messagingState } from '@/messaging/startingState'
import { navigationState } from '@/navigation/startingState'
import { paymentsState } from '@/payments/startingState'
import { platformState } from '@/platform/startingState'
import { productPagesState } from '@/productPages/startingState'
import { productsState } from '@/products/startingState'
import { profileState } from '@/profile/startingState'
import { servicesState } from '@/services/startingState'
import { transfersState } from '@/transfers/startingState'
import { uiState } from '@/ui/startingState'

/** The whole starting tree, made from the part of each subject. A branch without a starting value does not compile. */
const startingTree = (): RootState => ({
  ...coreState,
  ...platformState,
  ...navigationState,
  ...uiState,
  ...formsState,
  ...productsState,
  ...documentsState,
  ...confirmationState,
  ...historyState,
  ...paymentsState,
  ...accountsState,
  ...cardsState,
  ...creditsState,
  ...depositsState,
  ...brokerageState,
  ...insuranceState,
  ...messagingState,
  ...productPagesState,
  ...profileState,
  ...mapState,
  ...servicesState,
  ...homeState,
  ...authState,
  ...catalogueState,
  ...transfersState,
  ...fpsState,
  payments: { ...transfersState.payments, ...fpsState.payments, ...brokerageState.payments },
})

/**
 * The default is worked out at each call with an undefined tree, so a new store gets a new top
 * object. The branches inside, apart from `payments`, are the very objects of the imported parts,
 * so a slice has to return a changed copy and never write into its branch.
 */
export const rootReducer: Reducer<RootState> = (tree = startingTree(), action) => reduceSlices(tree, action)
