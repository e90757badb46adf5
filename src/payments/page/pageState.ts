import type { ActionHandlers } from '@/core/store/createReducer'
import { dispatch } from '@/core/store/store'
import { getStringValue } from '@/core/utils/values'
import type { TransferCommission } from '@/documents/documentRecords'
import type { FormState, FormValues } from '@/forms/state/formSlice'
import type { PaymentPageId } from '../paymentPages'
import { paymentActionTypes } from './pageEntrySlice'

/** The actions that every payment page has, under a name of its own: "PAYMENT_MYSELF.SET_DATA". */
export const pageActionTypes = <Prefix extends string>(prefix: Prefix) =>
  ({
    SET_DATA: `${prefix}.SET_DATA`,
    CLEAR_DATA: `${prefix}.CLEAR_DATA`,
    SET_SOURCE: `${prefix}.SET_SOURCE`,
    CLEAR_SOURCE: `${prefix}.CLEAR_SOURCE`,
    SET_FAVOURITE_PRODUCT: `${prefix}.SET_FAVOURITE_PRODUCT`,
    FETCH_COMMISSION_SUCCESS: `${prefix}.FETCH_COMMISSION_SUCCESS`,
    FETCH_COMMISSION_FAILURE: `${prefix}.FETCH_COMMISSION_FAILURE`,
    CLEAR_COMMISSION: `${prefix}.CLEAR_COMMISSION`,
  }) as const
export type PageActionTypes = Readonly<Record<keyof ReturnType<typeof pageActionTypes>, string>>

/** What a page starts from: the values of its fields, and what it knows beside them. */
export interface PaymentPrefill {
  readonly form: FormValues
  readonly page?: Readonly<Record<string, unknown>>
}

export const paymentPageActions = (types: PageActionTypes) => ({
  setData: (data: PaymentPrefill) => dispatch({ type: types.SET_DATA, data }),
  clearData: () => dispatch({ type: types.CLEAR_DATA }),
  setSource: (from: string) => dispatch({ type: types.SET_SOURCE, from }),
  clearSource: () => dispatch({ type: types.CLEAR_SOURCE }),
  setFavouriteProduct: (product: { readonly from: string }) => dispatch({ type: types.SET_FAVOURITE_PRODUCT, product }),
  /** What the bank answers to the question for the fee; nothing where it gives none. */
  setCommission: (commission: TransferCommission | undefined) =>
    dispatch(
      commission ? { type: types.FETCH_COMMISSION_SUCCESS, commission } : { type: types.FETCH_COMMISSION_FAILURE },
    ),
  clearCommission: () => dispatch({ type: types.CLEAR_COMMISSION }),
})
export type PaymentPageActions = ReturnType<typeof paymentPageActions>

interface WithCommission {
  readonly commission: TransferCommission | null
}

/** How the record of a page under `payments` answers these actions. */
export function pageHandlers<Page extends WithCommission>(types: PageActionTypes, initial: Page): ActionHandlers<Page> {
  const withoutCommission = (page: Page): Page => (page.commission === null ? page : { ...page, commission: null })
  return {
    [types.SET_DATA]: (_: Page, { data }: { readonly data: PaymentPrefill }) => ({ ...initial, ...data.page }),
    [types.CLEAR_DATA]: () => initial,
    [types.FETCH_COMMISSION_SUCCESS]: (page: Page, { commission }: WithCommission) => ({ ...page, commission }),
    [types.FETCH_COMMISSION_FAILURE]: withoutCommission,
    [types.CLEAR_COMMISSION]: withoutCommission,
  }
}

/** The form's record with other values. */
export const withValues = (form: FormState, values: FormValues): FormState => ({
  ...form,
  values: { ...form.values, ...values },
})

interface FormRules {
  readonly pageId: PaymentPageId
  readonly types: PageActionTypes
  readonly initial: FormValues
  /** How the fields show what the bank keeps, where that differs from its text. */
  readonly shown?: Readonly<Record<string, (value: unknown, values: FormValues) => unknown>>
}

/** How the form of a page answers the actions that all pages have. */
export function formHandlers({ pageId, types, initial, shown = {} }: FormRules): ActionHandlers<FormState> {
  const show = (name: string, value: unknown, values: FormValues) =>
    shown[name]?.(value, values) ?? (typeof value === 'boolean' ? value : getStringValue(value))
  return {
    [types.SET_DATA]: (_: FormState, { data: { form } }: { readonly data: PaymentPrefill }) => {
      const filled = Object.entries(form).map(([name, value]) => [name, show(name, value, form)])
      return { initial, values: { ...initial, ...Object.fromEntries(filled) } }
    },
    [types.SET_SOURCE]: (form: FormState, { from }: { readonly from: string }) => withValues(form, { from }),
    [types.CLEAR_SOURCE]: (form: FormState) => withValues(form, { from: '' }),
    [types.SET_FAVOURITE_PRODUCT]: (form: FormState, { product }: { readonly product?: { readonly from: string } }) =>
      withValues(form, { from: product?.from }),
    [paymentActionTypes.SAVE_TEMPLATE_SUCCESS]: (
      form: FormState,
      { paymentId, templateName }: { readonly paymentId: PaymentPageId; readonly templateName: string },
    ) => (paymentId === pageId ? withValues(form, { templateName }) : form),
  }
}
