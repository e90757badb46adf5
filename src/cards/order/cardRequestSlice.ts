/*
 * Keeps what an order needs outside its pages: the loaded terms, the step of each kind of order,
 * the fee, and a form with a section of values per form code. Plain state changes go through the
 * slice, while filling the form is a separate command that the form handles itself. That handler
 * starts a section over for another card but carries over whatever isn't bound to a single card.
 */
import type { Amount } from '@/core/money'
import { command, declareSlice } from '@/core/store/slice'
import { getIn, isRecord, setIn } from '@/core/utils/paths'
import { type Fee, feeHandlers } from '@/documents/commission/fee'
import type { Picture } from '@/forms/attachments/ImageUploadField'
import type { RequisiteGroup } from '@/forms/requisites/descriptors'
import { filterValuesByVersions } from '@/forms/requisites/versions'
import { declareSectionedForm } from '@/forms/state/declareSectionedForm'
import type { CardDeliveryValues } from '../delivery/cardDelivery'
import type { MainValues } from './mainFields'
import type { CardRequestInitData, OrderTerms } from './orderRecords'

/**
 * The fee isn't kept by form code: its fields lie directly in this state, so there is one fee at a
 * time, whichever order is open.
 */
export interface CardRequestState extends Fee {
  /** These two are of the order that was opened last. */
  readonly cardTerms: readonly OrderTerms[]
  readonly initFormData: CardRequestInitData
  /** By form code. 0 is the step of the card; the others are those of its questionnaire. */
  readonly steps: Readonly<Record<string, number>>
}

/** The form holds these for each form code, and beside them the answers to each group of the questionnaire. */
export interface CardRequestValues extends MainValues, CardDeliveryValues {
  readonly cardEmbossedName: string
  readonly firstPaySum: Amount
  readonly firstPayFrom: string | null
  readonly accountId: string | null
  readonly cardMntPaySchemeId: string | null
  readonly restTransferDest: string | null
  readonly image: Picture | null
  readonly blockPassQuestionId: string | null
  readonly blockPassQuestionOther: string
  readonly blockPass: string
  /** By the limits' ids. */
  readonly limitsSum: Readonly<Record<string, Amount>>
  readonly codeWord: string
  readonly phoneIsAvailable: boolean
  readonly phoneNumberSet: readonly string[]
  /** The credit limit. */
  readonly amount: Amount
  readonly offerSwitcher: boolean
}

/**
 * Partial, because a section starts out empty and is emptied again when the order is signed.
 */
export type OrderValues = Partial<CardRequestValues>

/** True for what the customer chooses for one card and chooses anew for another. The rest holds for any card. */
const isOfOneCard = {
  cardProductId: true,
  paymentSystemTypeId: true,
  cardTypeId: true,
  cardCurrencyId: true,
  debetProductId: true,
  creditProductId: true,
  cardEmbossedName: true,
  firstPaySum: true,
  firstPayFrom: true,
  accountId: true,
  cardMntPaySchemeId: true,
  restTransferDest: true,
  image: true,
  blockPassQuestionId: true,
  blockPassQuestionOther: true,
  blockPass: true,
  limitsSum: true,
  codeWord: true,
  phoneIsAvailable: true,
  phoneNumberSet: true,
  amount: true,
  offerSwitcher: true,
  selectedDeliveryType: true,
  selectedDeliveryRegion: true,
  selectedDeliveryDivision: true,
  countryCode: false,
  zip: true,
  state: true,
  place: true,
  address: true,
  addressAdd: true,
  phone: true,
  fax: true,
  email: true,
} satisfies Record<keyof CardRequestValues, boolean>

/**
 * Complete by construction: satisfies refuses a table that lacks a key of CardRequestValues, so a
 * new field can't be added without deciding whether it belongs to one card.
 */
const orderFields = Object.keys(isOfOneCard)
/**
 * The same names without those marked false, so countryCode is absent here.
 */
const fieldsOfOneCard = Object.entries(isOfOneCard).flatMap(([name, isOwn]) => (isOwn ? name : []))

export const cardRequestForm = declareSectionedForm<CardRequestValues>('CardRequestPage', { keeps: 'visit' })

interface OfOrder {
  readonly formCode: string
}

interface Filling extends OfOrder {
  /** Take the place of all standard fields. */
  readonly values: OrderValues
  /** Of the chosen program; absent while there is none. */
  readonly requisiteGroups: readonly RequisiteGroup[] | undefined
}

/**
 * Kept in a constant because it is used twice: its handlers become actions of the slice, and
 * requestCardSuccess calls one of them directly.
 */
const fee = feeHandlers<CardRequestState>()

export const cardRequestActions = {
  ...declareSlice('cards.cardRequest', 'CARD_REQUEST.', {
    ...fee,
    // Both parts arrive in one action, so the terms and the initial data in the state are of the
    // same order.
    setLoadedData: (state, loaded: Pick<CardRequestState, 'cardTerms' | 'initFormData'>) => ({ ...state, ...loaded }),
    // Copies the other steps, so moving within one order leaves the rest where they were.
    goToStep: (state, { formCode, step }: OfOrder & { readonly step: number }) => ({
      ...state,
      steps: { ...state.steps, [formCode]: step },
    }),
    // A finished order returns to the step of the card and drops its fee, so that the next order
    // doesn't begin with either.
    requestCardSuccess: (state, { formCode }: OfOrder) => ({
      ...fee.clearCommission(state),
      steps: { ...state.steps, [formCode]: 0 },
    }),
  }),
  fillForm: command<Filling>('CARD_REQUEST.FILL_FORM'),
}

// Rebuilds one section of the form in a single change, leaving the sections of other form codes
// untouched.
cardRequestForm.handleRecord(cardRequestActions.fillForm, (record, { formCode, values, requisiteGroups }) => {
  const stored = getIn(record.values, formCode)
  // Works by exclusion: names that the table doesn't know, such as the answers to a questionnaire,
  // stay along with the country.
  const lasting = Object.entries(isRecord(stored) ? stored : {}).filter(([name]) => !fieldsOfOneCard.includes(name))
  // New values win over lasting ones. A stored zip, countryCode 643 and travel answers, filled
  // with firstPaySum 10.00, become countryCode, travel and firstPaySum; the zip is gone.
  const filled = { ...Object.fromEntries(lasting), ...values }
  const trees = isRecord(record.versions) ? record.versions : {}
  const known = trees[formCode]
  // Without a program there are no groups to filter by, so the answers and their versions stay as
  // they are. With one, the filter also gets orderFields, to tell standard fields from answers.
  const filtered =
    requisiteGroups && filterValuesByVersions(filled, Array.isArray(known) ? known : [], orderFields, requisiteGroups)
  // What was recorded per field is reset for this section, since it described the previous values.
  // Versions are replaced only if the filter has run.
  return {
    ...record,
    fields: setIn(record.fields ?? {}, formCode, {}),
    values: setIn(record.values ?? {}, formCode, filtered?.values ?? filled),
    versions: filtered ? { ...trees, [formCode]: filtered.versions } : trees,
  }
})
