/*
 * Renders an operation as a row of the history, under a heading with its day where the list has
 * marked it with `dateView` 1. The document is first merged with the fields of a single payment,
 * and words, sign, sum and status are all worked out from the merged result. `OperationRow` then
 * lays them out and handles the tap. With products chosen, sign and sum are seen from their side;
 * otherwise they come from the operation itself.
 */
import { dataIds } from '@/core/data/dataIds'
import { selectData } from '@/core/data/dataSlice'
import { compareAmounts, isZero, roundAmount } from '@/core/money'
import { useSelector } from '@/core/store/hooks'
import { mergeModifiers } from '@/core/utils/classNames'
import { formatSearchMatches } from '@/core/utils/search/searchMatches'
import { useToday } from '@/core/utils/useToday'
import type { OperationDocument } from '@/documents/operationRecords'
import type { ServerDate } from '@/i18n/dates/days'
import { Text, useTranslator } from '@/i18n/localize'
import { WithdrawnIcon } from '@/icons/documents/WithdrawnIcon'
import { ListHeading } from '@/ui/list/ListRow'
import { MoneySum } from '@/ui/money/MoneySum'
import { dayHeading } from './dayHeading'
import { HoldStatusHint } from './HoldStatusHint'
import { OperationFee } from './OperationFee'
import { type OperationItemProps, OperationRow } from './OperationRow'
import { customSignOf, customSumOf, movementOf } from './operationSum'
import { rowStatusOf } from './rowStatus'
import { rowWords } from './rowWords'

type Operation = Partial<OperationDocument>

/** The small sum beside the main one: in the product's currency, a cashback or a fee. */
function SumNote({ operation }: { readonly operation: Operation }) {
  // The first case that fits wins: a purchase with a differing sum in the product's currency shows
  // neither its cashback nor its fee.
  const { amount, amountProduct, cashbackAmount, type } = operation
  // Equal amounts would only repeat the main sum. With `amount` 5 and `amountProduct` 500 the note
  // shows 500 in the product's currency.
  if (type === 'EXTERNAL' && !isZero(amountProduct) && compareAmounts(amountProduct, amount) !== 0) {
    return <MoneySum amount={amountProduct} currencyIso={operation.fromCurrencyIsoCodeProduct} withCoins />
  }
  // The cashback is rounded to whole units, so 12.00 is shown as 12.
  if (!isZero(cashbackAmount)) {
    return (
      <>
        <Text k="history/custom/cashback" /> +{roundAmount(cashbackAmount, 0)}
      </>
    )
  }
  return <OperationFee operation={operation} />
}

interface BetweenProps {
  readonly names: readonly [source: string, target: string]
  readonly searchText: string | undefined
}

/** "Сегодня" becomes "Вчера" at midnight, also while the list stays open. */
function DayHeading({ date }: { readonly date: ServerDate | undefined }) {
  // The result is not used: the hook is called for the new render it causes, because `dayHeading`
  // is given the date alone and works out the name of the day anew.
  useToday()
  return <ListHeading>{dayHeading(date)}</ListHeading>
}

/** Each of the two names may be long, and both have to be seen. */
const Between = ({ names: [source, target], searchText }: BetweenProps) => (
  <span className="ryx-operation__between">
    <span>{formatSearchMatches(source, searchText)}</span> <span>→ {formatSearchMatches(target, searchText)}</span>
  </span>
)

/**
 * A status with this mark is not worth a line of its own, so the row shows its names or note
 * instead.
 */
const calmMark = 'active'

/** A row of the history: a picture, who or what it was for, one more line, and the sum. */
export function CustomOperationHistoryItem({
  item,
  currentPaymentInfo,
  products,
  relation,
  ...row
}: OperationItemProps) {
  const configs = useSelector(selectData(dataIds.CONFIGS))
  const categories = useSelector(selectData(dataIds.MCC_CODE))
  const translate = useTranslator()
  // Later fields win, so those of the single payment replace the document's. Without a payment the
  // spread adds nothing.
  const operation = { ...item, ...currentPaymentInfo }
  // Has to stay below the hooks: React needs the same hooks in the same order at every render,
  // also when a row becomes hidden.
  if (operation._hidden) return null

  const { isPeriodicChange, withdrawId, description, payerOrReceiver, type, date } = operation
  const { searchText } = row
  const { title, note, between } = rowWords(operation, { products, categories })
  // Undefined without a relation, and also when the chosen products are on neither side or on
  // both. Sign and sum then fall back together, so that they describe the same side of the
  // operation.
  const movement = relation && movementOf(operation, relation)
  const sign = movement?.sign ?? customSignOf(operation, { products, relation })
  const status = rowStatusOf(operation, configs)
  // Trouble takes the place of the names or the note, and of the icon of a recall. A periodic
  // change never counts as trouble here.
  const isTrouble = !isPeriodicChange && status.text && status.mark !== calmMark
  // The condition covers all three alternatives: the description is shown if there is a
  // `payerOrReceiver` or the type is one of the two, and is left out otherwise.
  const message = payerOrReceiver || type === 'FPS' || type === 'FPS_INCOMING' ? description : undefined
  return (
    <>
      {operation.dateView === 1 && <DayHeading date={date} />}
      <OperationRow
        {...row}
        operation={operation}
        sign={sign}
        sum={movement ?? customSumOf(operation)}
        sumText={<SumNote operation={operation} />}
        title={
          <>
            {formatSearchMatches(title, searchText)}
            <HoldStatusHint operation={operation} />
          </>
        }
        text={
          isTrouble ? (
            <span className={mergeModifiers('ryx-operation__trouble', status.mark)}>{status.text}</span>
          ) : (
            <>
              {between ? (
                <Between names={between} searchText={searchText} />
              ) : (
                <span className="ryx-two-lines">{formatSearchMatches(note, searchText)}</span>
              )}
              {withdrawId && (
                <WithdrawnIcon className="ryx-operation__withdrawn" title={translate('history/status/recallInquiry')} />
              )}
            </>
          )
        }
      >
        {message && <p className={mergeModifiers('ryx-operation__message', sign === '−' && 'out')}>{message}</p>}
      </OperationRow>
    </>
  )
}
