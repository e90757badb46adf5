/*
 * Describes the request that changes SMS messages about a card. `startingSmsValues` fills the form
 * from the card and the settings, and `smsRequest` tells how the form's values become the data of
 * the offer and the body of the request. Phones are held as shown and unmasked only on the way
 * out.
 */
import { DocType } from '@/documents/documentTypes'
import { localize } from '@/i18n/localize'
import { unmaskPhoneNumber } from '@/i18n/masks/phones'
import { type CardOperation, declareCardOperation } from '../operation/cardOperation'
import {
  type SmsFacts,
  type SmsRequestType,
  type SmsTariff,
  smsInformationSelectors,
  valuesOf,
} from './smsInformationSelectors'

export interface SmsValues {
  readonly smsInfoType: SmsRequestType | null
  readonly smsInfoTypeTariff: SmsTariff | null
  /** The numbers as they are shown to the customer. */
  readonly phoneNumbers: readonly string[]
  readonly phoneIsAvailable: boolean
  /** The request also contains e-mail addresses. */
  readonly emailIsAvailable: boolean
  readonly emailAddresses: readonly string[]
}

const kind = declareCardOperation<SmsValues>({
  form: 'CardSmsInformation',
  fee: 'smsInformation',
  prefix: 'CARD_SMS_INFORMATION',
})

/**
 * Without addresses on the card, e-mail starts switched off, yet one field is still filled with
 * the customer's own address or left empty.
 */
export function startingSmsValues(facts: SmsFacts): SmsValues {
  const informed = valuesOf(facts.card?.emailAddressInfo)
  return {
    smsInfoType: null,
    smsInfoTypeTariff: null,
    phoneNumbers: smsInformationSelectors.defaultPhoneNumbers(facts),
    phoneIsAvailable: facts.configs.cardInfo?.availableTypesInfo?.includes('sms') === true,
    emailIsAvailable: informed.length > 0,
    emailAddresses: informed.length > 0 ? informed : [facts.user.addInfo?.email ?? ''],
  }
}

export function smsRequest(cardId: string, arePhonesMasked = false): CardOperation<SmsValues> {
  const phonesOf = ({ phoneNumbers = [] }: Partial<SmsValues>) =>
    phoneNumbers.map(phone => unmaskPhoneNumber(phone, arePhonesMasked))
  const emailsOf = ({ emailIsAvailable, emailAddresses }: Partial<SmsValues>) =>
    emailIsAvailable ? emailAddresses : null
  return {
    kind,
    cardId,
    segment: 'sms',
    docType: DocType.cardChangeInformingType,
    title: localize('cards/sms/header'),
    doneText: () => 'cards/sms/changed',
    feeData: () => ({}),
    // The offer does not look at the type of request, so `phoneIsAvailable` alone decides about
    // the phones.
    offerData: values => ({
      cardId,
      emailAddressSet: emailsOf(values),
      phoneNumberSet: values.phoneIsAvailable ? phonesOf(values) : null,
    }),
    // The chosen type decides what is sent: ADD sends phones and tariff, UPDATE phones only, and
    // REMOVE null for both. Addresses follow `emailIsAvailable` whatever the type.
    body: ({ smsInfoType, smsInfoTypeTariff, ...values }) => ({
      cardId,
      emailAddressSet: emailsOf(values),
      phoneNumberSet: smsInfoType === 'ADD' || smsInfoType === 'UPDATE' ? phonesOf(values) : null,
      smsInfoType,
      smsInfoTariff: smsInfoType === 'ADD' ? smsInfoTypeTariff : null,
    }),
  }
}
