/*
 * Builds the history rows for the two sides of a pull transfer and for the application that allows
 * such transfers in advance. The debit side shows what leaves this bank, and the credit side what
 * arrives. The rows depend on whether the document is being signed and, for the credit, also on
 * its status, so the tables are functions of the view. Provider data supplies the banks and
 * products, and for the two transfers also the customer's INN and the offer whose terms accompany
 * a consent.
 */
import { dataIds } from '@/core/data/dataIds'
import { documentSteps } from '@/core/serverValues'
import { newLines } from '@/core/utils/lines'
import { getDescendantProp, getStringValue } from '@/core/utils/values'
import type { ServerDate } from '@/i18n/dates/days'
import { DATE_FORMAT, DATE_ONLY_FORMAT } from '@/i18n/dates/patterns'
import type { TextKey } from '@/i18n/dictionary'
import { localize } from '@/i18n/localize'
import { phone } from '@/i18n/numbers/phones'
import type { FpsBank } from '@/products/banks/fpsBanks'
import type { DocumentOffer } from '../../documentRecords'
import { DocType } from '../../documentTypes'
import { historyFields } from '../../fields/historyFields'
import { findByIdOrExtId } from '../../lookups'
import { fpsOfferHelpers } from '../../offer/fpsOfferHelpers'
import type { FpsApplication } from '../../requestRecords'
import { HistoryItemId } from '../../rows'
import { documentRenderer, type ProviderData } from '../documentRenderer'
import { type Payment, type PaymentRow, paymentAliases } from '../payments/blocks'
import { dayOrMoment, fpsBank, listIn, operationId, ownProducts, phoneRow, withFpsBanks } from './fpsBlocks'

// Transfers of the customer's own money between two banks, requested by the bank that receives it.

const { agreement, amount, client, commission, custom, docDate, docNumber, logoFPS, noteFromBank } = historyFields
const { offer, operationType, product, state } = historyFields
const { PROCESSED, DECLINED } = documentSteps

const provided = { ...ownProducts, userInfo: dataIds.USER_INFO, offers: dataIds.OFFERS } as const
/**
 * Marks a product row as the source. It is spread before the name is set, and the credit and the
 * application use it for the account on their side.
 */
const asSource = { id: HistoryItemId.SOURCE, tags: [HistoryItemId.SOURCE_PRODUCT] }

/**
 * The path is followed inside the untyped provider data. The debit side falls back to the payer's
 * INN from the document if this gives nothing.
 */
const userInn = ({ userInfo }: ProviderData) => getStringValue(getDescendantProp('personalData.inn', userInfo))

/**
 * During the signing just the day is shown. Afterwards the label depends on the status: a
 * processed or declined pull has a transaction date, any other still a request date.
 */
const dateRow =
  (isConfirm: boolean): PaymentRow =>
  pull => {
    if (isConfirm) return docDate({ ...pull, dateFormat: DATE_ONLY_FORMAT }, { name: 'transactions/mini/onlyDate' })
    const isOver = pull.status === PROCESSED || pull.status === DECLINED
    const name = isOver ? 'transactions/mini/transactionDate' : 'transactions/mini/requestDate'
    return docDate({ ...pull, dateFormat: DATE_FORMAT }, { name })
  }

/**
 * The currency is fixed as RUR, and a fromCurrencyIsoCode of the document has no influence on this
 * row.
 */
const sum: PaymentRow = ({ amountFrom }) => amount({ amount: amountFrom, iso: 'RUR' }, { id: HistoryItemId.AMOUNT })

const joining = (terms: DocumentOffer | undefined) =>
  agreement({ text: fpsOfferHelpers.getOfferModifiedLabel(terms), isHtml: true })

/**
 * Gives undefined if the offers are not provided or none has this type, which joining accepts.
 */
const serviceOffer = ({ offers }: ProviderData) =>
  listIn<DocumentOffer & { readonly type?: string }>(offers).find(({ type }) => type === 'fpsServiceApplicationOffer')

/**
 * Describes the debited product from the fields of the document. The label is a parameter because
 * a pull with fpsAgreement shows this product again as the connected account.
 */
const debited = ({ fromId, fromNumber, fromCurrencyIsoCode, fromType, fromCardBin }: Payment, name: TextKey) =>
  product({ id: fromId, number: fromNumber, iso: fromCurrencyIsoCode, type: fromType, bin: fromCardBin }, { name })

/**
 * Here from is preferred over fromId, the reverse of the order in the application below.
 */
export const me2mePullDebitRenderer = documentRenderer<Payment>({
  dataProviderConfig: withFpsBanks('all', provided),
  aliases: {
    ...paymentAliases,
    fromId: ['from', 'fromId'],
    autoAcceptanceFromId: ['autoAcceptanceFromId', 'autoAcceptanceFrom'],
  },
  // The INN from the customer's data wins over the one in the document. The automatic acceptance
  // and the consent each add an agreement text together with the product it concerns, so these
  // pairs appear or vanish as a whole.
  rows: ({ isConfirm, providerData }) => [
    docNumber,
    dateRow(isConfirm),
    sum,
    pull => commission(pull, { forceDisplay: true }),
    pull => debited(pull, 'history/fromCardOrAccount'),
    ({ fromClient }) => custom(fromClient, 'cards/reissue/client'),
    ({ payerInn }) => custom(userInn(providerData) || payerInn, 'payments/payerInn'),
    ({ phoneNumber }) => phoneRow(phone(phoneNumber), 'history/toPhoneNumber'),
    ({ receiverName }) => custom(receiverName, 'payments/receiver'),
    ({ bankRecipientId }) => fpsBank(bankRecipientId, providerData, 'history/recipientBank'),
    ({ refBizId }) => custom(refBizId, 'history/refBizId'),
    operationId,
    ({ autoAcceptance, autoAcceptanceFromId: id, autoAcceptanceFromNumber: number, autoAcceptanceFromType: type }) =>
      autoAcceptance && [
        agreement({ text: localize('history/type/me2me/debit/agreement') }),
        product({ id, number, type }, { name: 'fps/connect/account' }),
      ],
    pull => pull.fpsAgreement && [joining(serviceOffer(providerData)), debited(pull, 'fps/request/connect/account')],
    logoFPS,
  ],
})

interface Credit extends Payment {
  /**
   * Read only through the docDate alias of the credit, where it is the preferred source of the
   * date.
   */
  readonly valueDate?: ServerDate
}

/** The product that is credited. During the signing the page names it, since the bank's answer may not. */
function creditedId({ toId, additionalReqs }: Credit, isConfirm: boolean): string | undefined {
  // Outside the signing toId is used as it is. During the signing it is used only if
  // canShowAccount is set. Otherwise the id comes from linkedFpsAccount in additionalReqs.
  if (!isConfirm || additionalReqs?.canShowAccount) return toId
  return getStringValue(getDescendantProp('linkedFpsAccount.id', additionalReqs))
}

/**
 * Without an id there is no row, so a credit whose account is not known shows nothing instead of
 * an empty product.
 */
const credited = (id: string | undefined, { toType }: Credit, name: TextKey) =>
  Boolean(id) && product({ id, type: toType, transferType: DocType.Me2MePullCredit }, { ...asSource, name })

/**
 * The docDate list replaces the common one, because the aliases of a table are spread after the
 * common aliases. It therefore has to repeat docDate and date to keep them as fallbacks.
 */
export const me2mePullCreditRenderer = documentRenderer<Credit>({
  dataProviderConfig: withFpsBanks('ME2MEPULLSender', provided),
  aliases: { ...paymentAliases, docDate: ['valueDate', 'docDate', 'date'], toId: ['toId', 'to'] },
  rows({ isConfirm, providerData, configs }) {
    /** Shows a row only during the signing and after the other bank has paid. In between its value is not known. */
    const ifFull =
      (row: PaymentRow): PaymentRow =>
      pull =>
        (isConfirm || pull.status === PROCESSED) && row(pull)
    // Outside the signing, a pull that is neither processed nor declined shows no client, INN,
    // phone, sender's name or operation id, but keeps its sum, bank and state. A declined one adds
    // the bank's note under a label of its own. The consent text appears at any status, while the
    // account connected by it waits for ifFull and uses toId directly, not creditedId.
    return [
      docNumber,
      dateRow(isConfirm),
      sum,
      ifFull(client),
      ifFull(() => custom(userInn(providerData), 'user/inn')),
      pull => credited(creditedId(pull, isConfirm), pull, 'payments/me2me/insertTo'),
      ifFull(({ phoneNumber }) => phoneRow(phone(phoneNumber), 'history/fromPhoneNumber')),
      ifFull(({ fromClient }) => custom(fromClient, 'history/fromName')),
      ({ fromBranchName, bankSenderId }) =>
        custom(
          fromBranchName || findByIdOrExtId(bankSenderId, listIn<FpsBank>(providerData.fpsBanks))?.name,
          isConfirm ? 'payments/me2me/bank/from' : 'history/senderBank',
        ),
      ({ description }) => custom(description, 'payments/fps/descriptionLabel'),
      pull => state(pull, configs),
      ifFull(operationId),
      offer,
      ifFull(noteFromBank),
      ({ fpsAgreement }) => fpsAgreement && joining(serviceOffer(providerData)),
      ifFull(pull => pull.fpsAgreement && credited(pull.toId, pull, 'fps/request/connect/account')),
      pull => pull.status === DECLINED && noteFromBank(pull, { name: 'history/fps/additionalInfo' }),
      logoFPS,
    ]
  },
})

/**
 * The application is not a payment but names the product to debit in the same fields, so those are
 * borrowed from Payment.
 */
type Consent = FpsApplication & Pick<Payment, 'from' | 'fromId' | 'fromNumber' | 'fromType'>

export const me2mePullApplicationRenderer = documentRenderer<Consent>({
  dataProviderConfig: withFpsBanks('ME2MEPULLReceiver', ownProducts),
  checksToken: 'always',
  aliases: { fromId: ['fromId', 'from'] },
  // The client is shown only outside the signing. For agreed, undefined gives no row and false
  // gives the text of the refusal, and the product to debit appears only with a true value.
  rows: ({ isConfirm, providerData, configs }) => [
    () => logoFPS({ type: DocType.fpsMe2MePullApplication }),
    consent => operationType(consent, { value: localize('history/type/fpsMe2MePullApplication') }),
    dayOrMoment,
    docNumber,
    ({ name }) => !isConfirm && client({ name }),
    ({ agreed }) =>
      agreed !== undefined && agreement({ text: localize(agreed ? 'history/type/agreed' : 'history/type/disagreed') }),
    ({ agreed, fromId: id, fromNumber: number }) =>
      agreed && product({ id, number }, { name: 'history/fromAccountWithdrawal' }),
    ({ bankIds }) => {
      // The ids in bankIds are compared with extId. If the application has no bankIds, no bank
      // passes the filter.
      const banks = listIn<FpsBank>(providerData.fpsBanks).filter(({ extId = '' }) => bankIds?.includes(extId))
      const names = newLines(banks.map(({ name }) => name).join('\n'))
      // The row is dropped if none of the banks is found. The label has two forms: the key ends in
      // banks2 during the signing and in banks1 afterwards.
      return banks.length > 0 && custom(names, `history/type/fpsMe2MePullApplication/banks${isConfirm ? 2 : 1}`)
    },
    consent => state(consent, configs),
    offer,
    ({ fpsAgreement, fpsAgreementOffer, fromId: id, fromType: type }) =>
      fpsAgreement && [
        joining(fpsAgreementOffer),
        product({ id, type }, { ...asSource, name: 'fps/request/connect/account' }),
      ],
    ({ additionalReqs }) =>
      Boolean(additionalReqs?.commission) &&
      commission({ commission: additionalReqs?.commission ?? {} }, { forceDisplay: true }),
  ],
})
