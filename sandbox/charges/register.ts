import { randomBytes } from 'node:crypto'
import { type Amount, addAmounts, compareAmounts, parseAmount, subtractAmounts } from '@/core/money'
import { documentSteps, fpsCheckCodeError } from '@/core/serverValues'
import type { ChargeRecord } from '@/documents/charges/chargeRecords'
import type { HousingCharge } from '@/payments/housing/housingCharge'
import type { Bank } from '../bank'
import { written } from '../bankTime'
import type { Customer } from '../customer'
import type { SandboxDocument } from '../documents/documents'
import type { Payment } from '../payments/servePayment'
import { refuse } from '../refusal'
import { accrualsOf } from './accruals'
import { demoBills, scannedBills } from './demoBills'
import { demoCharges, type RegisteredCharge } from './demoCharges'

interface Register {
  readonly charges: readonly RegisteredCharge[]
  readonly bills: readonly HousingCharge[]
  /** The ids of payments, by the number of the charge or bill that they have paid in full. */
  readonly payments: Map<string, string>
  /** What has been paid for a charge or a bill so far, by its number. */
  readonly sums: Map<string, string>
  /** The numbers of the charges that the Faster Payments System has declined. */
  readonly declined: Set<string>
}

const registers = new WeakMap<Bank, Register>()

/** The state's register of charges and bills. It is the same for all customers. */
export function registerOf(bank: Bank): Register {
  const register = registers.get(bank) ?? {
    charges: demoCharges(),
    bills: [...demoBills(), ...scannedBills],
    // Paid before the demo begins.
    payments: new Map([['10АВ123456-02-6012', '1']]),
    sums: new Map(),
    declined: new Set(),
  }
  registers.set(bank, register)
  return register
}

/** The last 25 characters of a check code are the time of its issue. */
export const newCheckCode = () => `${randomBytes(8).toString('hex')}${written()}+00:00`

/** What is left of a sum after the payments of a part. A charge that is paid in full keeps its sum. */
export function leftOf(bank: Bank, number: string | undefined, sum: Amount = 0): Amount {
  const { payments, sums } = registerOf(bank)
  const paid = number === undefined || payments.has(number) ? undefined : sums.get(number)
  return paid === undefined ? sum : subtractAmounts(sum, paid)
}

const fullSumOf = ({ remainingAmount, totalAmount }: ChargeRecord) => remainingAmount ?? totalAmount

export function chargeNow(bank: Bank, { record, fps }: RegisteredCharge): ChargeRecord {
  const { supplierBillId: number, amountToPay } = record
  const left = leftOf(bank, number, fullSumOf(record))
  return {
    ...record,
    ...(left !== fullSumOf(record) && { remainingAmount: left }),
    ...(amountToPay !== undefined && { amountToPay: leftOf(bank, number, amountToPay) }),
    fpsCheckCode: fps ? newCheckCode() : 'NONE',
    isPaid: registerOf(bank).payments.has(number),
  }
}

export function billNow(bank: Bank, bill: HousingCharge): HousingCharge {
  const id = registerOf(bank).payments.get(bill.payDocId ?? '')
  return { ...bill, docRest: leftOf(bank, bill.payDocId, bill.docRest), payDocuments: id ? [{ id }] : [] }
}

export const findCharge = (bank: Bank, uin: string | undefined) =>
  registerOf(bank).charges.find(({ record }) => record.supplierBillId === uin)

/** For a payment of the charge with this number and sum: refuses to pay it twice. The rest of a part stays due. */
export function paying(bank: Bank, number: string, due: Amount | undefined) {
  const { payments, sums } = registerOf(bank)
  return {
    refusal: () => (payments.has(number) ? 'Это начисление уже оплачено' : undefined),
    execute({ id, model }: SandboxDocument) {
      sums.set(number, addAmounts(sums.get(number), 'amount' in model ? parseAmount(model.amount) : due))
      if (compareAmounts(sums.get(number), due) >= 0) payments.set(number, id)
    },
  }
}

interface Paid {
  readonly uip?: string | undefined
  readonly utilityBillsPayDocId?: string | undefined
  readonly fpsPayment?: boolean | undefined
  readonly fpsCheckCode?: string | undefined
}

/** Adds to a payment what the registers need, if it pays a charge, a bill or an accrual. */
export function withCharge(bank: Bank, customer: Customer, paid: Paid, payment: Payment): Payment {
  const { uip = '', utilityBillsPayDocId, fpsPayment, fpsCheckCode } = paid
  const { bills, declined } = registerOf(bank)
  const charge = findCharge(bank, uip)
  const accrual = accrualsOf(bank, customer).find(one => one.uip === uip)
  const bill = bills.find(({ payDocId }) => payDocId === utilityBillsPayDocId)
  const number = charge || accrual ? uip : bill?.payDocId
  const due = charge ? (charge.record.amountToPay ?? fullSumOf(charge.record)) : (accrual?.amount ?? bill?.docRest)
  if (!number) return payment
  if (fpsPayment && (!fpsCheckCode || fpsCheckCode === 'NONE')) refuse('Это начисление нельзя оплатить через СБП')
  const { refusal, execute } = paying(bank, number, due)
  const isDeclined = fpsPayment && charge?.fps === 'declinedOnce' && !declined.has(number)
  return {
    ...payment,
    refusal: () => refusal() ?? payment.refusal?.(),
    execute(document) {
      execute(document)
      payment.execute?.(document)
    },
    ...(isDeclined && { declinedFor: 'СБП не приняла проверочный код начисления' }),
    announced(step) {
      if (!isDeclined || step !== documentSteps.DECLINED) return payment.announced?.(step) ?? {}
      declined.add(number)
      return { errorCode: fpsCheckCodeError }
    },
  }
}
