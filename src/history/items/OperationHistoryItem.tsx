/*
 * Renders an operation as a plain row with a title, a date and number, and below them a
 * description, the status and a link to its recall. The fields of a single payment are laid over
 * the document first, and all parts read the merged result. A purchase with a known shop is titled
 * by the shop and goes without the description; other operations are titled by their type.
 * `OperationRow` supplies the picture, the sum and the tap.
 */
import { dataIds } from '@/core/data/dataIds'
import { selectData } from '@/core/data/dataSlice'
import { useSelector } from '@/core/store/hooks'
import { mergeModifiers } from '@/core/utils/classNames'
import { formatSearchMatches } from '@/core/utils/search/searchMatches'
import type { OperationDocument } from '@/documents/operationRecords'
import { getOperationType } from '@/documents/operationTypes'
import { DATE_FORMAT } from '@/i18n/dates/patterns'
import { Text } from '@/i18n/localize'
import { formatTimezoneZonedDate } from '@/i18n/periods'
import { VisaIcon } from '@/icons/brands/VisaIcon'
import { StyledLink } from '@/ui/blocks/StyledLink'
import { FpsRefundMarker } from '@/ui/documents/FpsRefundMarker'
import { describeOperation } from '../descriptions/describeOperation'
import { HoldStatusHint } from './HoldStatusHint'
import { type OperationItemProps, OperationRow } from './OperationRow'
import { signOf, sumOf } from './operationSum'
import { rowStatusOf } from './rowStatus'

type Operation = Partial<OperationDocument>

interface PlainItemProps extends OperationItemProps {
  /** Leaves out the state, unless it is an unusual one. */
  readonly short?: boolean
  /** The place in the list, counted from 0. */
  readonly index?: number
  /**
   * Puts the place before the title, counted from 1 there: an `index` of 0 gives "1. ".
   */
  readonly showIndex?: boolean
  /**
   * Leaves out the document's number and the dash before it; the date stays.
   */
  readonly hideNumber?: boolean
  readonly dateFormat?: string
}

/**
 * For `FPS_ME2MEPULL_CREDIT` the moment is `operDate`, with no fallback to `date`: if it is
 * missing, the row says that the date is undefined.
 */
function When({ operation, pattern }: { readonly operation: Operation; readonly pattern: string }) {
  const { type, date, operDate } = operation
  const moment = type === 'FPS_ME2MEPULL_CREDIT' ? operDate : date
  return moment ? formatTimezoneZonedDate(moment, pattern) : <Text k="common/dateUndefined" />
}

/**
 * Takes the merged operation in place of `item`, so that the sentence agrees with the title and
 * the sum of the row.
 */
function Description({ operation, products, searchText }: Omit<OperationItemProps, 'item'> & { operation: Operation }) {
  return (
    <p>
      {operation.type === 'VISA' && <VisaIcon height={12} />}
      <FpsRefundMarker operation={operation} /> {describeOperation(operation, { productList: products, searchText })}
    </p>
  )
}

/** A link to the recall of an operation, or to the page on which it can be recalled. */
function RecallLink({ operation }: { readonly operation: Operation }) {
  const services = useSelector(selectData(dataIds.USER_SERVICES))
  const { id = '', withdrawId, actions, fpsPayment } = operation
  // An existing recall comes first and is linked whatever the services and actions say, so it can
  // still be opened when new recalls are not possible.
  if (withdrawId) {
    return (
      <StyledLink to={`/withdraws/${encodeURIComponent(withdrawId)}`}>
        <Text k="history/withdrawalDocument" />
      </StyledLink>
    )
  }
  // A new recall needs both the service and the operation's own `canWithdraw`, and is not offered
  // for an `fpsPayment`. Without `actions` there is no link.
  if (!services.withdrawService || !actions?.canWithdraw || fpsPayment) return null
  return (
    <StyledLink to={`/recall/${encodeURIComponent(id)}`}>
      <Text k="history/recall" />
    </StyledLink>
  )
}

/** A row that describes an operation in a sentence, with its date and status. */
export function OperationHistoryItem({
  item,
  currentPaymentInfo,
  products,
  relation,
  short = false,
  index = 0,
  showIndex = false,
  hideNumber = false,
  dateFormat = DATE_FORMAT,
  classModifiers,
  ...row
}: PlainItemProps) {
  const configs = useSelector(selectData(dataIds.CONFIGS))
  // The order of the spreads matters: fields of the single payment replace those of the document,
  // including its date and status.
  const operation = { ...item, ...currentPaymentInfo }
  const { docNumber, isInvoice, description, type, merchantName } = operation
  // Holds the shop's name for a purchase and something falsy otherwise. It decides both the title
  // and whether the description is shown, so the two cannot disagree.
  const shop = type === 'EXTERNAL' && merchantName
  // With `short` a status marked `active` is left out along with its hold hint. Any other mark is
  // shown in both forms and gets the class for trouble.
  const status = rowStatusOf(operation, configs)
  return (
    <OperationRow
      {...row}
      classModifiers={['plain', ...[classModifiers].flat()]}
      operation={operation}
      sign={signOf(operation, { products, relation })}
      sum={sumOf(operation)}
      title={
        <>
          {showIndex && `${index + 1}. `}
          {shop ? formatSearchMatches(shop, row.searchText) : getOperationType(operation)}
        </>
      }
      text={
        <>
          <When operation={operation} pattern={dateFormat} />
          {!hideNumber && docNumber && (
            <>
              {' — '}
              <Text k="common/#" args={[docNumber]} />
            </>
          )}
        </>
      }
    >
      <div className="ryx-operation__details">
        {isInvoice && description && <p>{description}</p>}
        {!shop && <Description operation={operation} products={products} searchText={row.searchText} />}
        {status.text && !(short && status.mark === 'active') && (
          <p className={status.mark === 'active' ? undefined : mergeModifiers('ryx-operation__trouble', status.mark)}>
            {status.text}
            <HoldStatusHint operation={operation} />
          </p>
        )}
        <RecallLink operation={operation} />
      </div>
    </OperationRow>
  )
}
