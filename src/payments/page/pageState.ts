import { command, declareSlice, handleStages } from '@/core/store/slice'
import type { PaymentRecords } from '@/core/store/state'
import { setIn } from '@/core/utils/paths'
import { getStringValue } from '@/core/utils/values'
import { type Fee, type FeeActions, feeHandlers } from '@/documents/commission/fee'
import type { PlainForm } from '@/forms/state/declareForm'
import type { FormValues } from '@/forms/state/formSlice'
import type { PaymentPageId } from '../paymentPages'
import { pageEntryActions } from './pageEntrySlice'

/** The fields that `PaymentPageBase` itself reads or fills. Every payment form has them. */
export interface PaymentValues {
  /** The id of the product that pays. */
  readonly from: string
  readonly amount: string
  readonly amountCurrency: string | null
  readonly templateName: string
  /** What the customer has typed into fields that are also filled in for them. `cameWith` keeps it. */
  readonly typed?: FormValues
}

/** The values that a page opens with. Numbers become texts, as if they had been typed. */
export interface PaymentPrefill<Values = PaymentValues> {
  readonly form: { readonly [Name in keyof Values]?: Values[Name] | number | null | undefined }
  /** Values for the page's record, which has no fields in the form. */
  readonly page?: Readonly<Record<string, unknown>>
}

interface PageDeclaration<Values extends PaymentValues> {
  readonly id: PaymentPageId
  /** The prefix of the page's action types: "PAYMENT_MYSELF.". */
  readonly prefix: string
  /** The name of the page's record under `payments`. It starts as `emptyRecord`. */
  readonly record: keyof PaymentRecords
  readonly emptyRecord: Fee
  readonly form: PlainForm<Values>
  readonly initialValues: Partial<Values>
}

const asTyped = (value: unknown) =>
  typeof value === 'boolean' || (typeof value === 'object' && value !== null) ? value : getStringValue(value)

/** Declares the actions that every payment page has, and how its record and its form handle them. */
export function paymentPageActions<Values extends PaymentValues>(page: PageDeclaration<Values>) {
  const { id, prefix, emptyRecord, initialValues: initial } = page
  const form: PlainForm<PaymentValues> = page.form
  // These handlers use only the fee, which all records have, so the type of one record serves for all.
  const record = `payments.${page.record}` as 'payments.paymentMyself'
  const setFormValues = command<Partial<Values>>(`${prefix}SET_FORM_VALUES`)
  const actions = declareSlice(record, prefix, {
    ...feeHandlers<Fee>(),
    setData: (_, prefill: PaymentPrefill<Values>) => ({ ...emptyRecord, ...prefill.page }),
    clearData: () => emptyRecord,
    setSource: (known, _from: string) => known,
    clearSource: known => known,
    resume: known => known,
    setFavouriteProduct: (known, _product: { readonly from: string }) => known,
  })

  form.handleRecord(actions.setData, (_, prefill) => {
    const filled = Object.entries(prefill.form).map(([name, value]) => [name, asTyped(value)])
    return { initial, values: { ...initial, ...Object.fromEntries(filled) } }
  })
  page.form.handle(setFormValues, (_, values) => values)
  form.handle(actions.setSource, (_, from) => ({ from }))
  // `clearSource` is called whenever a page opens, so the form gets its initial values here.
  form.handleRecord(actions.clearSource, known => ({
    ...known,
    initial,
    values: { ...initial, ...known.values, from: '' },
  }))
  // Another device does not send what the form starts from.
  form.handleRecord(actions.resume, known => ({ ...known, initial, values: { ...initial, ...known.values } }))
  form.handle(actions.setFavouriteProduct, (_, { from }) => ({ from }))
  handleStages('form', pageEntryActions.saveTemplate, {
    success: (forms, { templateName }, pageId) =>
      pageId === id ? setIn(forms, `${form.name}.values.templateName`, templateName) : forms,
  })
  return { ...actions, setFormValues }
}

/** The actions by which `PaymentPageBase` changes a page's record and form. */
export interface PaymentPageActions<Values> extends FeeActions {
  setData(prefill: PaymentPrefill<Values>): void
  clearData(): void
  setFormValues(values: Partial<Values>): void
  setSource(from: string): void
  clearSource(): void
  resume(): void
  setFavouriteProduct(product: { readonly from: string }): void
}
