import type { Amount } from '@/core/money'
import type { AttachedFile } from '@/forms/attachments/attachedFile'
import type { DynamicFieldDescriptor, RequisiteGroup } from '@/forms/requisites/descriptors'
import type { DeliveryAddress } from '@/i18n/details'
import type { Amounts, Days, DocumentFields, DocumentOffer, Flags, ServerDates, Texts } from './documentRecords'
import type { SessionKeyDelivery } from './sessionKeyDelivery'

/** From which product the fee is paid. */
type CommissionSource = Texts<
  | 'commissionProductId'
  | 'commissionId'
  | 'commissionNumber'
  | 'commissionAccountNumber'
  | 'commissionCardNumber'
  | 'commissionProductIsoCode'
>

/** How the customer gets a card or a paper. */
export interface Delivery
  extends Texts<'deliveryRule' | 'deliveryRegion' | 'deliveryDivision' | 'deliveryDivisionAddress'> {
  readonly delivery?: Texts<'deliveryRule' | 'regionName' | 'divisionName' | 'divisionAddress'> & {
    readonly address?: DeliveryAddress
  }
}

/** A request to open an account, or to close it and send its balance elsewhere. */
export interface AccountRequest
  extends DocumentFields,
    CommissionSource,
    Texts<
      | 'customerInn'
      | 'accountNumber'
      | 'accountTypeName'
      | 'currencyIsoCode'
      | 'optionOfRest'
      | 'toProductId'
      | 'toNumber'
      | 'toAccountNumber'
      | 'toCardNumber'
      | 'toIsoCode'
      | 'toCardBin'
    > {
  readonly rest?: Amount
}

interface DepositConditions extends Flags<'replenishment' | 'capitalization' | 'withdrawal'> {
  readonly conditions?: string
  readonly depIrreducibleAmt?: Amount
  readonly minAmount?: Amount
  readonly maxAmount?: Amount
  readonly percentTerm?: { readonly code: string | number; readonly name: string }
}

export interface AdditionalTerm {
  readonly sysName: string
  readonly name: string
  readonly value?: string | null
}

/** A request to open a deposit or to close it. */
export interface DepositRequest
  extends DocumentFields,
    Texts<
      | 'depositId'
      | 'depositTypeName'
      | 'accountNumber'
      | 'currencyISOCode'
      | 'currencyIsoCode'
      | 'accrualType'
      | 'accrualTypeText'
      | 'depConditions'
    >,
    Days<'closeDate'>,
    /** Where the money comes from. */
    Texts<'fromProductId' | 'fromCardId' | 'fromAccountId' | 'fromCard' | 'fromAccount'>,
    /** Where the interest goes. */
    Texts<'percentToAccountId' | 'percentToCardId' | 'percentToAccount' | 'percentToCard'>,
    /** Where the deposit goes at the end of its term. */
    Texts<
      | 'toId'
      | 'toNumber'
      | 'toProductId'
      | 'endTransferToProductId'
      | 'endTransferToCardId'
      | 'endTransferToAccountId'
      | 'endTransferToCard'
      | 'endTransferToAccount'
    >,
    Amounts<'amount' | 'percentRate' | 'depIrreducibleAmt' | 'depMinAmt' | 'depMaxAmt'>,
    Flags<'depReplenishment' | 'depCapitalization' | 'depWithdrawal'> {
  readonly term?: string | number
  readonly chosenTermFromRange?: string | number
  readonly depPercTerm?: string | number
  /** The deposit product, whose conditions hold where the request has none of its own. */
  readonly depoType?: DepositConditions
  readonly additionalTerms?: readonly AdditionalTerm[]
}

/** A limit of a card. */
export interface CardLimit extends Amounts<'sum'> {
  readonly shortText: string
  readonly operationCount?: number
  readonly currencyIsoCode?: string
  readonly reset?: boolean
}

/** A request about a card that the customer has. */
export interface CardServiceRequest
  extends DocumentFields,
    Delivery,
    Texts<
      | 'cardId'
      | 'cardNumber'
      | 'cardCurrencyIsoCode'
      | 'cardEmbossedName'
      | 'cardHolderName'
      | 'embossedName'
      | 'newEmbossedName'
      | 'newHolderName'
      | 'newAccount'
      | 'smsInfoType'
      | 'smsInfoTariff'
      | 'restrictionType'
    >,
    Days<'startBlockDate' | 'endBlockDate'>,
    /** The reason, chosen from a list or typed. */
    Texts<'requestReason' | 'reasonText' | 'changePinReasonText' | 'customReason' | 'reissueReasonText'>,
    Amounts<'amount' | 'overdraftLimit' | 'overdraftRate'> {
  readonly cardHolder?: CardHolder
  readonly anotherReason?: string | boolean
  readonly requisites?: readonly DynamicFieldDescriptor[]
  readonly attachInfo?: readonly AttachedFile[]
  readonly limits?: readonly CardLimit[]
  readonly phoneNumberSet?: readonly string[]
  readonly emailAddressSet?: readonly string[]
  readonly restrictionEnabled?: boolean
}

export type CardHolder = Texts<'fullName' | 'passportDateIssuer' | 'passportSerialNumber' | 'birthdate' | 'phone'>

interface FirstPayment {
  readonly description: string
  readonly sum: Amount
  readonly currencyIsoCode?: string
}

/** A request for a new card: a main one, an additional one or a credit card. */
export interface CardOpeningRequest
  extends DocumentFields,
    Delivery,
    Texts<
      | 'cardProduct'
      | 'cardType'
      | 'cardKindName'
      | 'cardMntPaySchemeName'
      | 'cardCurrencyIsoCode'
      | 'cardEmbossedName'
      | 'cardHolderName'
      | 'codeword'
      | 'blockPass'
      | 'blockPassQuestion'
      | 'blockPassQuestionOther'
      | 'cardAccount'
      | 'cardAccountId'
      | 'accountId'
      | 'cardAccountIsoCode'
    >,
    /** What pays for the first payments. */
    Texts<
      | 'fromId'
      | 'fromCardBin'
      | 'fromType'
      | 'fromCurrencyIsoCode'
      | 'firstPayFrom'
      | 'firstPayFromCardNumber'
      | 'firstPayFromAccountNumber'
      | 'fromCard'
      | 'fromAccount'
      | 'firstPayFromIsoCode'
      | 'fromIsoCode'
    >,
    /** Where the balance goes once the card has ended. */
    Texts<
      | 'restTransferDest'
      | 'transRestId'
      | 'restTransferCardNumber'
      | 'restTransferAccountNumber'
      | 'cardTransRest'
      | 'accTransRest'
      | 'restTransferDestIsoCode'
      | 'transRestIsoCode'
    >,
    /** The holder of an additional card, where the record of the holder is missing. */
    Texts<'holderPassportIssue' | 'holderPassportNumber' | 'holderBirthDate' | 'holderPhone'>,
    Texts<'creditProduct' | 'creditDescription' | 'isoCode'> {
  readonly cardHolder?: CardHolder
  readonly firstPay?: FirstPayment
  readonly firstPays?: readonly FirstPayment[]
  /** The design of the card, in Base64. */
  readonly image?: string | { readonly image?: string }
  readonly limits?: readonly CardLimit[]
  readonly phoneNumberSet?: readonly string[]
  readonly requisites?: readonly DynamicFieldDescriptor[]
  readonly creditLimit?: Amount
  readonly term?: string | number
  readonly requisiteGroups?: readonly RequisiteGroup[]
  readonly attachInfo?: readonly AttachedFile[]
}

/** A request for a credit, or the agreement that follows it. */
export interface CreditRequest
  extends DocumentFields,
    Texts<
      | 'customerBankName'
      | 'customerBankBic'
      | 'creditProgram'
      | 'creditDescription'
      | 'isoCode'
      | 'paymentType'
      | 'contractNumber'
      /** The conditions that the bank has approved. */
      | 'contractAdditional'
    > {
  readonly amount?: Amount
  readonly term?: string | number
  readonly requisiteGroups?: readonly RequisiteGroup[]
  /** The customer's files. */
  readonly attachInfo?: readonly AttachedFile[]
  readonly bankAttachInfo?: readonly AttachedFile[]
  /** Only the files are asked for. */
  readonly ignore?: boolean
}

/** A request for a certificate about a product. */
export interface InquiryRequest
  extends DocumentFields,
    Delivery,
    CommissionSource,
    Texts<
      | 'inquiryTypeName'
      | 'inquiryProductId'
      | 'inquiryAccountNumber'
      | 'inquiryCardNumber'
      | 'inquiryCreditNumber'
      | 'inquiryIsoCode'
    > {}

/** A request for a new card of one-time keys. */
export interface SessionKeysRequest extends DocumentFields {
  readonly deliveryType?: SessionKeyDelivery
  readonly newCard?: Texts<'id' | 'password'> & ServerDates<'dateCreate'> & { readonly keys?: readonly string[] }
}

/** An application to the Faster Payments System. */
export interface FpsApplication
  extends DocumentFields,
    Texts<
      | 'state'
      | 'phoneNumber'
      | 'productId'
      | 'productType'
      | 'productNumber'
      | 'accountNumber'
      | 'clientName'
      | 'fio'
      | 'agreementLabel'
      | 'fpsAgreementOfferText'
      | 'subscriptionName'
      | 'subscriptionPurpose'
      | 'toTspName'
      | 'toLegalName'
      | 'toLegalInn'
      | 'toLegalOgrn'
      | 'awId'
    >,
    Flags<'fpsAgreement' | 'agreed' | 'autoGenerated'> {
  readonly fpsAgreementOffer?: DocumentOffer
  readonly limitAmount?: Amount
  /** The banks that may take money. */
  readonly bankIds?: readonly string[]
}

export interface VisaAliasRequest extends DocumentFields, Texts<'cardId' | 'alias' | 'aliasTypeId' | 'operationType'> {}

type Section = Readonly<Record<string, unknown>>

/** A request to change the customer's personal data, by the sections of the questionnaire. */
export interface PersonalDataRequest extends DocumentFields {
  readonly personalData?: Section
  readonly currentPersonalData?: Texts<'nameFull' | 'inn'>
  readonly passport?: Section
  readonly currentPassport?: DocumentFields
  /** The residence document. */
  readonly arrivalDoc?: Section
  readonly migrationCard?: Section
  readonly address?: Section
  readonly contacts?: Section
  readonly addInfo?: Section
  readonly birthPlaceDate?: Section
}

export interface BankServiceRequest
  extends DocumentFields,
    Delivery,
    Texts<
      | 'serviceName'
      | 'productId'
      | 'productNumber'
      | 'productType'
      | 'productIsoCode'
      | 'commissionType'
      | 'commissionProductId'
      | 'commissionNumber'
      | 'commissionIsoCode'
      | 'paySystemOperationId'
    > {
  /** The document that the bank has drawn up for the service. */
  readonly document?: AttachedFile
  readonly offerta?: DocumentOffer
}

/** The application for registration through the portal of state services. */
export interface RegistrationRequest extends DocumentFields {
  readonly contractAttach?: AttachedFile
}
