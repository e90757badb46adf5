import { command, declareSlice } from '@/core/store/slice'
import { declareForm } from '@/forms/state/declareForm'
import { depositsState } from '../startingState'

type Picked = string | null

export interface DepositRequestValues {
  /** The words with which the names of several groups begin. */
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
  /** The customer agrees to the contract. */
  readonly tarvikOffer: boolean
  /** The customer agrees to the text that the bank shows for the offer. */
  readonly offerSwitcher: boolean
  /** Used only by the bank. */
  readonly termsSwitcher: boolean
}

/** Keeps its values when the customer leaves the page. */
export const depositRequestForm = declareForm<DepositRequestValues>('DepositRequestPage', { keeps: 'draft' })

export interface DepositRequestState {
  /** The deposit is prolonged at the end of its term, if the customer can choose that. */
  readonly prolongationSourcesSwitcher: boolean
}

export const depositRequestActions = {
  ...declareSlice('deposits.depositRequest', 'DEPOSIT_REQUEST.', {
    setProlongationSourcesSwitcher: (_, prolongationSourcesSwitcher: boolean) => ({ prolongationSourcesSwitcher }),
    requestDepositSuccess: () => depositsState.deposits.depositRequest,
  }),
  setData: command<Partial<DepositRequestValues>>('DEPOSIT_REQUEST.SET_DATA'),
}

/** Clears what was chosen or agreed to for another offer. */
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
