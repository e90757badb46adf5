/*
 * Asks whether the customer wants SMS information for the new card and, once the switch is on, for
 * which phones. The known phones are worked out from the user, the configs and the masking fields,
 * while the answers live in the form under the order's form code. The settings of the kind of
 * order decide whether the question appears at all.
 */
import { dataIds } from '@/core/data/dataIds'
import { selectData } from '@/core/data/dataSlice'
import { useSelector } from '@/core/store/hooks'
import { SwitchField } from '@/forms/fields/SwitchField'
import { useFormValues } from '@/forms/state/formValues'
import { maskingFieldsSelector } from '@/forms/state/maskingFields'
import { localize } from '@/i18n/localize'
import { SmsPhoneRows } from '../../sms/ContactRows'
import { infoModeOf, smsInformationSelectors } from '../../sms/smsInformationSelectors'
import { cardRequestForm } from '../cardRequestSlice'
import { kindSettingsOf } from '../orderSelectors'
import type { OrderProps } from './orderProps'

const { fields } = cardRequestForm

export function CardRequestSmsBlock({ kind, card: { terms } }: OrderProps) {
  const user = useSelector(selectData(dataIds.USER))
  const configs = useSelector(selectData(dataIds.CONFIGS))
  const maskingFields = useSelector(maskingFieldsSelector)
  // A kind without settings gives undefined here, which hides the block just as false does.
  const isOffered = useSelector(state => kindSettingsOf(state, kind)?.newCardInformationEnabled)
  const values = useFormValues(cardRequestForm.of(kind.formCode), ['phoneIsAvailable', 'phoneNumberSet'])
  const phones = smsInformationSelectors.phones({ user, configs, maskingFields })
  // In mode 2 the block needs at least one known phone; in other modes it also appears with an
  // empty list. The return stands below the hooks because React needs the same hooks to run on
  // every render.
  if (!isOffered || (infoModeOf(configs) === 2 && phones.length === 0)) return null

  return (
    <>
      <SwitchField
        name={fields.phoneIsAvailable}
        labelText="cards/cardRequest/smsInfo"
        tipText={
          terms.informationFeeInfo ? localize('cards/cardRequest/smsInfoFee', terms.informationFeeInfo) : undefined
        }
        switch
      />
      {values.phoneIsAvailable && (
        <SmsPhoneRows name={fields.phoneNumberSet} values={values.phoneNumberSet} known={phones} isForNewCard />
      )}
    </>
  )
}
