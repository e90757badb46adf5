import { useSelector } from 'react-redux'
import { dataIds } from '@/core/data/dataIds'
import { selectData } from '@/core/data/dataSlice'
import { compareAmounts, roundAmount } from '@/core/money'
import { type Modifier, mergeModifiers } from '@/core/utils/classNames'
import { formatSearchMatches } from '@/core/utils/searchMatches'
import type { OperationDocument } from '@/documents/operationRecords'
import { Text, useTranslator } from '@/i18n/localize'
import { currencyCodes } from '@/i18n/money/currencies'
import { WithdrawnIcon } from '@/icons/documents/WithdrawnIcon'
import { ListHeading, ListRow } from '@/ui/list/ListRow'
import { MoneySum } from '@/ui/money/MoneySum'
import type { ProductsById } from '../descriptions/describeProduct'
import { ConfirmButton } from './ConfirmButton'
import { dayHeading, momentOf } from './dayHeading'
import { HoldStatusHint } from './HoldStatusHint'
import { openOperation, type RowTap } from './openOperation'
import { customSignOf, customSumOf, isGiven } from './operationSum'
import { rowPictureOf } from './rowPicture'
import { rowStatusOf } from './rowStatus'
import { rowWords } from './rowWords'
import './operationItems.css'

type Operation = Partial<OperationDocument>

export interface OperationItemProps extends RowTap {
  readonly item: Operation
  /** One payment of a periodic payment: its fields take the place of the document's. */
  readonly currentPaymentInfo?: Operation | undefined
  readonly products?: ProductsById | undefined
  /** The products that the customer has chosen in a filter. */
  readonly relation?: readonly string[] | undefined
  readonly searchText?: string | undefined
  readonly showSign?: boolean
  /** Leaves out the state. */
  readonly short?: boolean
  readonly classModifiers?: Modifier
  /** Offers to sign what waits for a signature. */
  readonly showFraudConfirmation?: boolean
}

interface CustomItemProps extends OperationItemProps {
  /** For lists without headings of days: the second line tells when it was. */
  readonly withTime?: boolean
}

/** What the operation has cost or brought besides. */
function SumNote({ operation }: { readonly operation: Operation }) {
  const { amount, amountProduct, cashbackAmount, commissionAmount, type } = operation
  if (type === 'EXTERNAL' && isGiven(amountProduct) && compareAmounts(amountProduct, amount) !== 0) {
    return <MoneySum amount={amountProduct} currencyIso={operation.fromCurrencyIsoCodeProduct} withCoins />
  }
  if (isGiven(cashbackAmount)) {
    return (
      <>
        <Text k="history/custom/cashback" /> +{roundAmount(cashbackAmount, 0)}
      </>
    )
  }
  if (compareAmounts(commissionAmount, 0) <= 0) return null
  const currencyIso = operation.fromCurrencyIsoCode || operation.toCurrencyIsoCode || currencyCodes.currISOCodeLegacy
  return (
    <>
      <Text k="custom/common/commission" />
      <MoneySum amount={commissionAmount} currencyIso={currencyIso} withCoins noZeros />
    </>
  )
}

const calmMark = 'active'

/** A row of the history: a picture, who or what it was for, one more line, and the sum. */
export function CustomOperationHistoryItem({
  item,
  currentPaymentInfo,
  products,
  relation,
  searchText,
  showSign = true,
  short = false,
  classModifiers,
  showFraudConfirmation = false,
  withTime = false,
  ...tap
}: CustomItemProps) {
  const configs = useSelector(selectData(dataIds.CONFIGS))
  const categories = useSelector(selectData(dataIds.MCC_CODE))
  const translate = useTranslator()
  const operation = { ...item, ...currentPaymentInfo }
  if (operation._hidden) return null

  const { isPeriodicChange, withdrawId, description, payerOrReceiver, type, date } = operation
  const { title, note } = rowWords(operation, { products, categories })
  const sign = customSignOf(operation, { products, relation })
  const { amount, currencyIso } = customSumOf(operation)
  const hasSum = !isPeriodicChange && isGiven(amount)
  const status = rowStatusOf(operation, configs)
  const isTrouble = !short && !isPeriodicChange && status.text && status.mark !== calmMark
  const message = payerOrReceiver || type === 'FPS' || type === 'FPS_INCOMING' ? description : undefined
  const line = withTime ? momentOf(date) : note
  return (
    <>
      {operation.dateView === 1 && !withTime && <ListHeading>{dayHeading(date)}</ListHeading>}
      <ListRow
        className={mergeModifiers('ryx-operation', classModifiers)}
        picture={rowPictureOf(operation)}
        title={formatSearchMatches(title, searchText)}
        text={
          isTrouble ? (
            <span className="ryx-operation__trouble">{status.text}</span>
          ) : (
            <>
              {formatSearchMatches(line, searchText)} <HoldStatusHint operation={operation} />
              {withdrawId && (
                <WithdrawnIcon className="ryx-operation__withdrawn" title={translate('history/status/recallInquiry')} />
              )}
            </>
          )
        }
        sum={
          hasSum && (
            <>
              {showSign && sign}
              <MoneySum amount={amount} currencyIso={currencyIso} searchText={searchText} withCoins />
            </>
          )
        }
        sumText={hasSum && <SumNote operation={operation} />}
        isIncome={showSign && sign === '+'}
        onClick={() => openOperation(operation, tap)}
      >
        {message && <p className={mergeModifiers('ryx-operation__message', sign === '−' && 'out')}>{message}</p>}
        {showFraudConfirmation && <ConfirmButton operation={operation} />}
      </ListRow>
    </>
  )
}
