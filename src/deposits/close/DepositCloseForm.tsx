/*
 * Lets a customer close a deposit and say where its remaining money goes. The store's lists and
 * configs pass through restToProducts to become the targets; these and the form's values become
 * one request object. It goes both to the offer check and to closeDeposit, so the terms are asked
 * for with the same data that is later posted. LoadedForm builds it above BoundForm, because the
 * submit handler and the fields both need it.
 */
import { useEffect, useMemo, useState } from 'react'
import { path } from '@/core/api/path'
import type { Configs } from '@/core/data/configs'
import { dataIds } from '@/core/data/dataIds'
import { selectData } from '@/core/data/dataSlice'
import { compareAmounts } from '@/core/money'
import { createStructuredSelector } from '@/core/store/createSelector'
import { useSelector } from '@/core/store/hooks'
import { useOfferCheck } from '@/documents/offer/useOfferCheck'
import { OfferAgreementField } from '@/forms/fields/OfferAgreementField'
import { ProductPicker } from '@/forms/pickers/ProductPicker'
import { BoundForm } from '@/forms/state/BoundForm'
import type { Form } from '@/forms/state/declareForm'
import { useFormValues } from '@/forms/state/formValues'
import { SubmitButton } from '@/forms/state/SubmitButton'
import { useForm } from '@/forms/state/useForm'
import { Text } from '@/i18n/localize'
import { localizeText } from '@/i18n/translate'
import { canOpenPage } from '@/navigation/routeSelectors'
import { ProductAction } from '@/productPages/ProductAction'
import { mayBeOffered } from '@/products/offeredProducts'
import { productItemsMap } from '@/products/pickers/itemsMaps'
import { ProductNeeded } from '@/products/pickers/ProductNeeded'
import type { DepositRecord } from '@/products/productRecords'
import { Tips } from '@/ui/blocks/Tips'
import { RequireData } from '@/ui/data/RequireData'
import { InfoText } from '@/ui/loader/InfoText'
import { PICKER_NAME } from '@/ui/picker/pickerNames'
import { FetchFailure } from '@/ui/status/FetchStatusView'
import { type ClosingRequest, closeDeposit } from './closeDeposit'
import { type CloseType, type DepositCloseValues, depositCloseForm } from './depositCloseSlice'
import { isRestNeeded, restToProducts } from './restToProducts'

const { ACCOUNTS, CARDS, DEPOSITS, CURRENCIES, CONFIGS } = dataIds

const factsSelector = createStructuredSelector({
  accounts: selectData(ACCOUNTS),
  cards: selectData(CARDS),
  deposits: selectData(DEPOSITS),
  configs: selectData(CONFIGS),
})

/**
 * The ids are the values of CloseType and go into the request unchanged; the texts are
 * localization keys.
 */
const closeTypes = [
  { id: 'closeDepositServiceEarly', text: 'history/type/early' },
  { id: 'closeDepositServiceSchedule', text: 'history/type/schedule' },
] as const

const mayOpenAccount = canOpenPage('/accountRequest')

/**
 * An empty or missing earlyClose falls back to the localized name, while scheduleClose is taken as
 * it is whenever depositClose exists. With depositClose: {} the early way gives the localized name
 * and the scheduled one gives undefined, so no tip is shown.
 */
function helpText(closeType: CloseType | undefined, { depositClose }: Configs) {
  if (!closeType) return undefined
  if (closeType === 'closeDepositServiceEarly') return depositClose?.earlyClose || localizeText('history/type/early')
  return depositClose ? depositClose.scheduleClose : localizeText('history/type/schedule')
}

interface DepositCloseFormProps {
  readonly deposit: DepositRecord
  readonly form: Form<DepositCloseValues>
  /** On a route the form is a page that names the deposit. */
  readonly isOnRoute?: boolean
}

/** The form's values for one deposit, and the request that is made from them. */
function useClosing({ deposit, form }: DepositCloseFormProps) {
  const facts = useSelector(factsSelector)
  const isOffered = useSelector(mayBeOffered)
  // The account named by refundAccountId stays in the list even when mayBeOffered turns it down.
  const targets = useMemo(
    () => restToProducts(deposit, facts).filter(one => isOffered(one) || one.id === deposit.refundAccountId),
    [deposit, facts, isOffered],
  )
  const { toProductId, closeType } = useFormValues(form, ['toProductId', 'closeType'])
  const asksForRest = isRestNeeded(deposit, facts.configs)
  // A stored id counts only while its product is among the targets, so an outdated choice does not
  // get into the request.
  const target = targets.find(({ id }) => id === toProductId)
  // Keys without a value are left out, not sent as null. A valid product 'a' with no way of
  // closing chosen yet gives { toProductId: 'a' }; when no rest is asked for, the request is {}
  // whatever the form holds.
  const request: ClosingRequest = asksForRest
    ? { ...(target && { toProductId: target.id }), ...(closeType && { closeType }) }
    : {}
  // When no rest is asked for, canClose is true without further conditions. Otherwise it takes a
  // balance that is not below zero and at least one target.
  return {
    targets,
    asksForRest,
    request,
    hasLostTarget: Boolean(toProductId) && !target,
    help: helpText(request.closeType, facts.configs),
    canClose: !asksForRest || (compareAmounts(deposit.balance, 0) >= 0 && targets.length > 0),
  }
}

interface FieldsProps extends Pick<DepositCloseFormProps, 'deposit' | 'isOnRoute'> {
  readonly closing: ReturnType<typeof useClosing>
}

function Fields({ deposit, isOnRoute, closing }: FieldsProps) {
  const { targets, asksForRest, request, hasLostTarget, help, canClose } = closing
  const { change } = useForm<DepositCloseValues>()
  const { offer, askAgain } = useOfferCheck(
    { url: path`v1/deposits/${deposit.id}/close/offer`, data: request },
    request.closeType,
  )
  // Clears a choice that has left the targets. After that toProductId is null, hasLostTarget turns
  // false and the effect has nothing more to do.
  useEffect(() => {
    if (hasLostTarget) change('toProductId', null)
  }, [hasLostTarget, change])

  const [isShown, setShown] = useState(false)
  // Latches on the first fetched offer. Setting state during render is allowed here because
  // !isShown stops it after one pass. Later checks leave the pickers mounted and only make the
  // button busy.
  if (offer.isFetched && !isShown) setShown(true)
  const canOpenAccount = useSelector(mayOpenAccount)
  // Customers who may not open an account get the picker with its emptyText instead of
  // ProductNeeded.
  const lacksTarget = asksForRest && targets.length === 0 && canOpenAccount
  const failure = offer.hasFailed && <FetchFailure onReload={askAgain} />
  const submit = isShown && canClose && !failure && (
    <SubmitButton isBusy={!offer.isFetched}>
      <Text k="deposits/close" />
    </SubmitButton>
  )
  // Before the first offer there is either the failure with its retry or the progress message.
  // Later a failure takes the place of the agreement field, and the pickers stay.
  const fields = isShown ? (
    <>
      {lacksTarget && <ProductNeeded product="rest" currency={deposit.currencyIsoCode} />}
      {asksForRest && !lacksTarget && (
        <>
          <ProductPicker
            name={depositCloseForm.fields.toProductId}
            pickerId={PICKER_NAME.DEPOSIT_CLOSE_PRODUCT}
            labelText="deposits/close/restTo"
            pickText="deposits/close/restToProduct"
            emptyText="deposits/close/noProductAvailable"
            items={targets}
            itemsMap={productItemsMap}
            hideClearLink
            withStatus
            required
          />
          <ProductPicker
            name={depositCloseForm.fields.closeType}
            pickerId="DEPOSIT_CLOSE_TYPE"
            labelText="deposits/close/type"
            pickText="deposits/close/typeOfClose"
            items={closeTypes}
            itemsMap={{ titleLocResKey: 'text' }}
            required
          />
          {help && <Tips text={help} />}
        </>
      )}
      {canClose && (failure || <OfferAgreementField data={offer} />)}
    </>
  ) : (
    failure || (
      <InfoText>
        <Text k="common/fetchInProgress" />
      </InfoText>
    )
  )
  return (
    <ProductAction isOnRoute={isOnRoute} product={deposit} footer={submit}>
      {fields}
    </ProductAction>
  )
}

/**
 * Kept apart from DepositCloseForm so that useClosing runs only once the required lists are there.
 */
function LoadedForm({ deposit, form, isOnRoute }: DepositCloseFormProps) {
  const closing = useClosing({ deposit, form })
  return (
    <BoundForm
      id={form.name}
      form={form}
      className={isOnRoute ? 'ryx-page' : 'ryx-form'}
      onSubmit={() => closeDeposit(form, deposit.id, closing.request)}
    >
      <Fields deposit={deposit} isOnRoute={isOnRoute} closing={closing} />
    </BoundForm>
  )
}

/** Waits for all lists. If one were missing, the only product left would be chosen for the rest of the money. */
export const DepositCloseForm = (props: DepositCloseFormProps) => (
  <RequireData types={[ACCOUNTS, CARDS, DEPOSITS]} optional={[CURRENCIES]}>
    <LoadedForm {...props} />
  </RequireData>
)
