/*
 * Turns the address, or the record given by an embedding screen, into one entry, loads the form
 * for it into the `servicePayment` state and shows that form with its buttons. An effect calls
 * `initialize` when the entry changes or the form has been emptied. Until the state holds a
 * service, the page shows a loader, a refusal or a failure with a reload. `Loaded` then draws the
 * current step, where the main button and the Enter key share one `submit` that ends in
 * `payAction`.
 */
import { useEffect, useMemo } from 'react'
import { dataIds } from '@/core/data/dataIds'
import { selectData } from '@/core/data/dataSlice'
import { fetchStatuses } from '@/core/store/fetchStatus'
import { useIsNarrow, useSelector } from '@/core/store/hooks'
import { isRecord } from '@/core/utils/paths'
import { useEmptied } from '@/forms/state/useEmptied'
import { useForm } from '@/forms/state/useForm'
import { historyMarks } from '@/history/state/historySlice'
import type { TextKey } from '@/i18n/dictionary'
import { Text, useTranslator } from '@/i18n/localize'
import { useParams } from '@/navigation/RoutedPage'
import { useStepBack } from '@/navigation/stepBack'
import type { Embedding } from '@/payments/page/paymentPage'
import type { ServiceRecord } from '@/payments/providers/serviceRecords'
import { QrScanButton } from '@/payments/qr/QrScanButton'
import { useLocation } from '@/platform/routerAdapter'
import { parseQueryStringFromLocation } from '@/platform/urlHelpers'
import { ProductNeeded } from '@/products/pickers/ProductNeeded'
import { Button } from '@/ui/button/Button'
import { RequireData } from '@/ui/data/RequireData'
import { InfoText } from '@/ui/loader/InfoText'
import { Loader } from '@/ui/loader/Loader'
import { Page } from '@/ui/page/Page'
import { FetchFailure } from '@/ui/status/FetchStatusView'
import { AutoPaymentFields } from '../auto/AutoPaymentFields'
import { autoPaymentForm, autoPaymentOptions } from '../auto/autoPaymentForm'
import { closeForm, initialize } from '../form/loadForm'
import { serviceFormOf } from '../form/serviceForm'
import { type ServiceEntry, selectHasSum, selectOpenForm } from '../form/servicePaymentSlice'
import { sourceData, sourcesOf } from '../form/serviceSources'
import { payAction } from './payAction'
import { selectPlan } from './plan'
import { ServiceForm } from './ServiceForm'
import { ServiceSchedule } from './ServiceSchedule'
import { NewServiceTemplate, ServiceTemplateButtons } from './ServiceTemplateControls'
import { backAction } from './steps'
import './servicePayment.css'

interface ServicePaymentPageProps {
  /** Another screen shows the page, for one of the customer's products. */
  readonly embedding?: (Embedding & { readonly serviceId: string }) | undefined
}

/** What the page was opened with. A scanned code fills the form only if the address has `fromQR`. */
function useEntry({ embedding }: ServicePaymentPageProps): ServiceEntry {
  const { serviceId } = useParams()
  // The empty record stands in for a missing query, since both the destructuring and the `in` test
  // below would throw on undefined.
  const query = parseQueryStringFromLocation(useLocation()) ?? {}
  const { templateId, paymentId, sourceId, invoiceId, changeId, fsgChargeId, isAutoPayment } = query
  // The `in` test looks only at the presence of `fromQR`, so the parameter counts whatever its
  // value is. Without it, a code that is still in the store stays out of the form.
  const scanned = useSelector(({ paymentSingleQr }) => ('fromQR' in query ? paymentSingleQr.doc?.qrData : undefined))
  // An embedding replaces the address as a whole; its ids are not merged with those of the route
  // or the query. The literal is a new object on each render, so the memo below compares the ids
  // as JSON text. Compared by reference, they would give a new entry each time and start the
  // loading effect again.
  const ids: ServiceEntry = embedding ?? {
    serviceId,
    templateId,
    paymentId,
    sourceId,
    invoiceId,
    changeId,
    fsgChargeId,
  }
  // An embedded page ignores `isAutoPayment` in the address of the screen around it.
  const autoPayment = !embedding && Boolean(isAutoPayment)
  // biome-ignore lint/correctness/useExhaustiveDependencies: the ids count, not the record that holds them
  return useMemo(
    () => ({ ...ids, autoPayment, qrData: isRecord(scanned) ? scanned : undefined }),
    [JSON.stringify(ids), autoPayment, scanned],
  )
}

/**
 * The step comes before the mode: without a sum the button says "continue" even for an automatic
 * payment. With a sum, an automatic payment with a `changeId` gives the "save" text, and an
 * ordinary payment with a schedule gives `periodicPayment/create`.
 */
function useSubmitText({ autoPayment, changeId }: ServiceEntry): TextKey {
  const hasSum = useSelector(selectHasSum)
  // The selector returns a boolean, so a change inside the schedule doesn't render the button
  // again; only its appearance or removal does.
  const isPlanned = useSelector(state => selectPlan(state) !== undefined)
  if (!hasSum) return 'common/continue'
  if (autoPayment) return changeId ? 'autoPayment/button/save' : 'autoPayment/button/pay'
  return isPlanned ? 'periodicPayment/create' : 'service/form/button/pay'
}

interface LoadedProps {
  readonly service: ServiceRecord
  readonly entry: ServiceEntry
  readonly isEmbedded: boolean
  readonly title: string | undefined
}

function Loaded({ service, entry, isEmbedded, title }: LoadedProps) {
  const { serviceId, autoPayment, changeId, templateId, invoiceId, fsgChargeId } = entry
  const isNarrow = useIsNarrow()
  const hasNext = useSelector(({ servicePayment }) => servicePayment.buttonNext)
  // An empty list gives undefined here, and then there is no step back.
  const hasBack = useSelector(({ servicePayment }) => servicePayment.buttonBack.at(-1))
  const isValid = useSelector(state => selectOpenForm(state).valuesIsValid)
  const isBusy = useSelector(({ servicePayment }) => servicePayment.payInProgress)
  const canScan = useSelector(selectData(dataIds.USER_SERVICES)).paymentScanQRDesc
  // Hooks can't be called conditionally, so this form exists for ordinary payments too. Its
  // validity and its `handleSubmit` count only when `autoPayment` is set.
  const automatic = useForm(autoPaymentForm)
  const hasSources = useSelector(state => sourcesOf(state).length > 0)
  const canStepBack = Boolean(hasBack) && !autoPayment
  // The step back registered here and the visible back button depend on the same condition, so
  // they are offered or withheld together.
  useStepBack(canStepBack ? backAction : undefined)

  const apply = () => payAction(autoPaymentOptions(changeId))
  // An automatic payment passes through the `handleSubmit` of its own form before `apply` sends it
  // with the options. An ordinary one calls `payAction` with no arguments, so its default options
  // hold.
  const submit = autoPayment ? automatic.handleSubmit(apply) : () => payAction()
  const submitText = useSubmitText(entry)
  const hasTemplates = !autoPayment && !isEmbedded
  // A bill is paid only once.
  const canRepeat = !autoPayment && !invoiceId && !fsgChargeId
  // On a phone the footer covers the content, so it holds only the main button.
  const otherButtons = (
    <>
      {canStepBack && (
        <Button classModifiers="second" onClick={backAction}>
          <Text k="service/form/button/back" />
        </Button>
      )}
      {hasTemplates && <ServiceTemplateButtons isOpened={Boolean(templateId)} />}
    </>
  )
  const footer = (
    <>
      {hasNext && (
        <Button
          classDisabled={!isValid || (autoPayment && !automatic.valid)}
          isBusy={isBusy}
          onClick={() => void submit()}
        >
          <Text k={submitText} />
        </Button>
      )}
      {!isNarrow && otherButtons}
    </>
  )
  // A phone gets no footer at all when there is no next step, as it would be empty. Enter is tied
  // to `hasNext` as well, so the key can't send a step that has no main button.
  return (
    <Page title={title} footer={(hasNext || !isNarrow) && footer}>
      <ProductNeeded product={hasSources ? undefined : 'roubles'} />
      {canScan && service.isQRCode && !hasBack && <QrScanButton />}
      <ServiceForm service={service} onSubmit={hasNext ? () => void submit() : undefined} />
      {autoPayment && <AutoPaymentFields onSubmit={apply} />}
      {canRepeat && service.canCreatePeriodicPayment && serviceId && <ServiceSchedule serviceId={serviceId} />}
      {canRepeat && !isEmbedded && <NewServiceTemplate />}
      {isNarrow && otherButtons}
    </Page>
  )
}

/** Pays a provider, or orders an automatic payment, through the form that the bank describes step by step. */
export function ServicePaymentPage({ embedding }: ServicePaymentPageProps) {
  const entry = useEntry({ embedding })
  const translate = useTranslator()
  const isNarrow = useIsNarrow()
  // A refused payment counts as having no service even if the state still holds one, so the
  // refusal takes the place of the form.
  const service = useSelector(({ servicePayment: form }) => (form.notAvailableForPay ? undefined : form.service))
  const isRefused = useSelector(({ servicePayment }) => servicePayment.notAvailableForPay)
  const refusal = useSelector(({ servicePayment }) => servicePayment.refusal)
  const hasFailed = useSelector(({ servicePayment }) => servicePayment.fetchStatus === fetchStatuses.FETCH_ERROR)
  const emptied = useEmptied(serviceFormOf(entry))
  // biome-ignore lint/correctness/useExhaustiveDependencies: an emptied form begins anew
  useEffect(() => void initialize(entry), [entry, emptied])
  // `closeForm` is the cleanup of an effect without dependencies, so it runs when the page goes
  // away, not when a new entry is loaded into the same page.
  useEffect(() => {
    historyMarks.setPageType('services')
    return closeForm
  }, [])

  // Both parts are needed: a `changeId` without the automatic mode keeps the usual header.
  const isChange = entry.changeId && entry.autoPayment
  const header = isChange ? 'autoPayment/requestType/CHANGE' : 'service/header'
  // The phone's own title says that something is paid.
  const title = embedding || (isNarrow && !isChange) ? undefined : translate(header)
  // The service is tested first, so a fetch error leaves the form on screen as long as the state
  // holds a service. The loader appears only when there is neither a refusal nor a failure.
  return (
    <RequireData optional={sourceData}>
      {service ? (
        <Loaded service={service} entry={entry} title={title} isEmbedded={Boolean(embedding)} />
      ) : (
        <Page title={title}>
          {isRefused && <InfoText>{refusal || <Text k="service/notAvailable" />}</InfoText>}
          {hasFailed && (
            <FetchFailure
              textResource={{ error: <Text k="service/notLoaded" /> }}
              onReload={() => void initialize(entry)}
            />
          )}
          {!isRefused && !hasFailed && <Loader />}
        </Page>
      )}
    </RequireData>
  )
}

/**
 * Passes no embedding, so the entry is read from the address.
 */
export const ServicePaymentRoute = () => <ServicePaymentPage />
