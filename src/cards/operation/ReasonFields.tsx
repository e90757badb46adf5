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

/** A reason that the bank knows for a request about a card. */
export interface CardServiceType {
  readonly id: string
  readonly docType: 'BLOCKING' | 'UNBLOCKING' | 'CHANGEPIN' | 'REFUSALEXTENSION' | 'RERELEASE'
  readonly groundShort?: string
  readonly groundFull?: string
  /** The customer tells it in his own words. */
  readonly groundOther?: boolean
  /** Of a reissue: whether it is offered for virtual cards, and whether for plastic ones. */
  readonly digital?: boolean
  readonly withPlasticCarrier?: boolean
  /** A virtual card comes back as plastic. */
  readonly reissuePlastic?: boolean
  /** The holder has a new name. */
  readonly holderName?: boolean
  /** A new PIN would do. */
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
  /** The field of the customer's own words. */
  readonly ownName: FieldName
  readonly ownLength?: number
  /** What is said when no reason is given. Without it none has to be. */
  readonly missingText?: TextKey
  readonly withDescriptions?: boolean
}

/** Why the customer asks for the operation. */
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

  const rules = missingText && { required: true, validate: check({ handler: required, message: missingText }) }
  const forgetOwn = () => change(ownName, undefined)
  return (
    <>
      <ProductPicker
        {...picker}
        {...rules}
        items={reasons}
        itemsMap={{ title: 'groundShort', ...(withDescriptions && { description: 'groundFull' }) }}
        onPick={forgetOwn}
        onClear={forgetOwn}
      />
      {reasons.find(({ id }) => id === chosen)?.groundOther && (
        <InputField
          {...rules}
          name={ownName}
          labelText="cards/customReason"
          placeholderText="cards/customReason"
          maxLength={ownLength}
        />
      )}
    </>
  )
}
