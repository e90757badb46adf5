/*
 * Draws the inputs of the reissue form and lets the picked reason decide which of them appear. The
 * parent owns that choice: a pick clears the old custom text, goes out through `onReason`, and
 * comes back as `reason`, whose `holderName` and `groundOther` flags switch the name and text
 * fields. The values themselves are kept in the form, under the names in `fields`.
 */
import { InputField } from '@/forms/fields/InputField'
import { ProductPicker } from '@/forms/pickers/ProductPicker'
import type { Form } from '@/forms/state/declareForm'
import { useForm } from '@/forms/state/useForm'
import { check } from '@/forms/validation/check'
import { mandatoryHelper } from '@/forms/validation/validators'
import type { TextKey } from '@/i18n/dictionary'
import { embossedName, longestEmbossedName } from '@/i18n/masks/letters'
import { PICKER_NAME } from '@/ui/picker/pickerNames'
import type { CardServiceType } from '../operation/ReasonFields'
import type { ReissueValues } from './cardReissue'

interface ReissueFieldsProps {
  /**
   * Only the field names are used here, so the parent keeps control of the rest of its form.
   */
  readonly form: Pick<Form<ReissueValues>, 'fields'>
  readonly reasons: readonly CardServiceType[]
  /**
   * While this is undefined, the single embossed name field is drawn and the custom text is not.
   */
  readonly reason: CardServiceType | undefined
  /**
   * The parent decides this. When it is false, no receiver picker is drawn, so nothing here fills
   * in `receiver`.
   */
  readonly asksReceiver: boolean
  readonly onReason: (id: string | number) => void
}

/**
 * Pairs the required flag with the check that gives the field its own message. Spread it into a
 * field so that the two can't drift apart.
 */
const needed = (message: TextKey) => ({ required: true, validate: check(mandatoryHelper(message)) })
/**
 * Shared by both embossed name fields, so a name gets the same length limit and the same
 * normalizing whichever of them the reason brings up.
 */
const printed = { maxLength: longestEmbossedName, normalizer: (text: string) => embossedName(text, true) }

/**
 * `as const` keeps each `name` a literal text key, which the picker translates through
 * `titleLocResKey`.
 */
const receivers = [
  { id: '0', name: 'cards/reissue/client' },
  { id: '1', name: 'cards/reissue/cardholder' },
] as const

/** The reason for the reissue, the name on the new card, and who receives it. */
export function ReissueFields({ form: { fields }, reasons, reason, asksReceiver, onReason }: ReissueFieldsProps) {
  const { change } = useForm()
  return (
    <>
      <ProductPicker
        {...needed('cards/reissue/reasonValidation')}
        name={fields.reissueReason}
        pickerId={PICKER_NAME.CARD_REISSUE_REASON}
        labelText="cards/reissue/reason"
        pickText="cards/reissue/reasonSelect"
        emptyText="cards/reissue/noReasons"
        items={reasons}
        itemsMap={{ title: 'groundShort', description: 'groundFull' }}
        onPick={id => {
          // Text typed for one reason must not stay under the next. If a text reason is left and
          // picked again, its field starts empty.
          change(fields.reissueReasonText, undefined)
          onReason(id)
        }}
      />
      {reason?.holderName ? (
        <>
          <InputField
            {...needed('cards/reissue/cardHolderValidation')}
            name={fields.newHolderName}
            labelText="cards/reissue/cardHolder"
            placeholderText="cards/reissue/cardHolderPrompt"
            maxLength={100}
          />
          <InputField
            {...needed('cards/reissue/embosedNameValidation')}
            {...printed}
            name={fields.newEmbossedName}
            labelText="cards/newEmbossedName"
            placeholderText="cards/newEmbossedNamePrompt"
          />
        </>
      ) : (
        <InputField
          {...needed('cards/reissue/cardEmbossedNameValidation')}
          {...printed}
          name={fields.embossedName}
          labelText="cards/reissue/cardEmbossedName"
          placeholderText="cards/reissue/cardEmbossedNamePrompt"
          tipText="cards/reissue/cardEmbossedNameTip"
        />
      )}
      {reason?.groundOther && (
        <InputField
          {...needed('cards/reissue/typeReasonValidation')}
          name={fields.reissueReasonText}
          labelText="cards/customReason"
          placeholderText="cards/reissue/typeReason"
          maxLength={255}
        />
      )}
      {asksReceiver && (
        <ProductPicker
          {...needed('cards/reissue/cardReceiverValidation')}
          name={fields.receiver}
          pickerId={PICKER_NAME.CARD_REISSUE_RECEIVER}
          labelText="cards/reissue/cardReceiver"
          pickText="cards/reissue/selectCardReceiver"
          emptyText="cards/reissue/noReceivers"
          tipText="cards/reissue/holderTypeHint"
          items={receivers}
          itemsMap={{ titleLocResKey: 'name' }}
        />
      )}
    </>
  )
}
