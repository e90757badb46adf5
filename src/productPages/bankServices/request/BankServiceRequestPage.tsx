/*
 * Opens one service by the id in the route and shows the form to request it. `Request` asks the
 * bank for the details, which land in a single place in the store shared by all services, and it
 * holds back the form until they belong to this page. `RequestForm` then takes products, payers
 * and delivery types from selectors over those details, and keeps its values per service id. One
 * abort signal covers the opening and the submission, and it is aborted when the page is left.
 */
import { useEffect, useState } from 'react'
import { shallowEqual } from 'react-redux'
import { useQuestion } from '@/core/api/useQuestion'
import { dataIds } from '@/core/data/dataIds'
import { selectData } from '@/core/data/dataSlice'
import { fetchStatuses } from '@/core/store/fetchStatus'
import { useIsNarrow, useSelector } from '@/core/store/hooks'
import { isEqual } from '@/core/utils/values'
import { CommissionBlock } from '@/documents/commission/CommissionBlock'
import { offerAsker } from '@/documents/offer/offerSlice'
import { ProductPicker } from '@/forms/pickers/ProductPicker'
import { BoundForm } from '@/forms/state/BoundForm'
import { SubmitButton } from '@/forms/state/SubmitButton'
import { Text, useTranslator } from '@/i18n/localize'
import { SbpLogo } from '@/icons/brands/SbpLogo'
import { useParams } from '@/navigation/RoutedPage'
import { useQuery } from '@/platform/routerAdapter'
import { productItemsMap } from '@/products/pickers/itemsMaps'
import { StyledLink } from '@/ui/blocks/StyledLink'
import { RequireData } from '@/ui/data/RequireData'
import { Page } from '@/ui/page/Page'
import { FetchStatusView } from '@/ui/status/FetchStatusView'
import { addressFields } from '../../delivery/AddressFields'
import { DeliveryFields } from '../../delivery/DeliveryFields'
import { lacksAddress } from '../../delivery/deliveryOrder'
import { deliveryData } from '../../delivery/deliverySelectors'
import {
  handsOut,
  isForProduct,
  serviceCommissionProducts,
  serviceDeliveryTypes,
  serviceSourceProducts,
} from '../bankServiceSelectors'
import { bankServiceForm } from '../bankServiceSlice'
import { openBankService, submitRequest } from './bankServiceRequest'
import { ServiceFields } from './ServiceFields'
import { firstValues, hasCommission } from './serviceOrder'

const pageData = [
  dataIds.OFFERS,
  dataIds.CARDS,
  dataIds.ACCOUNTS,
  dataIds.DEPOSITS,
  dataIds.CREDITS,
  ...deliveryData,
  dataIds.COUNTRIES,
  dataIds.USER_INFO,
  dataIds.SERVICE_REGIONS,
  dataIds.PERSON_DOC_TYPES,
  dataIds.ACCOUNT_TYPES,
  dataIds.BRANCHES,
]

/** Draws nothing. It is a component of its own so that a typed letter doesn't redraw the form. */
function OfferCheck({ serviceId }: { readonly serviceId: string }) {
  // `ownEmail` is kept for comparison with the draft and isn't part of the request, so it is taken
  // out before the offer is asked for.
  const { ownEmail: _, ...values } = useSelector(state => bankServiceForm.of(serviceId).values(state))
  // Empty strings are left out, but null stays. From a sum of "10" and an empty fax, just the sum
  // is sent.
  const filled = Object.entries(values).filter(([, value]) => value !== '')
  useQuestion(offerAsker, {
    url: 'v1/bankServices/application/offer',
    data: { ...Object.fromEntries(filled), serviceId },
  })
  return null
}

function SendButton({ serviceId }: { readonly serviceId: string }) {
  // Reads the form's current values, so the button is blocked or freed while the customer fills in
  // the delivery.
  const isBlocked = useSelector(state =>
    lacksAddress(state, serviceDeliveryTypes(state), bankServiceForm.of(serviceId).values(state)),
  )
  // Undefined means that the fee isn't known yet and keeps the button busy. Null is an answer
  // without a fee and frees it, so the two must not be merged.
  const awaitsFee = useSelector(({ bankServiceDetails }) => bankServiceDetails.commission === undefined)
  return (
    <SubmitButton disabled={isBlocked} isBusy={awaitsFee}>
      <Text k="user/bankServices/submit" />
    </SubmitButton>
  )
}

interface RequestFormProps {
  readonly serviceId: string
  readonly signal: AbortSignal | undefined
}

function RequestForm({ serviceId, signal }: RequestFormProps) {
  const translate = useTranslator()
  const isNarrow = useIsNarrow()
  const productId = useQuery().get('productId') ?? undefined
  const service = useSelector(({ bankServiceDetails }) => bankServiceDetails)
  // `firstValues` is compared by depth, because the form reinitializes on new initial values.
  // Without this an equal but newly built object could set that off at any change of the store.
  const initialValues = useSelector(
    state => firstValues(state, productId),
    (one, other) => isEqual(one, other, { deep: true }),
  )
  const sources = useSelector(serviceSourceProducts)
  const payers = useSelector(serviceCommissionProducts)
  // The payer is looked up among the products that may pay the fee. It is undefined until one is
  // chosen, and also if a draft names a product that is no longer in the list.
  const payerId = useSelector(state => bankServiceForm.of(serviceId).values(state).commissionProductId)
  const payer = payers.find(({ id }) => id === payerId)
  const deliveryTypes = useSelector(serviceDeliveryTypes)
  // Names separated by ";", so "A;B" gives the logo to the services called exactly "A" or "B". If
  // the setting has any text, every service gets its name as a heading, whether it is in the list
  // or not.
  const fpsNames = useSelector(selectData(dataIds.CONFIGS)).bankServices?.serviceTypeList

  // Data that arrives late may still change the initial values, and `keepDirtyOnReinitialize` is
  // there to spare the fields already edited. The product picker is locked if the product from the
  // address is among the sources. An unknown id leaves it open, so that the customer can choose
  // another.
  return (
    <BoundForm
      form={bankServiceForm.of(serviceId)}
      className="ryx-page"
      initialValues={initialValues}
      enableReinitialize
      keepDirtyOnReinitialize
      onSubmit={values => submitRequest(serviceId, values, signal)}
    >
      <Page
        title={isNarrow ? undefined : translate('user/bankServices/request')}
        footer={<SendButton serviceId={serviceId} />}
      >
        {fpsNames && <h2>{service.name}</h2>}
        <ProductPicker
          name={bankServiceForm.fields.productId}
          pickerId="productId"
          labelText="user/bankServices/servicePickerLabel"
          pickText="user/bankServices/servicePickerPickText"
          emptyText="user/bankServices/servicePickerEmptyText"
          items={sources}
          itemsMap={productItemsMap}
          readOnly={sources.some(({ id }) => id === productId)}
          withStatus
          required
        />
        <ServiceFields fields={service.fields} />
        {deliveryTypes.length > 0 && (
          <DeliveryFields
            form={bankServiceForm.of(serviceId)}
            owner="CARD_REQUEST"
            types={deliveryTypes}
            isOffered={handsOut(service)}
            addresses={addressFields}
          />
        )}
        <CommissionBlock commission={service.commission} payer={payer} />
        {hasCommission(service) && (
          <ProductPicker
            name={bankServiceForm.fields.commissionProductId}
            pickerId="commissionProductId"
            labelText="user/bankServices/comissionPickerLabel"
            pickText="user/bankServices/comissionPickerPickText"
            emptyText="user/bankServices/comissionPickerEmptyText"
            items={payers}
            itemsMap={productItemsMap}
            required
          />
        )}
        {fpsNames?.split(';').includes(service.name ?? '') && <SbpLogo />}
        <StyledLink to="/user/bankServices">
          <Text k="user/bankServices/goBack" />
        </StyledLink>
        <OfferCheck serviceId={serviceId} />
      </Page>
    </BoundForm>
  )
}

function Request({ serviceId }: { readonly serviceId: string }) {
  // Undefined on the first drawing, since the effect has not run yet. This is how the page knows
  // that the details in the store may still be another service's.
  const [signal, setSignal] = useState<AbortSignal>()
  // The selector builds a new object each time, so its two fields are compared instead. `isForm`
  // is false while the details are loading, and remains false for a service without products.
  const { state, isForm } = useSelector(
    ({ bankServiceDetails: service }) => ({ state: service.state, isForm: isForProduct(service) }),
    shallowEqual,
  )
  // The cleanup aborts the opening, so that a late answer, such as a fee, isn't shown for the
  // service opened next. The signal goes into state because reloading and submitting need the same
  // one.
  useEffect(() => {
    const opening = new AbortController()
    setSignal(opening.signal)
    void openBankService(serviceId, opening.signal)
    return () => opening.abort()
  }, [serviceId])

  // Until this page has asked, the state belongs to the service that was open before.
  const isOwn = signal !== undefined && (isForm || state === fetchStatuses.FETCH_ERROR)
  // A loaded service without products keeps the loading view, as there is no form to draw for it.
  // An error is let through even without the flags, because a failed request may have left none,
  // and reloading must be offered.
  return (
    <FetchStatusView
      state={{ status: isOwn ? state : fetchStatuses.FETCHING }}
      onReload={() => signal && void openBankService(serviceId, signal)}
    >
      <RequireData optional={pageData}>
        <RequestForm serviceId={serviceId} signal={signal} />
      </RequireData>
    </FetchStatusView>
  )
}

/** The request for a service of the bank for one of the customer's products. */
export function BankServiceRequestPage() {
  // The key mounts `Request` anew for another id. Its signal is then undefined again, and the
  // details of the former service are not taken for the new one's.
  const { serviceId = '' } = useParams()
  return <Request key={serviceId} serviceId={serviceId} />
}
