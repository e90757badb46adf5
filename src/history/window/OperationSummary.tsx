/*
 * Builds the head of an operation's window, followed by the products involved and the operations
 * related to it. For a schedule, the payment that was opened is merged over it, and date, sum, fee
 * and status are read from the result, while the name, picture and products still come from the
 * schedule itself. Related operations appear inline on wide screens, and in dialogs whenever the
 * parent sets the matching flag.
 */
import type { ReactNode } from 'react'
import { dataIds } from '@/core/data/dataIds'
import { selectData } from '@/core/data/dataSlice'
import { useIsNarrow, useSelector } from '@/core/store/hooks'
import { mergeModifiers } from '@/core/utils/classNames'
import { getAutoPaymentType } from '@/documents/autoPaymentTypes'
import { findProductById } from '@/documents/lookups'
import type { OperationDocument, RelatedOperation } from '@/documents/operationRecords'
import { getOperationType } from '@/documents/operationTypes'
import { isDay, type ServerDate } from '@/i18n/dates/days'
import type { TextKey } from '@/i18n/dictionary'
import { Text } from '@/i18n/localize'
import { phone } from '@/i18n/numbers/phones'
import { shortCardNumber } from '@/i18n/numbers/productNumbers'
import { formatTimezoneZonedDate } from '@/i18n/periods'
import { SbpLogo } from '@/icons/brands/SbpLogo'
import { Icon } from '@/icons/Icon'
import { asDocumented, getProductBalance, getProductTitle } from '@/products/helpers/productTexts'
import { ProductLogotype } from '@/products/ProductLogotype'
import type { ProductRecord } from '@/products/productRecords'
import { HeaderBlock } from '@/ui/blocks/HeaderBlock'
import { FpsRefundMarker } from '@/ui/documents/FpsRefundMarker'
import { ListRow } from '@/ui/list/ListRow'
import { ModalTitle } from '@/ui/modal/AnimatedModal'
import { CenteredModal } from '@/ui/modal/CenteredModal'
import { MoneySum } from '@/ui/money/MoneySum'
import { OperationFee } from '../items/OperationFee'
import { feeOf } from '../items/operationSum'
import { rowPictureOf } from '../items/rowPicture'
import { rowStatusOf } from '../items/rowStatus'
import { partnerOf } from '../items/rowWords'
import { selectOwnProducts } from '../items/useOwnProducts'
import { OperationLink } from './OperationLink'
import { summarySum } from './summarySum'
import './OperationSummary.css'
import { useStartAtTop } from '@/ui/modal/useStartAtTop'

type Operation = Partial<OperationDocument>

interface SummaryProps {
  readonly data: Operation
  /** Leaves out the products, since a page below shows them. */
  readonly hideInfo?: boolean
  /**
   * The summary keeps no state for the two dialogs. The parent opens them with these flags and has
   * to clear them in `onDialogClose`.
   */
  readonly baseOperationDialogOpen?: boolean
  readonly refundsDialogOpen?: boolean
  readonly onDialogClose?: () => void
}

/**
 * An empty merchant name falls through to the payer or receiver. The summary compares its partner
 * with this result, so the same name is not printed twice.
 */
const titleOf = ({ merchantName, payerOrReceiver }: Operation) => merchantName || payerOrReceiver

/**
 * Picks the heading in order: the partner, then the name of the payment, then its kind. When both
 * a name and a kind exist, the kind moves to a note below. The text for a periodic change is an
 * element and so counts as a name even if `paymentName` is empty.
 */
function Title({ operation, isFromAutoPayments }: { operation: Operation; isFromAutoPayments: boolean }) {
  const { autoPayment, paymentName = '', isPeriodicChange } = operation
  const type = getOperationType(operation)
  const partner = titleOf(operation)
  if (partner) return <ModalTitle title={type}>{partner}</ModalTitle>
  const name = isPeriodicChange ? (
    <Text k="history/changeOperation" args={[paymentName]} />
  ) : (
    (autoPayment?.paymentName ?? paymentName)
  )
  // For an automatic payment opened from the list of automatic payments the kind is `false`, which
  // leaves out the note. Other operations use their type here.
  const kind = autoPayment ? !isFromAutoPayments && getAutoPaymentType(autoPayment.autoPaymentRequestType) : type
  return (
    <>
      <ModalTitle title={type}>{name || kind}</ModalTitle>
      {name && kind && <p className="ryx-operation-summary__note">{kind}</p>}
    </>
  )
}

/**
 * A value that is a day alone has no time to show, so the hours and minutes are left out of its
 * pattern.
 */
function Moment({ date }: { readonly date?: ServerDate | undefined }) {
  return formatTimezoneZonedDate(date, date && isDay(date) ? 'D MMMM' : 'D MMMM, HH:mm')
}

/**
 * Puts the label and the title into the single title slot of a `ListRow`.
 */
const labelled = (label: TextKey, title: ReactNode) => (
  <>
    <span className="ryx-row__text">
      <Text k={label} />
    </span>
    {title}
  </>
)

/** One of the customer's products with its present balance, which is no part of the operation. */
function productPad(label: TextKey, product: ProductRecord | undefined, number: string | undefined) {
  // An end that is not among the known products gives no row, so the list may show the source or
  // the target alone.
  if (!product) return null
  // The number comes from the operation and the balance from the product record as it is now. The
  // dot separates them only when both are present.
  const end = shortCardNumber(asDocumented(product, number))
  const balance = getProductBalance(product, false, false, 'float')
  return (
    <ListRow
      picture={<ProductLogotype item={product} entityType={product.entityType} />}
      title={labelled(label, getProductTitle(product))}
      // Both in one line, since a long name needs the whole width.
      text={
        <>
          {end}
          {end && balance && ' · '}
          {balance && <Text k="history/operationInfo/balanceNow" args={[balance]} />}
        </>
      }
    />
  )
}

/**
 * Accepts undefined, so that the optional `type` can be looked up directly; an operation without a
 * type is not incoming. These types hide the product rows and show the SBP logo.
 */
const incomingTypes: ReadonlySet<string | undefined> = new Set(['FPS_INCOMING', 'FPS_ME2MEPULL_CREDIT'])

interface Ends {
  readonly source: ProductRecord | undefined
  readonly target: ProductRecord | undefined
}

/** The source and the target of the money. For a request for money, the one who has asked for it. */
function Pads({ operation, source, target }: Ends & { readonly operation: Operation }) {
  const { type, phoneNumber, receiverName, toBranchName, description, fromNumber, toNumber } = operation
  // At least one known product is needed for the block. Without it, the rows about the person who
  // asked for the money are left out as well.
  if (incomingTypes.has(type) || !(source || target)) return null
  // Here the asker's phone, name and bank branch come first and any description last, around the
  // customer's own products.
  const isPulled = type === 'FPS_ME2MEPULL_DEBIT'
  return (
    <HeaderBlock>
      <ul className="ryx-rows--lined">
        {isPulled && <ListRow title={phone(phoneNumber)} text={receiverName} sum={toBranchName} />}
        {productPad('history/operationInfo/source', source, fromNumber)}
        {productPad('history/operationInfo/sourceTo', target, toNumber)}
        {isPulled && description && <ListRow title={labelled('history/operationInfo/description', description)} />}
      </ul>
    </HeaderBlock>
  )
}

interface RelatedProps {
  readonly title: TextKey
  readonly operations: readonly RelatedOperation[]
  /**
   * Gives the links a minus; without it they get a plus.
   */
  readonly debit?: boolean
}

/**
 * `docId` is the React key, so it has to be unique within one list.
 */
const links = ({ operations, debit = false }: RelatedProps, small = false) =>
  operations.map(operation => <OperationLink key={operation.docId} operation={operation} debit={debit} small={small} />)

/**
 * An empty list gives `false`, so that no header stands over nothing.
 */
const RelatedInline = (related: RelatedProps) =>
  related.operations.length > 0 && <HeaderBlock header={<Text k={related.title} />}>{links(related, true)}</HeaderBlock>

/**
 * It is `open` for as long as it is mounted, so it closes when the parent clears the flag. Unlike
 * the inline block, it does not check for an empty list.
 */
const RelatedDialog = ({ onClose, ...related }: RelatedProps & { readonly onClose: () => void }) => (
  <CenteredModal open onClose={onClose}>
    <ModalTitle>
      <Text k={related.title} />
    </ModalTitle>
    <div>{links(related)}</div>
  </CenteredModal>
)

/** On these pages the summary shows the schedule, on others the payment of it that was opened. */
const schedulePages: ReadonlySet<string | null> = new Set(['allPeriodicPayments', 'changePayments', 'changeHistory'])
/**
 * A stable default for `onDialogClose`, for callers that never open a dialog.
 */
const nothing = () => undefined

/** The head of an operation's window: its name, date, sum, status and products. */
export function OperationSummary({
  data,
  hideInfo = false,
  baseOperationDialogOpen = false,
  refundsDialogOpen = false,
  onDialogClose = nothing,
}: SummaryProps) {
  const isNarrow = useIsNarrow()
  const page = useSelector(({ modal }) => modal.page)
  const isFromAutoPayments = useSelector(({ modal }) => Boolean(modal.pageParams.fromAutoPayments))
  const configs = useSelector(selectData(dataIds.CONFIGS))
  // The lookup ignores the state it is handed. Wrapping it in `useSelector` makes it run again
  // when the store changes, so a product that loads later still appears.
  const source = useSelector(() => findProductById(data.fromId))
  const target = useSelector(() => findProductById(data.toId))
  const products = useSelector(selectOwnProducts)

  const head = useStartAtTop<HTMLElement>(useSelector(({ modal }) => modal.data))

  const { currentData, serviceName, type, baseOperation, refunds = [] } = data
  // Fields of `currentData` win over those of the schedule: a schedule with status "active" whose
  // opened payment is "declined" shows "declined" on the details page, but its own status on
  // `changeHistory`. Without `currentData` the spread adds nothing.
  const operation: Operation = schedulePages.has(page) ? data : { ...data, ...currentData }
  // For 951.95 RUR exchanged into 10.01 USD, the large sum is 10.01 USD and `ofProduct` puts
  // 951.95 RUR below it.
  const { sign, amount, currencyIso, ofProduct } = summarySum(operation, products)
  const status = rowStatusOf(operation, configs)
  // Money on hold has its own text, which replaces the usual status and drops its colour mark.
  const isHeld = operation.status === 'processed_hold'
  const partner = serviceName || partnerOf(data)
  // At most one operation, wrapped in a list so that it shares the components of the refunds. It
  // is the payment that was made, hence the minus.
  const base: RelatedProps = {
    title: 'history/baseOperation',
    operations: baseOperation ? [baseOperation] : [],
    debit: true,
  }
  // Refunds bring money back, so `debit` stays unset and the links show a plus.
  const returned: RelatedProps = { title: 'history/refundOperations', operations: refunds }
  return (
    <>
      <header ref={head} className="ryx-operation-summary">
        <Icon source={rowPictureOf(data)} className="ryx-operation-summary__picture" />
        <Title operation={data} isFromAutoPayments={isFromAutoPayments} />
        <p className="ryx-operation-summary__note">
          <Moment date={operation.date} />
          {partner && partner !== titleOf(data) && (
            <>
              <br />
              {partner}
            </>
          )}
        </p>
        <p className={mergeModifiers('ryx-operation-summary__sum', sign === '+' && 'income')}>
          {sign}
          <MoneySum amount={amount} currencyIso={currencyIso} withCoins opacity />
        </p>
        {ofProduct && (
          <p className="ryx-operation-summary__note">
            <MoneySum {...ofProduct} withCoins />
          </p>
        )}
        {feeOf(operation) && (
          <p className="ryx-operation-summary__note">
            <OperationFee operation={operation} />
          </p>
        )}
        <FpsRefundMarker operation={data} />
        {(type === 'FPS_ME2MEPULL_DEBIT' || incomingTypes.has(type)) && <SbpLogo />}
        {!data.autoPayment && (
          <p className={mergeModifiers('ryx-operation-summary__status', !isHeld && status.mark)}>
            {isHeld ? <Text k="history/status/hold" /> : status.text}
          </p>
        )}
      </header>
      {!hideInfo && <Pads operation={data} source={source} target={target} />}
      {!isNarrow && (
        <>
          <RelatedInline {...base} />
          <RelatedInline {...returned} />
        </>
      )}
      {baseOperationDialogOpen && <RelatedDialog {...base} onClose={onDialogClose} />}
      {refundsDialogOpen && <RelatedDialog {...returned} onClose={onDialogClose} />}
    </>
  )
}
