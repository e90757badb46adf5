import { declareSlice } from '@/core/store/slice'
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

/** Each action is about the entry of one page. */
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

/** The page's own entry; that of a page nobody has been to is the first one. */
export const selectPaymentEntry = (state: RootState, pageId: PaymentPageId): PaymentTemplateState =>
  state.payment[pageId] ?? initial
