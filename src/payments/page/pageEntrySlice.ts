import { type ActionHandlers, createActionReducer } from '@/core/store/createReducer'
import type { RootState } from '@/core/store/state'
import type { PaymentPageId } from '../paymentPages'
import type { SavedTemplate, TransferTemplate } from '../templates/transferTemplate'

/** What a payment page keeps beside its form: the template it works on and how a new one shall be saved. */
export interface PaymentTemplateState {
  readonly template: TransferTemplate | null
  readonly saveTemplateSwitcher: boolean
  readonly saveTemplateName: string
  /** Of the template that was saved on this page. */
  readonly saveTemplateId: string | null
  /** The new template shall be at hand on the main page. */
  readonly frequentTemplateSwitcher: boolean
  readonly trustedRecipientsSearchText: string
  readonly trustedRecipientsOnlyConfirmedSwitcher: boolean
  /** Whether the bank accepts the typed INN of the payer; null until it was asked. */
  readonly innCheck: boolean | null
  readonly isZkuPayment?: boolean
}

type PaymentState = Readonly<Partial<Record<PaymentPageId, PaymentTemplateState>>>

declare module '@/core/store/state' {
  interface RootState {
    readonly payment: PaymentState
  }
}

export const paymentActionTypes = {
  SET_TEMPLATE: 'PAYMENT.SET_TEMPLATE',
  SET_SAVE_TEMPLATE_SWITCHER: 'PAYMENT.SET_SAVE_TEMPLATE_SWITCHER',
  SET_FREQUENT_TEMPLATE_SWITCHER: 'PAYMENT.SET_FREQUENT_TEMPLATE_SWITCHER',
  SET_SAVE_TEMPLATE_NAME: 'PAYMENT.SET_SAVE_TEMPLATE_NAME',
  SAVE_TEMPLATE_SUCCESS: 'PAYMENT.SAVE_TEMPLATE_SUCCESS',
  SAVE_TEMPLATE_FAILURE: 'PAYMENT.SAVE_TEMPLATE_FAILURE',
  UPDATE_TEMPLATE_SUCCESS: 'PAYMENT.UPDATE_TEMPLATE_SUCCESS',
  UPDATE_TEMPLATE_FAILURE: 'PAYMENT.UPDATE_TEMPLATE_FAILURE',
  SET_TRUSTED_RECIPIENT: 'PAYMENT.SET_TRUSTED_RECIPIENT',
  SET_TRUSTED_RECIPIENTS_SEARCH_TEXT: 'PAYMENT.SET_TRUSTED_RECIPIENTS_SEARCH_TEXT',
  SET_TRUSTED_RECIPIENTS_ONLY_CONFIRMED_SWITCHER: 'PAYMENT.SET_TRUSTED_RECIPIENTS_ONLY_CONFIRMED_SWITCHER',
  SET_PAYER_INN: 'PAYMENT.SET_PAYER_INN',
  CLEAR_DATA: 'PAYMENT.CLEAR_DATA',
  GET_RECIPIENTS_REQUEST: 'PAYMENT.GET_RECIPIENTS_REQUEST',
  GET_RECIPIENTS_SUCCESS: 'PAYMENT.GET_RECIPIENTS_SUCCESS',
  GET_RECIPIENTS_FAILURE: 'PAYMENT.GET_RECIPIENTS_FAILURE',
  CLEAR_RECIPIENTS: 'PAYMENT.CLEAR_RECIPIENTS',
  CHECK_IS_ZKU_PAYMENT_REQUEST: 'PAYMENT.CHECK_IS_ZKU_PAYMENT_REQUEST',
  CHECK_IS_ZKU_PAYMENT_SUCCESS: 'PAYMENT.CHECK_IS_ZKU_PAYMENT_SUCCESS',
  CHECK_IS_ZKU_PAYMENT_FAILURE: 'PAYMENT.CHECK_IS_ZKU_PAYMENT_FAILURE',
  CHECK_INN_REQUEST: 'PAYMENT.CHECK_INN_REQUEST',
  CHECK_INN_SUCCESS: 'PAYMENT.CHECK_INN_SUCCESS',
  CHECK_INN_FAILURE: 'PAYMENT.CHECK_INN_FAILURE',
  CHECK_INN_CLEAR: 'PAYMENT.CHECK_INN_CLEAR',
} as const

const initial: PaymentTemplateState = {
  template: null,
  saveTemplateSwitcher: false,
  saveTemplateName: '',
  saveTemplateId: null,
  frequentTemplateSwitcher: false,
  trustedRecipientsSearchText: '',
  trustedRecipientsOnlyConfirmedSwitcher: false,
  innCheck: null,
}

interface Saved {
  readonly response: SavedTemplate
  readonly templateName: string
  readonly model: object
}

/** The answer need not repeat what was sent. */
const keptTemplate = ({ response, templateName, model }: Saved): TransferTemplate => ({
  name: templateName,
  model: { ...model },
  ...response,
})

const types = paymentActionTypes
const entryHandlers: ActionHandlers<PaymentTemplateState> = {
  [types.SET_TEMPLATE]: (
    { isZkuPayment }: PaymentTemplateState,
    { template }: { readonly template: TransferTemplate | null },
  ) => ({ ...initial, ...(isZkuPayment !== undefined && { isZkuPayment }), template, saveTemplateId: '' }),
  [types.SET_SAVE_TEMPLATE_SWITCHER]: (entry, { value }: { readonly value: boolean }) => ({
    ...entry,
    saveTemplateSwitcher: value,
    frequentTemplateSwitcher: false,
    saveTemplateName: '',
  }),
  [types.SET_FREQUENT_TEMPLATE_SWITCHER]: (entry, { value }: { readonly value: boolean }) => ({
    ...entry,
    frequentTemplateSwitcher: value,
  }),
  [types.SET_SAVE_TEMPLATE_NAME]: (entry, { name }: { readonly name: string }) => ({
    ...entry,
    saveTemplateName: name,
  }),
  [types.SAVE_TEMPLATE_SUCCESS]: (entry, saved: Saved) => ({
    ...entry,
    saveTemplateSwitcher: false,
    frequentTemplateSwitcher: false,
    saveTemplateName: '',
    saveTemplateId: saved.response.templateId ?? null,
    template: keptTemplate(saved),
  }),
  [types.UPDATE_TEMPLATE_SUCCESS]: (entry, saved: Saved) => ({ ...entry, template: keptTemplate(saved) }),
  [types.SET_TRUSTED_RECIPIENTS_SEARCH_TEXT]: (entry, { searchText }: { readonly searchText: string }) => ({
    ...entry,
    trustedRecipientsSearchText: searchText,
  }),
  [types.SET_TRUSTED_RECIPIENTS_ONLY_CONFIRMED_SWITCHER]: (
    entry,
    { onlyConfirmedSwitcher }: { readonly onlyConfirmedSwitcher: boolean },
  ) => ({ ...entry, trustedRecipientsOnlyConfirmedSwitcher: onlyConfirmedSwitcher }),
  [types.CLEAR_DATA]: () => initial,
  [types.CHECK_IS_ZKU_PAYMENT_SUCCESS]: (entry, { isZkuPayment }: { readonly isZkuPayment: boolean }) => ({
    ...entry,
    isZkuPayment,
  }),
  [types.CHECK_INN_SUCCESS]: (entry, { innCheck }: { readonly innCheck: boolean }) => ({ ...entry, innCheck }),
  [types.CHECK_INN_CLEAR]: entry => ({ ...entry, innCheck: null }),
}

interface PageAction {
  readonly paymentId: PaymentPageId
}

/** Each action is about the entry of one page. */
export const paymentTemplateStateReducer = createActionReducer<PaymentState>(
  {},
  Object.fromEntries(
    Object.entries(entryHandlers).map(([type, answer]) => [
      type,
      (state: PaymentState, action: never) => {
        const { paymentId }: PageAction = action
        return { ...state, [paymentId]: answer(state[paymentId] ?? initial, action) }
      },
    ]),
  ),
)

/** The page's own entry; that of a page nobody has been to is the first one. */
export const selectPaymentEntry = (state: RootState, pageId: PaymentPageId): PaymentTemplateState =>
  state.payment[pageId] ?? initial
