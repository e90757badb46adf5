/*
 * Builds rows that name the people, companies and banks of an operation. The same fact may arrive
 * in different fields depending on the kind of document, so most of the longer builders first
 * choose the filled field and then pass it to `makeRow` as both value and check. Details that
 * don't fit into one value, such as a passport or another payer's INN, go into the description.
 * Options given by the caller replace the label, value or check last.
 */
import { localize } from '@/i18n/localize'
import { divisionMask } from '@/i18n/masks/documents'
import { formatPersonalDocInfo } from '@/i18n/person/userDocuments'
import { getBankLogoByBic } from '@/products/cardModel'
import type { DocumentFields } from '../documentRecords'
import { findByIdOrExtId } from '../lookups'
import type { OperationDocument } from '../operationRecords'
import type { CardServiceRequest } from '../requestRecords'
import type { HistoryItem } from '../rows'
import { fieldRow, lineList, makeRow, type RowOptions } from './makeRow'

type Payer = Partial<Pick<OperationDocument, 'name' | 'payer' | 'payerName'>>
type OtherPayer = Partial<Pick<OperationDocument, 'payForOther' | 'payer' | 'payerInn' | 'payerKpp' | 'payerAddress'>>

interface ClientOptions extends RowOptions {
  /** Operations of the Faster Payments System name the payer in `payerName`. */
  readonly isFps?: boolean
}

/** A payer may be written as a name, "//", an address and "//". */
const nameOnly = (text: string | undefined): string | undefined =>
  /^(.+?)(?:\/\/.*\/\/)?$/.exec(text ?? '')?.[1]?.trim()

/**
 * In Russia a company's INN has 10 digits and a person's has 12, and only companies have a KPP.
 */
const companyInnLength = 10

/**
 * Each line depends on its own field, and empty ones are filtered out before the lines are made.
 * With no field filled the description is undefined.
 */
function otherPayerLines({ payer, payerInn, payerKpp, payerAddress }: OtherPayer) {
  return lineList(
    [
      payer && localize('history/payForOther/payerName', payer),
      payerInn && localize('history/payForOther/payerInn', payerInn),
      payerInn?.length === companyInnLength && payerKpp && localize('history/payForOther/payerKpp', payerKpp),
      payerAddress && localize('history/payForOther/payerAddress', payerAddress),
    ].filter(Boolean),
  )
}

interface Branch {
  readonly name?: string | undefined
  readonly bic?: string | undefined
}

interface FpsBank {
  readonly id?: string
  readonly extId?: string
  readonly name?: string
}

/** Rows for the payer, the customer, the receiver and their banks. */
export const partyRows = {
  client(document: Payer, { isFps, ...options }: ClientOptions = {}): HistoryItem {
    // An empty or missing text gives undefined, not an empty string, which lets the `??` below
    // move on to the next name.
    const payer = nameOnly(isFps ? document.payerName : document.payer)
    // A Faster Payments operation never falls back to `name`: without `payerName` the row is
    // hidden.
    const name = payer ?? (isFps ? document.payerName : document.name)
    return makeRow('history/client', name, name, options)
  },

  clientInn: fieldRow('payments/payerInn', 'inn'),
  clientKpp: fieldRow('payments/budget/payerKpp', 'kpp'),

  // The row has neither a label nor a value of its own; all its text is in the description, so
  // `forceDisplay` is set. Whether it is shown is decided by the `payForOther` flag.
  payForOther: (document: OtherPayer, options?: RowOptions): HistoryItem => ({
    ...makeRow(undefined, '', document.payForOther, options),
    description: otherPayerLines(document),
    forceDisplay: true,
  }),

  clientDocument(document: DocumentFields, options?: RowOptions): HistoryItem {
    const type = document.documentType || document.personalIdDocTypeName || document.personalIdDocType
    // Each part is taken from the first filled field of three, independently of the others. `||`
    // is needed so that an empty string is passed over as well.
    const passport = {
      passportSeries: document.documentSerial || document.personalIdDocSerial || document.passportSeries,
      passportNumber: document.documentNumber || document.personalIdDocNumber || document.passportNumber,
      passportDate: document.documentGivenDate || document.personalIdDocGivenDate || document.passportDate,
      passportPlace: document.documentGivenPlace || document.personalIdDocGivenPlace || document.passportPlace,
    }
    // Formats the unit code, for example 770001 as 770-001. It stays outside `passport` because a
    // document without it still counts as complete.
    const issueUnit = document.issueUnit && divisionMask(document.issueUnit)
    // The type and all four parts must be filled, so a passport without its date is hidden unless
    // `options.check` says otherwise.
    return {
      ...makeRow('history/clientDocument', type, type && Object.values(passport).every(Boolean), options),
      description: formatPersonalDocInfo({ passport: { ...passport, issueUnit } }),
    }
  },

  // The name decides whether the row is shown; `bic` serves only to find the logo.
  branch: ({ name, bic }: Branch, options?: RowOptions): HistoryItem => ({
    ...makeRow('history/clientBranch', name, name, options),
    icon: getBankLogoByBic(bic),
  }),

  receiverName: fieldRow('history/receiver', 'receiverName'),
  fromName: fieldRow('history/fromName', 'fromName'),

  bankRecipient(
    { bankRecipientId }: Partial<Pick<OperationDocument, 'bankRecipientId'>>,
    options?: RowOptions,
    banks?: readonly FpsBank[],
  ): HistoryItem {
    // The check is the bank that was found, so an id that isn't in `banks`, or a missing list,
    // hides the row.
    const bank = findByIdOrExtId(bankRecipientId, banks)
    return makeRow('history/receiverBank', bank?.name, bank, options)
  },

  cardEmbossedName: fieldRow('cards/embossedName', 'cardEmbossedName'),

  // The name written in the request itself comes first, and the holder's full name is used only if
  // that is empty.
  cardHolderName({ cardHolderName, cardHolder }: CardServiceRequest, options?: RowOptions): HistoryItem {
    const name = cardHolderName || cardHolder?.fullName
    return makeRow('cards/cardHolder', name, name, options)
  },
}
