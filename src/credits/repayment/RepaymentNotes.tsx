/*
 * Draws the read-only lines among the fields of a repayment: sentences with sums, the next payment
 * and single details of the credit. The sentences and details decide for themselves whether there
 * is something to show, so callers pass values that may be missing without testing them first.
 */
import type { ReactNode } from 'react'
import type { Amount } from '@/core/money'
import { isZero } from '@/core/money'
import { LabelField } from '@/forms/frame/LabelField'
import { serverDate } from '@/i18n/dates/format'
import type { TextKey } from '@/i18n/dictionary'
import { localize, Text } from '@/i18n/localize'
import type { CreditRecord } from '@/products/productRecords'
import { inlineSum } from './inlineSum'
import './repayment.css'

/** Notes between the fields of a repayment. */
export const Notes = ({ children }: { readonly children: ReactNode }) => (
  <div className="ryx-repayment-notes">{children}</div>
)

interface SumNoteProps {
  readonly k: TextKey
  readonly credit: CreditRecord
  readonly sum: Amount | undefined
  /**
   * With this set, a sum of 0 is still shown and only `undefined` hides the sentence.
   */
  readonly showsZero?: boolean
}

/** A sentence with a sum. Left out without a sum. */
export const SumNote = ({ k, credit, sum, showsZero }: SumNoteProps) =>
  (showsZero ? sum !== undefined : !isZero(sum)) && (
    <p>
      <Text k={k} args={[inlineSum(sum, credit)]} />
    </p>
  )

/**
 * The sentence names both a sum and a date, so a payment of 500 without a date shows nothing.
 */
export const NextPaymentNote = ({ credit }: { readonly credit: CreditRecord }) =>
  !isZero(credit.followPayAmount) &&
  credit.followPayDate && (
    <p>
      {localize.xml(
        'creditRepayment/nextPaymentBefore',
        inlineSum(credit.followPayAmount, credit),
        serverDate(credit.followPayDate),
      )}
    </p>
  )

/** A detail of the credit, shown among the fields. */
export const CreditFact = ({ label, value }: { readonly label: TextKey; readonly value: string | undefined }) => (
  <LabelField visible={Boolean(value)} labelHeading={label} labelText={<span>{value}</span>} />
)
