/*
 * Finds the charge that a payment page was opened for and turns it into the values of the form.
 * readCharge looks among the scanned charges and those in the store first, and notes the bill
 * number of a match in foundNumbers. When neither list holds the named charge, that note is what
 * readAgain gives to the register. chargeValues then needs only the record itself and makes no
 * request.
 */
import { compareAmounts } from '@/core/money'
import { getState } from '@/core/store/store'
import { type ChargeRecord, dueSumOf, unwrapped } from '@/documents/charges/chargeRecords'
import { chargesSelectors, uinChargesActions } from '@/documents/charges/uinCharges'
import type { FormValues } from '@/forms/state/formSlice'
import { serverDate } from '@/i18n/dates/format'
import { foundNumbers } from '@/payments/foundNumbers'
import { NothingToPay } from '@/payments/page/nothingToPay'
import type { PaymentStart } from '@/payments/page/paymentPage'

/**
 * The charge that the address names, if it does. One that this tab has found is read from the register again after a
 * reload. For a scanned code without a named charge it is the first one.
 */
export async function readCharge({ address }: PaymentStart): Promise<ChargeRecord | undefined> {
  const state = getState()
  const scanned = state.paymentSingleQr.external?.map(unwrapped) ?? []
  const found = chargesSelectors.charges(state)
  const named = address.qrDocId || address.chargeId
  // Without a name the first scanned charge will do, but only for an address that came from a
  // code. Otherwise the result is undefined, which is not an error.
  if (!named) return address.fromQR ? scanned[0] : undefined
  // The order matters when both lists hold the same id, since find takes the first match: a
  // scanned address prefers the scanned copy.
  const known = address.fromQR ? [...scanned, ...found] : [...found, ...scanned]
  // The address holds text, so the id is turned into text before the strict comparison.
  const charge = known.find(({ id }) => String(id) === named)
  if (!charge) return readAgain(foundNumbers.get('charge', named))
  // Kept under the same name that the address uses, so that readAgain can ask for the charge when
  // the lists are empty.
  foundNumbers.keep('charge', named, charge.supplierBillId)
  return charge
}

async function readAgain(uin: string | undefined): Promise<ChargeRecord> {
  const [charge] = await uinChargesActions.fetchChargesFull(uin)
  // This has to come before the check for an empty result. Otherwise a register that failed to
  // answer would be reported as a lost charge.
  if (uin && getState().charges.UIN.searchRequisitesResult.error) throw new Error('The register has not answered')
  if (!charge) throw new NothingToPay('chargeLost')
  if (charge.isPaid) throw new NothingToPay('paid')
  return charge
}

/**
 * All three parts must be filled for TAXPAYMENT, and the text "0" counts as filled. So "0" with
 * the other two missing gives UNDEFINED, while another first part alone, or none, gives
 * CUSTOMSPAYMENT.
 */
function periodKindOf({ taxPeriod1, taxPeriod2, taxPeriod3 }: ChargeRecord) {
  if (taxPeriod1 && taxPeriod2 && taxPeriod3) return 'TAXPAYMENT'
  return taxPeriod1 === '0' ? 'UNDEFINED' : 'CUSTOMSPAYMENT'
}

/** The register writes "0" for a missing date. */
const dayOf = (text: string | undefined) => (!text || /^(00?|\d\d\.\d\d\.\d{4})$/.test(text) ? text : serverDate(text))

export function chargeValues(charge: ChargeRecord): FormValues {
  // The charge's own field wins. Otherwise the first additional entry of that name with a value is
  // taken, so an empty entry doesn't hide a later filled one.
  const extra = (name: 'payerId' | 'legalAct' | 'fpsCheckCode' | 'paymentTerm') =>
    charge[name] || charge.additionalData?.find(({ originalName, value }) => originalName === name && value)?.value
  const payer = charge.payerName === '0' ? '' : charge.payerName
  // Used for the amount only when above zero: a due sum of -50 puts 0 into the form.
  const due = dueSumOf(charge)
  return {
    payer,
    payerName: payer,
    payerInn: charge.payerInn,
    payerDocSeries: charge.payerDocSeries,
    payerPropertyType: charge.payerPropertyType,
    payForOther: charge.payForOther,
    totalAmount: charge.totalAmount,
    discountSize: charge.discountSize,
    discountType: charge.discountType,
    discountDate: charge.discountDate,
    uip: charge.supplierBillId,
    toName: charge.recipient,
    toAccount: charge.account,
    toInn: charge.inn,
    toBic: charge.bankBic,
    field101: charge.status,
    field102: charge.payerKpp,
    field103: charge.kpp,
    field104: charge.cbc,
    field105: charge.oktmo,
    field106: charge.purpose,
    field107: periodKindOf(charge),
    field107Param1: charge.taxPeriod1,
    field107Param2: charge.taxPeriod2,
    field107Param3: charge.taxPeriod3,
    field108: charge.taxDocNumber,
    field109: dayOf(charge.taxDocDate),
    description: charge.billFor,
    amount: compareAmounts(due, 0) > 0 ? due : 0,
    billDate: dayOf(charge.billDate),
    payerId: extra('payerId'),
    legalAct: extra('legalAct'),
    fpsCheckCode: extra('fpsCheckCode'),
    paymentTerm: dayOf(extra('paymentTerm')) ?? '0',
  }
}
