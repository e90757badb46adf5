import { declareSlice } from '@/core/store/slice'
import type { RootState } from '@/core/store/state'
import type { PaymentPageId } from '../paymentPages'
import type { SavedTemplate, TransferTemplate } from '../templates/transferTemplate'

/** What a payment page keeps besides its form: its template, and how to save a new one. */
export interface PaymentTemplateState {
  readonly template: TransferTemplate | null
  readonly saveTemplateSwitcher: boolean
  readonly saveTemplateName: string
  /** The id of the template that was saved on this page. */
  readonly saveTemplateId: string | null
  /** Show the new template among the frequent payments on the main page. */
  readonly frequentTemplateSwitcher: boolean
  readonly trustedRecipientsSearchText: string
  readonly trustedRecipientsOnlyConfirmedSwitcher: boolean
  /** Whether the bank accepts the typed INN of the payer. Null until it has answered. */
  readonly innCheck: boolean | null
  readonly isZkuPayment?: boolean
}

type PaymentState = Readonly<Partial<Record<PaymentPageId, PaymentTemplateState>>>

declare module '@/core/store/state' {
  interface RootState {
    readonly payment: PaymentState
  }
}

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

/** The server's answer may leave out the name and the model that were sent. */
const keptTemplate = ({ response, templateName, model }: Saved): TransferTemplate => ({
  name: templateName,
  model: { ...model },
  ...response,
})

/** Names the page whose entry the action changes. */
export interface OfPage {
  readonly pageId: PaymentPageId
}

const changed = (state: PaymentState, pageId: PaymentPageId, change: Partial<PaymentTemplateState>): PaymentState => ({
  ...state,
  [pageId]: { ...(state[pageId] ?? initial), ...change },
})

type With<Name extends string, Value> = OfPage & { readonly [Key in Name]: Value }

const notSaving = { saveTemplateSwitcher: false, frequentTemplateSwitcher: false, saveTemplateName: '' }

export const pageEntryActions = declareSlice('payment', 'PAYMENT.', {
  setTemplate: (state, { pageId, template }: With<'template', TransferTemplate | null>) =>
    changed(state, pageId, { ...initial, template, saveTemplateId: '' }),
  setSaveTemplateSwitcher: (state, { pageId, value }: With<'value', boolean>) =>
    changed(state, pageId, { ...notSaving, saveTemplateSwitcher: value }),
  setFrequentTemplateSwitcher: (state, { pageId, value }: With<'value', boolean>) =>
    changed(state, pageId, { frequentTemplateSwitcher: value }),
  setSaveTemplateName: (state, { pageId, name }: With<'name', string>) =>
    changed(state, pageId, { saveTemplateName: name }),
  saveTemplate: {
    success: (state, saved: Saved, pageId: PaymentPageId) =>
      changed(state, pageId, {
        ...notSaving,
        saveTemplateId: saved.response.templateId ?? null,
        template: keptTemplate(saved),
      }),
  },
  updateTemplate: {
    success: (state, saved: Saved, pageId: PaymentPageId) => changed(state, pageId, { template: keptTemplate(saved) }),
  },
  setTrustedRecipientsSearchText: (state, { pageId, searchText }: With<'searchText', string>) =>
    changed(state, pageId, { trustedRecipientsSearchText: searchText }),
  setTrustedRecipientsOnlyConfirmedSwitcher: (state, { pageId, value }: With<'value', boolean>) =>
    changed(state, pageId, { trustedRecipientsOnlyConfirmedSwitcher: value }),
  clearData: (state, pageId: PaymentPageId) => ({ ...state, [pageId]: initial }),
  checkIsZkuPayment: {
    success: (state, isZkuPayment: boolean | undefined, pageId: PaymentPageId) =>
      changed(state, pageId, { isZkuPayment }),
  },
  checkInn: {
    success: (state, innCheck: boolean, pageId: PaymentPageId) => changed(state, pageId, { innCheck }),
  },
  checkInnClear: (state, pageId: PaymentPageId) => changed(state, pageId, { innCheck: null }),
})

/** The page's entry, or the initial one if the page hasn't been opened yet. */
export const selectPaymentEntry = (state: RootState, pageId: PaymentPageId): PaymentTemplateState =>
  state.payment[pageId] ?? initial
