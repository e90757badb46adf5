/*
 * Lays out the history rows of a transfer that may carry fields of many kinds, from taxes to
 * credits and currency conversion. `getRequisites` flattens a periodic change, puts the data of
 * the current payment over the document's, and hands the result to one large table. The table
 * reuses rows of the neighbouring renderers and adds its own for parties and banks, which keep the
 * name as the value and put tax numbers, bank codes and the address into the description.
 * Countries and the fee settings are read from the store while the rows are built.
 */
import type { ReactNode } from 'react'
import { dataIds } from '@/core/data/dataIds'
import { selectData } from '@/core/data/dataSlice'
import { getState } from '@/core/store/store'
import { date, serverDate } from '@/i18n/dates/format'
import { localize, type TextLike } from '@/i18n/localize'
import { getFormattedAmount } from '@/i18n/money/amounts'
import { phone } from '@/i18n/numbers/phones'
import { tariffsOf } from '../../commission/commissionTextHelper'
import { DocType } from '../../documentTypes'
import { historyFields } from '../../fields/historyFields'
import { filledFieldItems } from '../../fields/listRows'
import { lineList, makeRow, type RowOptions } from '../../fields/makeRow'
import { flattenPeriodicChange } from '../../periodic/periodicDocuments'
import { periodicChangeFields } from '../../periodic/periodicRows'
import { type HistoryItem, HistoryItemId } from '../../rows'
import { documentRenderer, type HistoryItemRenderer } from '../documentRenderer'
import { changeRows, type Payment, type PaymentRow, schedule, source, sum, targetProduct } from './blocks'
import { taxAliases, taxRows } from './budgetPayment'
import { newSchedule, reduced, repaymentType } from './creditPayments'
import { isConversion, rate, toCardOrAccount } from './transfers'

type Transfer = Payment & { readonly branch?: string; readonly branchName?: string }
type MaybeText = string | undefined

const { amount, clientDocument, custom, description, docNumber, noteFromBank, operationType } = historyFields
const { SERVICE_NAME, TARGET, TARGET_NAME, TARGET_BRANCH, COMMISSION } = HistoryItemId

/**
 * The kind may come under either name; an empty `type` gives way to `docType`.
 */
const kindOf = ({ type, docType }: Transfer) => type || docType

interface Place {
  readonly code?: MaybeText
  readonly place?: MaybeText
  readonly address?: MaybeText
}

/** "Германия (276), Berlin, Hauptstrasse 1" */
function addressLine({ code, place, address }: Place) {
  const country = selectData(dataIds.COUNTRIES)(getState()).find(one => one.code === code)
  // The line is shown whole or not at all: an unknown country code, a missing place or a missing
  // address drops it. Code '276' with the place Ulm and the address Weg 1 gives "Германия (276),
  // Ulm, Weg 1".
  return country && place && address && `${country.nameRus} (${code}), ${place}, ${address}`
}

/**
 * Empty and undefined lines are dropped here, so callers can pass conditions such as `inn && ...`
 * straight in.
 */
const described = (value: MaybeText, lines: readonly ReactNode[]) => ({
  value,
  description: lineList(lines.filter(Boolean)),
})

/**
 * Whatever is passed besides `inn` and `kpp` lands in `place` and goes to the address line. The
 * payer passes no place and so gets no address.
 */
const partyRequisiteValue = (
  name: MaybeText,
  { inn, kpp, ...place }: Place & Partial<Record<'inn' | 'kpp', MaybeText>>,
) => described(name, [inn && localize('history/INN', inn), kpp && localize('history/KPP', kpp), addressLine(place)])

/**
 * One character that is not a digit makes the code a SWIFT one: 'TESTDEFF' is shown as SWIFT,
 * '044' as BIC.
 */
const bankRequisiteValue = (name: MaybeText, bic: MaybeText, place: Place = {}) =>
  described(name, [bic && localize(/\D/.test(bic) ? 'history/swift' : 'history/BIC', bic), addressLine(place)])

/**
 * `makeRow` gets the bare name, and the description is set after the spread, so it replaces one
 * that `makeRow` may have put there.
 */
const requisite = (label: TextLike, shown: ReturnType<typeof described>, options?: RowOptions): HistoryItem => ({
  ...makeRow(label, shown.value, shown.value, options),
  description: shown.description,
})

function payer(transfer: Transfer) {
  const { fromClient, name, customer, inn, payerInn, kpp } = transfer
  const client = fromClient || name || customer
  const label = kindOf(transfer) === DocType.account ? 'history/client' : 'history/payer'
  // One of the three client fields must be filled for the row to appear, but the text prefers
  // `payer`. The label depends on the kind: an account transfer speaks of a client, the others of
  // a payer.
  return (
    Boolean(client) && requisite(label, partyRequisiteValue(transfer.payer || client, { inn: inn || payerInn, kpp }))
  )
}

/**
 * The name comes from `receiverName`, then from `fio`. An early repayment gets no such row, judged
 * by `type` alone and not by `docType`.
 */
const receiver: PaymentRow = ({ type, receiverName, fio, toInn: inn, toKpp: kpp, ...transfer }) => {
  const { toCountryCode: code, toPlace: place, toAddress: address } = transfer
  const value = partyRequisiteValue(receiverName || fio, { inn, kpp, code, place, address })
  return type !== DocType.earlyPayment && requisite('history/receiver', value, { id: TARGET, tags: [TARGET_NAME] })
}

const receiverBank: PaymentRow = ({ toBranchName: name, toBranchBic: bic, ...transfer }) => {
  // Without a name the code becomes the value of a row with its own label, and the address is left
  // out.
  if (!name) return custom(bic, 'history/receiverBIC', undefined, [TARGET_BRANCH])
  const { toBranchCountryCode: code, toBranchPlace: place, toBranchAddress: address } = transfer
  return requisite('history/receiverBank', bankRequisiteValue(name, bic, { code, place, address }), {
    tags: [TARGET_BRANCH],
  })
}

const mediaBank: PaymentRow = ({ mediaBankName: name, mediaBankBIC: bic, ...transfer }) => {
  const { mediaBankCountryCode: code, mediaBankPlace: place, mediaBankAddress: address } = transfer
  return requisite('history/mediaBank', bankRequisiteValue(name, bic, { code, place, address }))
}

function feeText(transfer: Transfer): ReactNode {
  const { commission, fromCurrencyIsoCode } = transfer
  if (!commission) return undefined
  const kind = kindOf(transfer)
  const tariffs = tariffsOf(commission)
  // A missing amount is not a zero one: an empty commission object refers to the bank's tariffs,
  // while 0 goes on and is formatted as a sum.
  if (commission.amount === undefined || commission.amount === null) {
    // The setting counts when it is exactly false; an absent one leaves the tariff text. It
    // changes the text for the budget kind alone.
    const hidesZero = selectData(dataIds.CONFIGS)(getState()).commissionConfig?.showZeroCommission === false
    if (kind === DocType.budget && hidesZero) return localize('history/noBudetCommission')
    return tariffs ? localize.xml('common/bankTariffCommissionLink', tariffs) : localize('common/bankTariffCommission')
  }
  // The fee's own currency comes first, then that of the payment: a fee of 5 without a currency in
  // a USD transfer gives 5,00 $.
  const text = getFormattedAmount(commission.amount, { currencyIso: commission.currency || fromCurrencyIsoCode })
  // A currency transfer wraps the amount in a sentence, with a link when there are tariffs. Other
  // kinds show the bare amount.
  if (kind !== DocType.currency) return text
  return tariffs
    ? localize.xml('history/commissionCurrencyLink', text, tariffs)
    : localize('history/commissionCurrency', text)
}

/**
 * Local aliases are spread after the tax ones and win over them. Some rows exclude each other:
 * `uip` has one label and place for budget payments and another for the rest, and the receiver's
 * tax numbers are offered as separate rows when `receiverName` is missing. Spreading a false
 * `isConversion` adds nothing, so the sum then keeps its plain name.
 */
const table = documentRenderer<Transfer>({
  aliases: {
    ...taxAliases,
    fromId: ['fromId', 'from'],
    amountFrom: ['amount', 'amountFrom'],
    amountTo: ['toSum', 'amountTo'],
    branch: ['branch', 'branchName', 'fromBranchName'],
    toBranchBic: ['toBranchBic', 'bic'],
    description: ['description', 'ground'],
  },
  rows: [
    periodicChangeFields.paymentName,
    operationType,
    ({ docDate }) => custom(date(docDate), 'history/docDate'),
    docNumber,
    ...changeRows,
    payer,
    clientDocument,
    transfer => kindOf(transfer) !== DocType.budget && custom(transfer.uip, 'history/uip'),
    ({ serviceName }) => custom(serviceName, 'history/serviceName', undefined, [SERVICE_NAME]),
    ({ contractNumber }) => custom(contractNumber, 'history/creditContract', undefined, [SERVICE_NAME]),
    repaymentType,
    ({ branch, fromBranchBic }) => requisite('history/clientBranch', bankRequisiteValue(branch, fromBranchBic)),
    source,
    transfer => sum(transfer, { isChangeable: false, ...(isConversion(transfer) && { name: 'history/amountFrom' }) }),
    transfer => kindOf(transfer) === DocType.budget && custom(transfer.uip, 'history/uin'),
    receiver,
    ({ phoneNumber }) => custom(phone(phoneNumber), 'history/phoneNumber'),
    ({ receiverName, toInn, toKpp }) =>
      !receiverName && [custom(toInn, 'history/receiverINN'), custom(toKpp, 'history/receiverKPP')],
    transfer =>
      Boolean(transfer.toNumber) &&
      transfer.type !== DocType.earlyPayment &&
      targetProduct(transfer, { id: undefined, name: toCardOrAccount(transfer) }),
    receiverBank,
    mediaBank,
    ...taxRows,
    ({ field109 }) => custom(serverDate(field109), 'history/taxDocDate'),
    transfer =>
      isConversion(transfer) &&
      amount({ amount: transfer.amountTo, iso: transfer.toCurrencyIsoCode }, { name: 'history/amountTo' }),
    rate,
    description,
    transfer => ({ ...custom(feeText(transfer), 'history/commission'), id: COMMISSION }),
    reduced,
    newSchedule,
    schedule,
    noteFromBank,
    filledFieldItems,
  ],
})

/** One payment of a schedule has its own date, number, sum and state. */
function getRequisites(model: Transfer): readonly HistoryItem[] {
  // Flattening comes first, because `currentData` and the fields of the payment are read from its
  // result.
  const transfer: Transfer = flattenPeriodicChange(model)
  const { date: day, docNumber, amount, status } = transfer.currentData ?? transfer
  // The date falls back to the document's `docDate`. Number, sum and state come from one source as
  // they are, so a field missing in `currentData` overrides the document's with undefined.
  const current = { docDate: day ?? transfer.docDate, docNumber, amount, status }
  // `isCurrentData` tells the shared rows that this is one payment: a schedule with a document sum
  // of 50 and a current sum of 7 shows 7,00 $ instead of the reference to the schedule.
  return table.getHistoryItems({ data: { ...transfer, ...current, isCurrentData: Boolean(transfer.currentData) } })
}

/** This kind of transfer may have the fields of any other kind. Only rows with a value are shown. */
export const wuTransferRenderer: HistoryItemRenderer<Transfer> = {
  // Passes on the data alone; `feeText` takes its settings from the store.
  getHistoryItems: ({ data }) => getRequisites(data),
  getRequisites,
}
