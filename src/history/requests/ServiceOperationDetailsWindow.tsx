/*
 * Shows one request in a modal window. The opened id selects the document in the store and starts
 * its fetch, FetchStatusView shows the state of that fetch, and LoadedRequest takes over once
 * there is data. From there `modal.page` switches between the details and the e-mail form, and
 * `modalMenu.isOpen` hides the picture, the status and the contract links. Both values live in the
 * store, so the window closes the menu itself when it goes away or changes its request.
 */
import { useEffect } from 'react'
import { path } from '@/core/api/path'
import { dataIds } from '@/core/data/dataIds'
import { selectData } from '@/core/data/dataSlice'
import { entityTypes } from '@/core/data/entityTypes'
import { isZero } from '@/core/money'
import { useIsNarrow, useSelector } from '@/core/store/hooks'
import { mergeModifiers } from '@/core/utils/classNames'
import { DocType } from '@/documents/documentTypes'
import { getOperationStatusClassName, getOperationStatusName } from '@/documents/operationStatus'
import { getTypeName } from '@/documents/operationTypes'
import type { ProviderData } from '@/documents/renderers/documentRenderer'
import { date } from '@/i18n/dates/format'
import { localize, Text } from '@/i18n/localize'
import { EmailIcon } from '@/icons/contacts/EmailIcon'
import { PrintIcon } from '@/icons/documents/PrintIcon'
import { Icon } from '@/icons/Icon'
import { modalMenuActions } from '@/platform/menus/modalMenuSlice'
import { modalActions } from '@/platform/modal/modalSlice'
import { openLink } from '@/platform/openLink'
import { type AsideNavItem, AsideNavigation } from '@/ui/aside/AsideNavigation'
import { HeaderBlock } from '@/ui/blocks/HeaderBlock'
import { documentUrls } from '@/ui/documents/documentUrls'
import { ModalTitle } from '@/ui/modal/AnimatedModal'
import { MoneySum } from '@/ui/money/MoneySum'
import { FetchStatusView } from '@/ui/status/FetchStatusView'
import { historyActions } from '../historyActions'
import { openedOperation } from '../operation/shownOperation'
import type { ShownRequest } from '../state/historySlice'
import { documentOf } from '../state/slots'
import { DetailList } from '../window/OperationDetails'
import { SendOperationEmail } from '../window/SendOperationEmail'
import { withHistoryItemData } from '../withHistoryItemData'
import { ContractLinks } from './ContractLinks'
import { requestPictureOf } from './requestPicture'
import { requestRows } from './requestRows'
import '../window/OperationSummary.css'
import './requests.css'

interface RequestProps {
  readonly id: string
  readonly request: ShownRequest
}

/** A request for a deposit has no printed form until the deposit is open. */
const printUrlOf = ({ id, request: { docType, clientState } }: RequestProps) =>
  docType === DocType.depositRequestType && clientState !== 'processed'
    ? undefined
    : documentUrls.printUrl(path`serviceOperations/${id}`)

/**
 * Draws the status on both layouts, and the date and sum only on a wide one. A sum of zero is left
 * out.
 */
function Status({ request }: Pick<RequestProps, 'request'>) {
  const mobile = useIsNarrow()
  const configs = useSelector(selectData(dataIds.CONFIGS))
  const { currentData, iconTag, fromCurrencyIsoCode, currencyISOCode, isoCode } = request
  // `currentData` decides as a whole: once it is there, its status is used even if undefined.
  // Without it, `clientState` goes before `status`.
  const status = currentData ? currentData.status : (request.clientState ?? request.status)
  // Unlike the status, the amount falls back by itself, so `currentData` without an amount still
  // shows the amount of the request.
  const amount = currentData?.amount ?? request.amount
  return (
    <>
      <p className={mergeModifiers('ryx-operation-summary__status', getOperationStatusClassName(iconTag, status))}>
        <Text k="history/status" />: {getOperationStatusName(status, configs)}
      </p>
      {!mobile && (
        <p className="ryx-operation-summary__note">{date(currentData?.date ?? request.docDate ?? request.date)}</p>
      )}
      {!mobile && !isZero(amount) && (
        <p className="ryx-operation-summary__sum">
          <MoneySum amount={amount} currencyIso={fromCurrencyIsoCode || currencyISOCode || isoCode} withCoins />
        </p>
      )}
    </>
  )
}

interface RequestDetailsProps extends RequestProps {
  /** Decides which data the rows need. */
  readonly docType: string | undefined
  /**
   * Optional, and handed to `requestRows` as it is, which accepts undefined.
   */
  readonly historyItemData?: ProviderData
}

/**
 * The wrapper comes between LoadedRequest and these rows, and `historyItemData` is the one prop
 * that LoadedRequest doesn't pass. LoadedRequest sets `docType` as the key too, so a request of
 * another type mounts the wrapper anew and keeps no state of the former type.
 */
const RequestDetails = withHistoryItemData(({ id, request, docType, historyItemData }: RequestDetailsProps) => {
  const name = useSelector(state => selectData(dataIds.USER)(state)?.fio)
  // These two types give the details no print link in any state. For the others `printUrlOf` still
  // decides: a deposit request that is "inprogress" has no link, and one that is "processed" has
  // it.
  const hasLink = docType !== DocType.fpsLinkService && docType !== DocType.visaAliasManagementService
  return (
    <DetailList
      rows={requestRows(request, name, historyItemData)}
      header={<Text k="history/details" />}
      printUrl={hasLink ? printUrlOf({ id, request }) : undefined}
    />
  )
})

/**
 * Expects a loaded request. On a wide page the strip above the header leads to the e-mail form,
 * and on a narrow one AsideNavigation does.
 */
function LoadedRequest({ id, request }: RequestProps) {
  const mobile = useIsNarrow()
  const page = useSelector(({ modal }) => modal.page)
  const isMenuOpen = useSelector(({ modalMenu }) => modalMenu.isOpen)
  // Shows the status and the buttons again after the e-mail page.
  useEffect(() => {
    if (page === 'details') modalMenuActions.modalMenuClose()
  }, [page])
  const { docType } = request
  // Without actions a request gets neither the e-mail link of the wide page nor the navigation of
  // the narrow one.
  const hasActions = docType !== DocType.visaAliasManagementService
  const printUrl = printUrlOf({ id, request })
  // The entries with a `ref` carry the same names that `page` is compared with below. Printing has
  // no page of its own, so it brings an `onClick` instead.
  const actions: readonly AsideNavItem[] = [
    { name: localize('history/details'), ref: 'details' },
    {
      name: localize('common/printVersion'),
      icon: <PrintIcon />,
      mobile: true,
      hidden: !printUrl,
      // The entry is hidden when there is no address. The check here also narrows the type, since
      // `printUrl` may be undefined.
      onClick: () => printUrl && openLink(printUrl),
    },
    { name: localize('history/sendOperationToEmail'), icon: <EmailIcon />, mobile: true, ref: 'sendEmail' },
  ]
  return (
    <>
      {!mobile && (
        <HeaderBlock
          plain
          className="ryx-request-strip"
          header={<Text k="history/operation" />}
          link={
            hasActions &&
            page === 'details' && {
              text: <Text k="history/sendOperationToEmail" />,
              onClick: () => void modalActions.setPage('sendEmail'),
            }
          }
        />
      )}
      <header className="ryx-operation-summary">
        {!isMenuOpen && <Icon source={requestPictureOf(docType)} className="ryx-operation-summary__picture" />}
        <ModalTitle>{getTypeName(docType)}</ModalTitle>
        {!isMenuOpen && <Status request={request} />}
        {!isMenuOpen && <ContractLinks id={id} request={request} />}
      </header>
      {page === 'details' && <RequestDetails key={docType} id={id} request={request} docType={docType} />}
      {page === 'sendEmail' && <SendOperationEmail data={{ id }} entityType={entityTypes.SERVICE_OPERATION} />}
      {mobile && hasActions && <AsideNavigation items={actions} />}
    </>
  )
}

/** The window of a request to the bank, with its status, its details and its printed form. */
export function ServiceOperationDetailsWindow() {
  const { id } = useSelector(openedOperation)
  // The id goes into the lookup along with the slot, so a request that was read earlier doesn't
  // appear under the newly opened one. What remains besides `data` is the fetch state.
  const { data, ...state } = useSelector(({ history }) => documentOf(history.serviceHistory.oneOperation, id))
  // Runs again for each new id. The cleanup runs before the next fetch and on unmount, so a menu
  // left open doesn't hide the status of the next request.
  useEffect(() => {
    if (id) void historyActions.fetchOneServiceOperation(id)
    return () => void modalMenuActions.modalMenuClose()
  }, [id])
  // Stands after the hooks because React needs them called in the same order on each render, with
  // or without an id.
  if (!id) return null
  // A reload repeats the same fetch for the same id. If the answer carries no id of its own, the
  // opened one is passed down, so the print address and the e-mail form have an id either way.
  return (
    <FetchStatusView
      state={state}
      textResource={{ error: <Text k="history/fetchError" /> }}
      onReload={() => void historyActions.fetchOneServiceOperation(id)}
    >
      {data && <LoadedRequest id={data.id ?? id} request={data} />}
    </FetchStatusView>
  )
}
