/*
 * Renders one statement document as a list row with its dates, description, labelled details and
 * amount.
 */
import { bankDate } from '@/i18n/bankTime'
import { Text } from '@/i18n/localize'
import { MoneySum } from '@/ui/money/MoneySum'
import type { StatementDocument } from '../transactions/records'
import './statements.css'

export function StatementViewItem({ item }: { readonly item: StatementDocument }) {
  // Pairs of a label key and a value, in display order. A pair with an empty value is skipped with
  // its label, so a document without a number and a message shows at most three notes here.
  const details = [
    ['transactions/docNumber', item.docNumber],
    ['transactions/corrAccount', item.agentAccount],
    ['transactions/date', bankDate(item.postingDate)],
    ['transactions/ground', item.ground],
    ['transactions/message', item.message],
  ] as const
  // The heading date falls back to `date` only when `docDate` is null or undefined. The currency
  // fallback also covers an empty string.
  return (
    <li className="ryx-statement-row">
      <div>
        <p className="ryx-statement-note">{bankDate(item.docDate ?? item.date)}</p>
        <p>{item.description}</p>
        {details.map(
          ([name, value]) =>
            value && (
              <p key={name} className="ryx-statement-note">
                <Text k={name} /> {value}
              </p>
            ),
        )}
      </div>
      <MoneySum amount={item.amount} currencyIso={item.currOperation || 'RUR'} withCoins noZeros />
    </li>
  )
}
