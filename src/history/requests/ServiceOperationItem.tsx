/*
 * Draws one request as a list row and opens its window on a click. The type of the request drives
 * the row: it gives the title and the picture, and `targetOf` uses it to choose what follows the
 * title. Products are looked up in the record passed by the list, and the row itself reads only
 * the configs for the name of the status.
 */
import type { ReactNode } from 'react'
import { dataIds } from '@/core/data/dataIds'
import { selectData } from '@/core/data/dataSlice'
import { entityTypes } from '@/core/data/entityTypes'
import { useSelector } from '@/core/store/hooks'
import { mergeModifiers } from '@/core/utils/classNames'
import { DocType } from '@/documents/documentTypes'
import type { ServiceOperation } from '@/documents/operationRecords'
import { getOperationStatusClassName, getOperationStatusName } from '@/documents/operationStatus'
import { getTypeName } from '@/documents/operationTypes'
import { date } from '@/i18n/dates/format'
import { Text } from '@/i18n/localize'
import { maskedProductNumber } from '@/i18n/numbers/productNumbers'
import { useShownTexts } from '@/i18n/shownTexts'
import { VisaIcon } from '@/icons/brands/VisaIcon'
import { isAccount } from '@/products/helpers/kinds'
import { pickerProductTexts } from '@/products/tiles/pickerProductTexts'
import { ListRow } from '@/ui/list/ListRow'
import { describeProduct, type ProductsById } from '../descriptions/describeProduct'
import { historyActions } from '../historyActions'
import { requestPictureOf } from './requestPicture'
import './requests.css'

/**
 * Requests for something that may not exist yet, so they are described by the name of the product
 * asked for and not by an id. The element type admits undefined, so `has` can be called with a
 * missing type.
 */
const openings: ReadonlySet<string | undefined> = new Set([
  DocType.accountRequestType,
  DocType.depositRequestType,
  DocType.creditOpenType,
  DocType.cardRequestType,
  DocType.cardAdditionRequestType,
  DocType.creditCardRequestType,
])

/**
 * For these types the subject is shown only when it is found among the given products, and as
 * plain text. `fpsMe2MePullApplication` is not in the set because `targetOf` answers it earlier.
 */
const fpsServices: ReadonlySet<string | undefined> = new Set([
  DocType.fpsServiceApplication,
  DocType.fpsLinkService,
  DocType.fpsLinkDeleteService,
  DocType.fpsPayUnlink,
  DocType.FPSSubscriptionApplicationChange,
  DocType.FPSSubscriptionApplicationUnlink,
  DocType.FPSSubscriptionApplicationLink,
])

/** The subject of the request, to follow the name of its type. */
function targetOf(request: ServiceOperation, products: ProductsById): ReactNode {
  // The checks run from special to general, and the first match wins. An opening of "Копилка"
  // gives "«Копилка»", and without that name it gives nothing even if a target id is set. An
  // agreement gives its number, with a no-break space that keeps the sign and the number on one
  // line. Types in none of these groups go to `describeProduct`.
  const { docType, targetId: id, targetType, targetNumber: number, targetProductType, contractNumber } = request
  if (docType === DocType.fpsMe2MePullApplication) return null
  if (openings.has(docType)) return targetProductType && `«${targetProductType}»`
  if (docType === DocType.loanAgreementType) return contractNumber && ` №\u00a0${contractNumber}`
  if (!fpsServices.has(docType)) return describeProduct({ list: products, id, type: targetType, number })
  // An id that is missing or unknown ends in null, and the row shows just its type. An account
  // found here reads like "Текущий ••6605", with its number masked, and other products use their
  // picker title.
  const product = id ? products[id] : undefined
  if (!product) return null
  return isAccount(product)
    ? `${product.accountType?.fullName ?? ''} ${maskedProductNumber(product.number)}`
    : pickerProductTexts.getProductTitle(product)
}

interface ServiceOperationItemProps {
  readonly item: ServiceOperation
  /** The result of `useOwnProducts`. */
  readonly products: ProductsById
  readonly dateFormat?: string
  /** The place in the list, counted from 0. */
  readonly index?: number
  /**
   * Off by default. When on, the count starts from one, so index 0 is shown as "1. ".
   */
  readonly showIndex?: boolean
  /**
   * Handed on unchanged when the window is opened.
   */
  readonly modalPrevPage?: string | undefined
}

/** The row of a request to the bank, with its subject, date and status. */
export function ServiceOperationItem({
  item,
  products,
  dateFormat = 'DD.MM.YYYY HH:mm',
  index = 0,
  showIndex = false,
  modalPrevPage,
}: ServiceOperationItemProps) {
  const configs = useSelector(selectData(dataIds.CONFIGS))
  useShownTexts()
  const { docId: id, docType, docDate, docNumber, clientState, iconTag } = item
  // May be empty in several ways (null, undefined or an empty string), so the title tests it for
  // truth before adding the space and the subject.
  const target = targetOf(item, products)
  const isVisa = docType === DocType.visaAliasManagementService || docType === DocType.visa
  // The window gets only the id and the entity type, and reads the full request by itself.
  const open = () =>
    historyActions.openOperationModalDetails({ id, entityType: entityTypes.SERVICE_OPERATION, modalPrevPage })
  // The button holds just the name of the type, and the subject stands beside it. The subject may
  // hold a button of its own that opens the product, and HTML doesn't allow one button inside
  // another. The status is put in lower case because it continues the line of the date and number.
  return (
    <ListRow
      className="ryx-request"
      picture={requestPictureOf(docType)}
      title={
        <>
          {showIndex && `${index + 1}. `}
          {isVisa && <VisaIcon height={12} className="ryx-request__logo" />}
          <button type="button" className="ryx-request__open" aria-haspopup="dialog" onClick={open}>
            {getTypeName(docType)}
          </button>
          {target && <> {target}</>}
        </>
      }
      text={
        <>
          {date(docDate, dateFormat)}
          {docNumber && (
            <>
              {' — '}
              <Text k="common/#" args={[docNumber]} />
            </>
          )}
          <span className={mergeModifiers('ryx-request__status', getOperationStatusClassName(iconTag, clientState))}>
            {getOperationStatusName(clientState, configs).toLowerCase()}
          </span>
        </>
      }
    />
  )
}
