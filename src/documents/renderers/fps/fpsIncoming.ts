/*
 * Builds the history rows of money that reaches the customer through the Faster Payments System
 * from a person or a company, and of money returned after a dispute. Only the transfer from a
 * person needs the list of banks, since its banks come as ids, while the other two read bank names
 * from the document. The company payment clears toNumber before it asks for the target product, so
 * that product is described without the number from the document. In the reimbursement table,
 * predicates on the scenario and direction choose the rows, and the when helper attaches them to
 * the builders.
 */
import { localize } from '@/i18n/localize'
import { phone } from '@/i18n/numbers/phones'
import { historyFields } from '../../fields/historyFields'
import { HistoryItemId } from '../../rows'
import { documentRenderer } from '../documentRenderer'
import { type Payment, type PaymentRow, paymentAliases, source, sum, targetProduct } from '../payments/blocks'
import { feeText } from '../payments/currencyTransfer'
import { fpsBank, moment, operationId, ownProducts, phoneRow, withFpsBanks } from './fpsBlocks'

const { amount, commission, custom, description, docNumber, fromName, logoFPS, operationType } = historyFields

/**
 * Fills in the currency only when it is empty, so a document that names another currency keeps it.
 */
const inRoubles: PaymentRow = payment => sum({ ...payment, fromCurrencyIsoCode: payment.fromCurrencyIsoCode || 'RUR' })

/** A transfer from a person. */
export const fpsIncomingRenderer = documentRenderer<Payment>({
  dataProviderConfig: withFpsBanks('all', ownProducts),
  aliases: { ...paymentAliases, receiverName: ['toName', 'recipientName', 'receiverName'] },
  // A function, because the two bank rows look up their ids in the provided list. The status row
  // knows just two outcomes: "rejected" is shown as recalled, and every other status, even a
  // missing one, as processed.
  rows: ({ providerData }) => [
    moment,
    ({ status }) =>
      custom(
        localize(String(status) === 'rejected' ? 'history/status/recalled' : 'history/status/processed'),
        'history/operationStatus',
      ),
    inRoubles,
    payment =>
      targetProduct(payment, {
        name: payment.toType === 'card' ? 'history/toCardEnrollment' : 'history/toAccountEnrollment',
      }),
    ({ fromPhoneNumber }) => phoneRow(phone(fromPhoneNumber), 'history/fromPhoneNumber'),
    fromName,
    commission,
    ({ senderBankId }) => fpsBank(senderBankId, providerData, 'history/senderBank'),
    ({ receiverName }) => custom(receiverName, 'history/receiver'),
    ({ bankRecipientId }) => fpsBank(bankRecipientId, providerData),
    ({ description: message }) => custom(message, 'history/message'),
    operationId,
    logoFPS,
  ],
})

/** A payment from a company. */
export const fpsIncomingB2cRenderer = documentRenderer<Payment>({
  dataProviderConfig: { providers: ownProducts },
  aliases: { toId: ['toId', 'to'], amountTo: ['toSum', 'amount'] },
  rows: [
    docNumber,
    moment,
    ({ amountTo, toCurrencyIsoCode }) =>
      amount({ amount: amountTo, iso: toCurrencyIsoCode || 'RUR' }, { id: HistoryItemId.AMOUNT }),
    ({ toName }) => custom(toName, 'payments/receiver'),
    payment =>
      targetProduct(
        { ...payment, toNumber: undefined },
        { name: payment.toType === 'card' ? 'history/toCard' : 'history/toAccount' },
      ),
    ({ fromName: shop }) => custom(shop, 'history/fromTspName'),
    ({ fromLegalName }) => custom(fromLegalName, 'history/fromLegalName'),
    ({ fromBranchName }) => custom(fromBranchName, 'history/senderBank'),
    description,
    operationId,
    logoFPS,
  ],
})

/**
 * The scenario comes in separate fields for shops and for persons, so each kind of dispute is
 * tested on its own field.
 */
const isWithShop = ({ fpsB2CScenario }: Payment) => fpsB2CScenario === 'C2BDISPUTE'
const isWithPerson = ({ fpsC2CScenario }: Payment) => fpsC2CScenario === 'C2CDISPUTE'
/**
 * The direction matters only in a dispute between persons. It selects the debited product, the
 * receiver and the receiver's bank.
 */
const isOutgoing = (payment: Payment) => isWithPerson(payment) && payment.direction === 'OUTGOING_TRANSFER'
/**
 * A dispute with a shop counts as incoming whatever its direction. A dispute between persons with
 * neither of the two directions is not incoming or outgoing, so it shows both phone numbers but no
 * product, payer or receiver.
 */
const isIncoming = (payment: Payment) =>
  isWithShop(payment) || (isWithPerson(payment) && payment.direction === 'INCOMING_TRANSFER')

/**
 * Wraps a builder so that it runs only if the test passes. Otherwise the result is false, which
 * stands for no row. For a C2CDISPUTE with OUTGOING_TRANSFER the source row is built and the
 * target row is skipped.
 */
const when =
  (test: (payment: Payment) => boolean, row: PaymentRow): PaymentRow =>
  payment =>
    test(payment) && row(payment)

/** Money that goes back after a dispute. */
export const fpsReimbursementRenderer = documentRenderer<Payment>({
  dataProviderConfig: { providers: ownProducts },
  aliases: paymentAliases,
  rows: [
    logoFPS,
    payment => operationType(payment, { value: localize('history/type/reimb') }),
    () => custom(localize('history/status/processed'), 'history/clientState'),
    moment,
    inRoubles,
    payment => commission(payment, { value: feeText(payment), forceDisplay: true }),
    when(isIncoming, payment => targetProduct(payment, { name: 'history/toAccountEnrollment' })),
    when(isOutgoing, payment => source(payment, { name: 'history/fromAccountWithdrawal' })),
    when(isWithPerson, ({ fromPhoneNumber }) => phoneRow(phone(fromPhoneNumber), 'history/payerPhoneNumber')),
    when(isWithPerson, ({ toPhoneNumber }) => phoneRow(phone(toPhoneNumber), 'history/toPhoneNumber')),
    when(isOutgoing, ({ toName }) => custom(toName, 'history/receiver')),
    when(isIncoming, ({ fromName: payer }) => custom(payer, 'history/payer')),
    when(isWithShop, ({ fromLegalName }) => custom(fromLegalName, 'history/legalEntityName')),
    when(isIncoming, ({ fromBranchName }) => custom(fromBranchName, 'history/payerBank')),
    when(isOutgoing, ({ toBranchName }) => custom(toBranchName, 'history/receiverBank')),
    description,
    operationId,
  ],
})
