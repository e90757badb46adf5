/*
 * Builds the history rows for a credit application and for the signing of a loan agreement. Both
 * begin with the operation's type, unless ignore is set, and then name the parties through the
 * same list of builders. The application goes on to the terms, the requisites, the bank's answer
 * and the files of both sides, while the agreement shows the contract, its conditions and the
 * bank's files.
 */
import { creditPaymentTypes } from '@/core/serverValues'
import { newLines } from '@/core/utils/lines'
import { localize } from '@/i18n/localize'
import { getFormattedAmount } from '@/i18n/money/amounts'
import { convertMonthsToText } from '@/i18n/periods'
import { attachmentLinks } from '@/ui/documents/attachmentLinks'
import { attachmentItems } from '../fields/attachmentItems'
import { DynamicFieldsFormatter, type DynamicFieldsStrategy } from '../fields/DynamicFieldsFormatter'
import { historyFields } from '../fields/historyFields'
import type { CreditRequest } from '../requestRecords'
import { HistoryItemId } from '../rows'
import { type Aliases, documentRenderer, type RowBuilder } from './documentRenderer'
import { branchRow } from './requestBlocks'

const {
  attachments,
  bankResult,
  client,
  clientDocument,
  custom,
  docDate,
  docNumber,
  noteFromBank,
  offer,
  operationType,
} = historyFields

/**
 * The customer's bank may come in place of the branch; these aliases let the shared branch row
 * read it under the branch's names.
 */
const aliases: Aliases<CreditRequest> = {
  name: ['customer'],
  fromBranchName: ['fromBranchName', 'customerBankName'],
  fromBranchBic: ['fromBranchBic', 'customerBankBic'],
}

const parties: readonly RowBuilder<CreditRequest>[] = [docDate, docNumber, branchRow, client, clientDocument]

/** The files of a credit request's requisites have addresses under that request. */
export const creditAttachmentStrategy: NonNullable<DynamicFieldsStrategy['attachment']> = (files, options, entity) =>
  attachmentItems(files, {
    ...options,
    // The entity is the request that the renderer below hands to the formatter along with the
    // currency; its id becomes part of each link.
    generator: (fileId, action) => attachmentLinks.getOpenCreditAttachLink(entity?.id, fileId, action),
  })

/**
 * Every type but the annuity is named differential, so the caller must first make sure that there
 * is a type.
 */
const paymentTypeName = (type: string) =>
  localize(type === creditPaymentTypes.ANNUITE ? 'credits/paymentType/annuity' : 'credits/paymentType/differential')

/**
 * With ignore set, the operation's type is left out and the client's files lose their first item,
 * the heading. The amount needs both a sum and a currency, and its id marks it as the sum of the
 * operation.
 */
export const creditOpenRequestRenderer = documentRenderer<CreditRequest>({
  aliases,
  rows: [
    request => !request.ignore && operationType(request),
    ...parties,
    ({ creditProgram, creditDescription }) => custom(creditProgram, 'credits/creditProgram', creditDescription),
    ({ paymentType }) => custom(paymentType && paymentTypeName(paymentType), 'credits/paymentType'),
    ({ amount, isoCode: currencyIso }) =>
      Boolean(amount && currencyIso) && {
        ...custom(getFormattedAmount(amount, { currencyIso }), 'credits/creditAmount'),
        id: HistoryItemId.AMOUNT,
      },
    ({ term }) => custom(term && convertMonthsToText(Number(term)), 'credits/creditTerm'),
    entity =>
      new DynamicFieldsFormatter(
        { attachment: creditAttachmentStrategy },
        { currencyIso: entity.isoCode, entity },
      ).apiDynamicFieldGroups(entity.requisiteGroups),
    bankResult,
    noteFromBank,
    offer,
    ({ bankAttachInfo }) => attachments(bankAttachInfo, { name: 'credits/bankAttachedFiles' }),
    // A page that shows the files alone has its own heading.
    ({ attachInfo, ignore }) => attachments(attachInfo, { name: 'credits/clientAttachedFiles' }).slice(ignore ? 1 : 0),
  ],
})

/**
 * The type is given its own words here instead of being derived from the request. The conditions
 * go through newLines only when there are some, so an empty field reaches custom as it is.
 */
export const loanAgreementRenderer = documentRenderer<CreditRequest>({
  aliases,
  rows: [
    request => !request.ignore && operationType(request, { value: localize('credits/open/signingLoanAgreement') }),
    ...parties,
    ({ contractNumber }) => custom(contractNumber, 'history/creditContract'),
    ({ contractAdditional: conditions }) =>
      custom(conditions && newLines(conditions), 'credits/open/approvedConditions'),
    ({ bankAttachInfo }) => attachments(bankAttachInfo, { name: 'credits/open/attachments' }),
  ],
})
