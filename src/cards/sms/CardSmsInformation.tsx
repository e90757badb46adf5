/*
 * Shows the form that adds, updates or removes a card's SMS notices and sets the email addresses
 * for them. `SmsForm` gathers the user, card, configuration and masking into `facts`, from which
 * the selectors derive the starting values, choices and known contacts. The live values then
 * decide which pickers, notes and contact rows are drawn. If there is nothing to offer or nothing
 * to choose from, a message takes the form's place.
 */
import { dataIds } from '@/core/data/dataIds'
import { selectData } from '@/core/data/dataSlice'
import { useSelector } from '@/core/store/hooks'
import { isEqual } from '@/core/utils/values'
import { SwitchField } from '@/forms/fields/SwitchField'
import { ProductPicker } from '@/forms/pickers/ProductPicker'
import { maskingFieldsSelector } from '@/forms/state/maskingFields'
import { check } from '@/forms/validation/check'
import { required } from '@/forms/validation/validators'
import { Text } from '@/i18n/localize'
import { StyledLink } from '@/ui/blocks/StyledLink'
import { Tips } from '@/ui/blocks/Tips'
import { RequireData } from '@/ui/data/RequireData'
import { PICKER_NAME } from '@/ui/picker/pickerNames'
import type { CardProps } from '../cardProps'
import { CardOperationForm, useOperationValues } from '../operation/CardOperationForm'
import { ManageBlock } from '../operation/ManageBlock'
import { NoOperation } from '../operation/NoOperation'
import { RoutedCard } from '../operation/RoutedCard'
import { EmailRows, SmsPhoneRows } from './ContactRows'
import { mayBeTyped, smsInformationSelectors as selectors } from './smsInformationSelectors'
import { type SmsValues, smsRequest, startingSmsValues } from './smsRequest'

/**
 * Shared by the type and tariff pickers, so both are mandatory with the same message.
 */
const choice = {
  itemsMap: { title: 'name' },
  validate: check({ handler: required, message: 'validator/mandatory' }),
  required: true,
} as const

/**
 * Takes false and undefined too, so a caller can pass a condition straight in. Without a text no
 * tip is drawn.
 */
const BankNote = ({ text }: { readonly text: string | false | undefined }) => text && <Tips text={text} />

/** The form starts without a type, so any type is a change. */
const isChanged = (values: Partial<SmsValues>, start: SmsValues) =>
  Boolean(values.smsInfoType) ||
  values.emailIsAvailable !== start.emailIsAvailable ||
  (start.emailIsAvailable && !isEqual(values.emailAddresses, start.emailAddresses, { deep: true }))

/**
 * All hooks come before the two early returns, as React needs them in the same order on each
 * render. A new hook has to go above those returns too.
 */
function SmsForm({ product: card, isOnRoute }: CardProps) {
  const user = useSelector(selectData(dataIds.USER))
  const configs = useSelector(selectData(dataIds.CONFIGS))
  const maskingFields = useSelector(maskingFieldsSelector)
  // The phone's masking goes into the operation as well as into `facts`, so the request is built
  // with the same setting as the starting values.
  const operation = smsRequest(card.id, maskingFields.phone)
  const values = useOperationValues(operation)

  const facts = { user, card, configs, maskingFields }
  // Serves both as the form's initial values and as the base for `isChanged`. If email was on at
  // the start, an edited address counts as a change. If it was off and still is, the addresses are
  // not compared.
  const start = startingSmsValues(facts)
  const phones = selectors.phones(facts)
  const emails = selectors.emails(facts)
  // Also decides whether the form can be sent. With only the email part the form is drawn, but
  // with a note in place of the type picker and with sending switched off.
  const hasPhonePart = start.phoneIsAvailable
  // Undefined when the configuration has no list of types, which counts as no email part.
  const hasEmailPart = configs.cardInfo?.availableTypesInfo?.includes('email')

  // This check comes first: if neither part is available, a message about missing contacts would
  // mislead.
  if (!hasPhonePart && !hasEmailPart) {
    return (
      <NoOperation isOnRoute={isOnRoute}>
        <Text k="cards/sms/unavailable" />
      </NoOperation>
    )
  }
  // Where contacts can't be typed they have to be picked, and with no known phone or email there
  // is nothing to pick. One contact of either kind is enough to go on.
  if (!mayBeTyped(configs) && phones.length + emails.length === 0) {
    return (
      <NoOperation isOnRoute={isOnRoute}>
        <Text k="cards/sms/noPhoneOrEmail" />{' '}
        <StyledLink to="/user">
          <Text k="phoneLink/toUserInfo" />
        </StyledLink>
      </NoOperation>
    )
  }

  const { fields } = operation.kind.form
  // The bank's notes are optional. Without this configuration they are simply left out.
  const { tarvikbankConfig: words = {} } = configs
  const { smsInfoType: type } = values
  // A tariff counts only while the type is ADD. If BASE is picked and the type then changes to
  // REMOVE, the form may still hold BASE, but `tariff` is false, so its note and the phone rows
  // disappear.
  const tariff = type === 'ADD' && values.smsInfoTypeTariff
  // With ADD the phones wait until a tariff is picked; with UPDATE they show at once; with REMOVE
  // they don't show. ADD with BASE has two notes, one above the pickers and one below. The email
  // switch carries the check for the whole form, so an unchanged form gets its error there.
  return (
    <CardOperationForm
      operation={operation}
      page={isOnRoute && { title: 'cards/sms/header', card }}
      initialValues={start}
      canSend={hasPhonePart}
    >
      <BankNote text={type === 'REMOVE' ? words.smsInfoRemoveText : tariff === 'BASE' && words.smsInfoBaseAddText} />
      {hasPhonePart && (
        <ProductPicker
          {...choice}
          name={fields.smsInfoType}
          pickerId={PICKER_NAME.CARD_SMS_INFO_TYPE}
          labelText="cards/sms/type"
          pickText="cards/sms/typeSelect"
          emptyText="cards/sms/typeSelectEmpty"
          items={selectors.smsInfoTypes(facts)}
        />
      )}
      {type === 'ADD' && (
        <ProductPicker
          {...choice}
          name={fields.smsInfoTypeTariff}
          pickerId={PICKER_NAME.CARD_SMS_INFO_TYPE_TARIFF}
          labelText="cards/sms/tariffType"
          pickText="cards/sms/tariffTypeSelect"
          emptyText="cards/sms/tariffTypeSelectEmpty"
          items={selectors.smsInfoTypesTariff(facts)}
        />
      )}
      {tariff && <BankNote text={tariff === 'BASE' ? words.smsInfoBaseText : words.smsInfoFullText} />}
      {(tariff || type === 'UPDATE') && (
        <SmsPhoneRows name={fields.phoneNumbers} values={values.phoneNumbers} known={phones} />
      )}
      {hasEmailPart && (
        <SwitchField
          name={fields.emailIsAvailable}
          labelText="cards/sms/email"
          validate={() => (isChanged(values, start) ? undefined : 'user/userInfoNotChanged')}
          switch
        />
      )}
      {hasEmailPart && values.emailIsAvailable && (
        <EmailRows name={fields.emailAddresses} values={values.emailAddresses} known={emails} />
      )}
      {!hasPhonePart && <Tips text={<Text k="cards/sms/incorrectData" />} />}
    </CardOperationForm>
  )
}

/**
 * `SmsForm` stands inside `RequireData` because it reads the user's record from its first render
 * on.
 */
export const CardSmsInformation = ({ product, isOnRoute }: CardProps) => (
  <ManageBlock header="cards/sms/header" isOnRoute={isOnRoute}>
    <RequireData types={[dataIds.USER]}>
      <SmsForm product={product} isOnRoute={isOnRoute} />
    </RequireData>
  </ManageBlock>
)

/**
 * Hands over the component and not an element, since the product is not known here and
 * `RoutedCard` has to supply the props.
 */
export const CardSmsInformationRoute = () => <RoutedCard page={CardSmsInformation} />
