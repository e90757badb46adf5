import type { Amount } from '@/core/money'
import type { RequisiteGroup } from '@/forms/requisites/descriptors'
import type { CardTermRecord } from '@/products/helpers/cardTerms'

/** Choices are sorted by priority, the lowest first. One without a priority, or with 0, comes last. */
export interface Choice {
  readonly id: string
  readonly name?: string
  readonly priority?: number
}

export interface CardCurrency extends Choice {
  readonly isoCode: string
}

export interface CardType extends Choice {
  readonly name: string
  readonly virtual?: boolean
  readonly paymentSystemId?: string
}

/** The conditions of a credit card in one currency. */
export interface ProgramTerm {
  readonly currency: CardCurrency
  readonly flexibleRate?: boolean
  readonly minRate?: Amount
  readonly maxRate?: Amount
  readonly fixRate?: Amount
  readonly flexibleCreditLimit?: boolean
  readonly fixCreditLimits?: readonly Amount[]
}

export interface CardProgramRecord extends Choice {
  readonly description?: string
  readonly terms?: readonly ProgramTerm[]
  readonly requisiteGroups?: readonly RequisiteGroup[]
}

interface FirstPay {
  readonly id: string
  readonly currencyIsoCode: string
  /** The least sum that is paid in. */
  readonly sum?: Amount
  readonly description?: string
  readonly editable?: boolean
}

interface OfferedLimit {
  readonly id: string
  readonly isMoney?: boolean
  readonly amount?: Amount
  readonly operationCount?: number
  readonly shortDescription?: string
}

/** The terms of a card, and the choices that an order for it contains. */
export interface OrderTerms extends CardTermRecord, Choice {
  readonly cardProduct?: Choice & { readonly name: string; readonly nameClient?: string }
  readonly currencies?: readonly CardCurrency[]
  readonly cardTypes?: readonly CardType[]
  readonly debetProducts?: readonly CardProgramRecord[]
  readonly creditProducts?: readonly CardProgramRecord[]
  readonly detailInfoCardLink?: string
  readonly tariffsLink?: string
  readonly firstPays?: readonly FirstPay[]
  readonly limits?: readonly OfferedLimit[]
  readonly codeword?: boolean
  readonly accountRequired?: boolean
  readonly serviceSchemeRequired?: boolean
  /** The customer chooses where the rest of the money goes when the card is closed. */
  readonly enterAccountDebetAfterClose?: boolean
  /** The customer chooses what pays the first payment and the fee. */
  readonly enterAccountFirstPay?: boolean
  readonly hideLimitsOnClientForm?: boolean
  readonly hideUploadImageCard?: boolean
  /** Notices by SMS are offered. */
  readonly isCardInformation?: boolean
  readonly informationFeeInfo?: string
}

/** The bank's answer before an order or a reissue is begun. */
export interface CardRequestInitData {
  readonly result?: boolean
  readonly messages?: readonly string[]
  readonly model?: { readonly delivery?: { readonly regionId?: string } }
}

interface Described {
  readonly id: string
  readonly description?: string
}

declare module '@/core/data/dataSlice' {
  interface DataRecords {
    readonly CARD_VENDORS: readonly Choice[]
    readonly CARD_SERVICE_SCHEMES: readonly Described[]
    readonly CARD_BLOCK_REMINDERS: readonly (Described & { readonly descriptionLocResKey?: string })[]
  }
}

interface KindSettings {
  /** The main fields, in the order in which they are shown. */
  readonly newCardFields?: readonly string[]
  readonly newCardInformationEnabled?: boolean
}

declare module '@/core/data/configs' {
  interface CardInfoConfig extends KindSettings {
    readonly creditCard?: KindSettings
    /** The customer may change the region that the bank has set for the delivery. */
    readonly newCardEditAvailable?: boolean
    readonly newCardBlockPassQuestionEnabled?: boolean
    /**
     * A customer with an active card on an account of these types is not asked for a question for blocking by phone.
     */
    readonly specTypes?: readonly string[]
    readonly allowedImageTypes?: readonly string[]
    readonly codeword?: {
      readonly required?: boolean
      readonly regex?: string
      readonly forceCase?: string
      readonly maxLength?: number
      readonly mask?: boolean
      /** The code word is sent as sensitive data. */
      readonly secureMode?: boolean
    }
  }
}
