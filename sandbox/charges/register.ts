import { randomBytes } from 'node:crypto'
import { documentSteps, fpsCheckCodeError } from '@/core/serverValues'
import type { ChargeRecord } from '@/documents/charges/chargeRecords'
import type { HousingCharge } from '@/payments/housing/housingCharge'
import type { Bank } from '../bank'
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
  /** The ids of payments, by the number of the charge or bill that they have paid. */
  readonly payments: Map<string, string>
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
    declined: new Set(),
  }
  registers.set(bank, register)
  return register
}

/** The last 25 characters of a check code are the time of its issue. */
export const newCheckCode = () => `${randomBytes(8).toString('hex')}${new Date().toISOString().slice(0, 19)}+00:00`

export const chargeNow = (bank: Bank, { record, fps }: RegisteredCharge): ChargeRecord => ({
  ...record,
  fpsCheckCode: fps ? newCheckCode() : 'NONE',
  isPaid: registerOf(bank).payments.has(record.supplierBillId),
})

export function billNow(bank: Bank, bill: HousingCharge): HousingCharge {
  const id = registerOf(bank).payments.get(bill.payDocId ?? '')
  return { ...bill, payDocuments: id ? [{ id }] : [] }
}

export const findCharge = (bank: Bank, uin: string | undefined) =>
  registerOf(bank).charges.find(({ record }) => record.supplierBillId === uin)

/** For a payment of the charge with this number: marks it as paid, and refuses to pay it twice. */
export function paying(bank: Bank, number: string) {
  const { payments } = registerOf(bank)
  return {
    refusal: () => (payments.has(number) ? 'Это начисление уже оплачено' : undefined),
    execute: ({ id }: SandboxDocument) => void payments.set(number, id),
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
  const isKnown = charge || accrualsOf(bank, customer).some(accrual => accrual.uip === uip)
  const number = isKnown ? uip : bills.find(({ payDocId }) => payDocId === utilityBillsPayDocId)?.payDocId
  if (!number) return payment
  if (fpsPayment && (!fpsCheckCode || fpsCheckCode === 'NONE')) refuse('Это начисление нельзя оплатить через СБП')
  const { refusal, execute } = paying(bank, number)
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
