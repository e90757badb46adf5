import { command, declareSlice } from '@/core/store/slice'
import { declareForm } from '@/forms/state/declareForm'
import { depositsState } from '../startingState'

type Picked = string | null

export interface DepositRequestValues {
  /** The words with which the names of some groups begin. */
  readonly depositMainGroup: Picked
  readonly depositGroupId: Picked
  readonly depositTypeId: Picked
  readonly fromProductId: Picked
  readonly accrualType: Picked
  readonly percentToAccountId: Picked
  readonly percentToCardId: Picked
  readonly endTransferToProductId: Picked
  readonly term: string | null
  readonly percentRate: string | null
  readonly amount: string
  /** The consent to the contract. */
  readonly tarvikOffer: boolean
  /** The consent to the text that the bank shows for the offer. */
  readonly offerSwitcher: boolean
  /** Only the bank reads it. */
  readonly termsSwitcher: boolean
}

/** It keeps its values while the customer looks elsewhere. */
export const depositRequestForm = declareForm<DepositRequestValues>('DepositRequestPage')

export interface DepositRequestState {
  /** The deposit goes on at the end of its term, where that is the customer's choice. */
  readonly prolongationSourcesSwitcher: boolean
}

export const depositRequestActions = {
  ...declareSlice('deposits.depositRequest', 'DEPOSIT_REQUEST.', {
    setProlongationSourcesSwitcher: (_, prolongationSourcesSwitcher: boolean) => ({ prolongationSourcesSwitcher }),
    requestDepositSuccess: () => depositsState.deposits.depositRequest,
  }),
  setData: command<Partial<DepositRequestValues>>('DEPOSIT_REQUEST.SET_DATA'),
}

/** What was chosen for one offer, or agreed to, does not hold for the next. */
export const withoutChoices = {
  fromProductId: null,
  accrualType: null,
  percentToAccountId: null,
  percentToCardId: null,
  endTransferToProductId: null,
  term: null,
  percentRate: null,
  tarvikOffer: false,
  offerSwitcher: false,
} satisfies Partial<DepositRequestValues>

export const withoutOffer = { ...withoutChoices, depositTypeId: null }

depositRequestForm.handleChange('depositGroupId', () => withoutOffer)
depositRequestForm.handleChange('depositTypeId', () => withoutChoices)
depositRequestForm.handle(depositRequestActions.setData, (_, values) => values)
depositRequestForm.handle(depositRequestActions.setProlongationSourcesSwitcher, (_, goesOn) =>
  goesOn ? { endTransferToProductId: null } : {},
)
depositRequestForm.handleRecord(depositRequestActions.requestDepositSuccess, () => ({}))
