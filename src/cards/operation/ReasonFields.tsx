import { dataIds } from '@/core/data/dataIds'
import { selectData } from '@/core/data/dataSlice'
import { useSelector } from '@/core/store/hooks'
import { InputField } from '@/forms/fields/InputField'
import { ProductPicker, type ProductPickerProps } from '@/forms/pickers/ProductPicker'
import type { FieldName } from '@/forms/state/declareForm'
import { useForm } from '@/forms/state/useForm'
import { check } from '@/forms/validation/check'
import { required } from '@/forms/validation/validators'
import type { TextKey } from '@/i18n/dictionary'

/** A reason that the bank offers for a request about a card. */
export interface CardServiceType {
  readonly id: string
  readonly docType: 'BLOCKING' | 'UNBLOCKING' | 'CHANGEPIN' | 'REFUSALEXTENSION' | 'RERELEASE'
  readonly groundShort?: string
  readonly groundFull?: string
  /** The customer writes the reason themselves. */
  readonly groundOther?: boolean
  /** For a reissue: whether the reason is offered for virtual cards, and whether for plastic ones. */
  readonly digital?: boolean
  readonly withPlasticCarrier?: boolean
  /** A virtual card is reissued as a plastic one. */
  readonly reissuePlastic?: boolean
  /** The holder's name has changed. */
  readonly holderName?: boolean
  /** A new PIN would be enough, without a reissue. */
  readonly canChangePin?: boolean
}

declare module '@/core/data/dataSlice' {
  interface DataRecords {
    readonly CARD_SERVICE_TYPES: readonly CardServiceType[]
  }
}

interface ReasonFieldsProps
  extends Pick<ProductPickerProps<CardServiceType>, 'name' | 'pickerId' | 'labelText' | 'pickText' | 'emptyText'> {
  readonly docType: CardServiceType['docType']
  readonly chosen: string | null | undefined
  /** The field for a reason that the customer writes. */
  readonly ownName: FieldName
  readonly ownLength?: number
  /** The error for a missing reason. Without it a reason is optional. */
  readonly missingText?: TextKey
  readonly withDescriptions?: boolean
}

/** The choice of the reason for an operation. */
export function ReasonFields({
  docType,
  chosen,
  ownName,
  ownLength = 255,
  missingText,
  withDescriptions = true,
  ...picker
}: ReasonFieldsProps) {
  const reasons = useSelector(selectData(dataIds.CARD_SERVICE_TYPES)).filter(reason => reason.docType === docType)
  const { change } = useForm()
  if (!missingText && reasons.length === 0) return null

  const needed = (message: TextKey) =>
    missingText && { required: true, validate: check({ handler: required, message }) }
  const forgetOwn = () => change(ownName, undefined)
  return (
    <>
      <ProductPicker
        {...picker}
        {...(missingText && needed(missingText))}
        items={reasons}
        itemsMap={{ title: 'groundShort', ...(withDescriptions && { description: 'groundFull' }) }}
        onPick={forgetOwn}
        onClear={forgetOwn}
      />
      {reasons.find(({ id }) => id === chosen)?.groundOther && (
        <InputField
          {...needed('cards/customReasonMissing')}
          name={ownName}
          labelText="cards/customReason"
          placeholderText="cards/customReason"
          maxLength={ownLength}
        />
      )}
    </>
  )
}
