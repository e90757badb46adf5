/*
 * Supplies the fields from which subscription forms are put together. The lists, the paying
 * products and the switch for the limit come from the store, while what the customer enters is
 * kept in the form under the field's name. The terms of the shop are passed in and only shown.
 */
import { dataIds } from '@/core/data/dataIds'
import { selectData } from '@/core/data/dataSlice'
import { useSelector } from '@/core/store/hooks'
import { LabelField } from '@/forms/frame/LabelField'
import { CurrencyAmountInput } from '@/forms/money/CurrencyAmountInput'
import { ProductPicker, type ProductPickerProps } from '@/forms/pickers/ProductPicker'
import { anyField, type FieldName } from '@/forms/state/declareForm'
import { check } from '@/forms/validation/check'
import { amount, mandatoryHelper } from '@/forms/validation/validators'
import type { TextKey } from '@/i18n/dictionary'
import { rouble } from '@/payments/roubles/roubleTransfers'
import { fpsAccountSelectors } from '@/products/fpsProductSelectors'
import { FpsProductField } from '../FpsProductField'
import type { FpsSubscriptionRecord, SubscriptionTerms } from './subscriptionRecords'

declare module '@/core/data/configs' {
  interface FpsSubscriptionConfig {
    /** The customer may limit what a shop takes at once. */
    readonly useMaxSum?: boolean
  }
}

/**
 * Built once, outside the components, so that every render passes the same check to the field.
 */
const checkChoice = check(mandatoryHelper('fps/subscription/validator/emptyChoose'))
const checkLimit = check({ handler: amount, message: 'payments/amountInvalid', scale: 2 })

const itemsMap = {
  title: 'subscriptionName',
  // Leaves out a missing part together with its comma: a legal name without a service name is
  // shown alone.
  description: ({ toLegalName, subscriptionServiceName }: FpsSubscriptionRecord) =>
    [toLegalName, subscriptionServiceName].filter(Boolean).join(', '),
} as const

/**
 * The caller's props are spread last, so they replace the defaults here, including the name and
 * the check.
 */
export const SubscriptionPicker = (picker: Partial<ProductPickerProps<FpsSubscriptionRecord>>) => (
  <ProductPicker
    name={anyField('subscriptionId')}
    labelText="fps/subscription/field/subscriptionName"
    pickText="fps/subscription/select/pickText"
    emptyText="fps/subscription/select/emptyText"
    items={useSelector(selectData(dataIds.FPS_SUBSCRIPTIONS))}
    itemsMap={itemsMap}
    validate={checkChoice}
    doNotCheckOneRequiredItem
    required
    {...picker}
  />
)

/**
 * A term without text is hidden together with its heading, so `MainFields` can be drawn before the
 * terms are known.
 */
export const Term = ({ label, text }: { readonly label: TextKey; readonly text: string | undefined }) => (
  <LabelField labelHeading={label} labelText={<span>{text}</span>} visible={Boolean(text)} />
)

/** The product that pays, the shop and the purpose. */
export const MainFields = ({ terms }: { readonly terms: SubscriptionTerms | undefined }) => (
  <>
    <FpsProductField
      name={anyField('productId')}
      labelText="payments/sourceNew"
      items={useSelector(fpsAccountSelectors.availableProducts)}
    />
    <Term label="fps/subscription/field/legalName" text={terms?.toLegalName} />
    <Term label="fps/subscription/field/subscriptionPurpose" text={terms?.subscriptionPurpose} />
  </>
)

interface LimitFieldProps {
  /**
   * Forms keep the limit under different names, `limitAmount` in one and
   * `fpsSubscriptionLimitAmount` in another, so the caller has to give it.
   */
  readonly name: FieldName
  readonly tipText?: TextKey
  readonly visible?: boolean
}

/**
 * Both the caller and the configs must agree to show the field. `visible` can hide it but can't
 * force it: if `useMaxSum` is absent, `true && false` keeps it hidden.
 */
export function LimitField({ visible = true, ...field }: LimitFieldProps) {
  const hasLimit = useSelector(selectData(dataIds.CONFIGS)).fpsSubscription?.useMaxSum === true
  return (
    <CurrencyAmountInput
      {...field}
      labelText="fps/subscription/field/limitAmount"
      placeholderText="common/enterAmount"
      amountCurrency={rouble}
      rightIcon={rouble}
      validate={checkLimit}
      visible={visible && hasLimit}
      ordinaryFont
    />
  )
}
