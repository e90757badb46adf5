/*
 * Shows one operation as a row with its date, sum and logo, followed by the details that it has.
 * `linesOf` builds the full list of label and value pairs in display order, and the component
 * drops those whose value is falsy. A condition that isn't met therefore yields a falsy value in
 * place of its line.
 */
import type { ReactNode } from 'react'
import { compareAmounts } from '@/core/money'
import { bankDate } from '@/i18n/bankTime'
import { DATE_FULL_FORMAT_WITH_DASH } from '@/i18n/dates/patterns'
import type { TextKey } from '@/i18n/dictionary'
import { Text } from '@/i18n/localize'
import { getFormattedAmount } from '@/i18n/money/amounts'
import { SbpColourIcon } from '@/icons/brands/SbpColourIcon'
import { VisaIcon } from '@/icons/brands/VisaIcon'
import type { StatementDocument } from './records'
import { TransactionLine, TransactionRow, TransactionSum } from './TransactionRow'

interface TransactionItemProps {
  readonly item: StatementDocument
  /** The setting as the server gives it: "true". */
  readonly isNumbered?: string | undefined
  readonly showTime?: boolean | undefined
  /** The currency of the statement. */
  readonly currencyIsoCode?: string | undefined
  /** The kind of product as the address names it: "cards". */
  readonly product?: string | undefined
  readonly productIsoCode?: string | undefined
}

/**
 * The labels serve as keys, so no two may be equal. Receiver and payer share one place and `isOut`
 * picks between them.
 */
function linesOf(props: TransactionItemProps, isOut: boolean): readonly (readonly [TextKey, ReactNode])[] {
  const { item, currencyIsoCode: currencyIso, product, productIsoCode = '' } = props
  const { currOperation, amountCardCurrency, commissionAmount, cashback } = item
  // Needed when the operation was made in another currency than its own record has. With USD
  // against RUB the line gives the sum in the statement's currency, and with RUB against RUB it is
  // left out.
  const isExchanged = currOperation && amountCardCurrency && currencyIso && currOperation !== item.currencyIsoCode
  // A fee of zero still gets its line on a card, since just a missing one is excluded.
  const hasFee = product === 'cards' && commissionAmount !== undefined
  // An element is truthy even around an empty sum, so the list below tests the raw amounts and not
  // `fee` or `bonus`.
  const fee = <TransactionSum isOut>{getFormattedAmount(commissionAmount, productIsoCode)}</TransactionSum>
  const bonus = <TransactionSum isOut={false}>{getFormattedAmount(cashback, productIsoCode)}</TransactionSum>
  return [
    ['transactions/docNumber', item.docNumber],
    ['transactions/corrAccount', item.agentAccount],
    ['transactions/descriptionCustom', item.description],
    ['transactions/date', bankDate(item.postingDate)],
    ['transactions/ground', item.ground],
    [
      'transactions/currAmount',
      isExchanged && getFormattedAmount(amountCardCurrency, { currencyIso, softScale: true }),
    ],
    [isOut ? 'transactions/receiver' : 'transactions/payer', item.payerOrReceiver],
    ['transactions/message', item.message],
    ['transactions/commissionAmountCustom', hasFee && fee],
    ['transactions/cashback', cashback && bonus],
  ]
}

/** One operation of a product's statement. */
export function TransactionItem(props: TransactionItemProps) {
  // `docDate` is preferred and `date` fills in if it is empty. With both marks set, `fps` wins
  // over `visa`. A sum of exactly 0 counts as incoming, so its other party is labelled as the
  // payer.
  const { docDate, date, amount, number, fps, visa, currOperation } = props.item
  return (
    <TransactionRow
      place={props.isNumbered === 'true' ? number : undefined}
      logo={fps ? <SbpColourIcon width={18} /> : visa && <VisaIcon height={12} />}
      date={bankDate(docDate || date, props.showTime ? DATE_FULL_FORMAT_WITH_DASH : undefined)}
      amount={amount}
      currencyIso={currOperation}
    >
      {linesOf(props, compareAmounts(amount, 0) < 0)
        .filter(([, value]) => value)
        .map(([label, value]) => (
          <TransactionLine key={label} label={<Text k={label} />}>
            {value}
          </TransactionLine>
        ))}
    </TransactionRow>
  )
}
