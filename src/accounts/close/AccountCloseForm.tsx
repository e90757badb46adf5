/*
 * Draws the form that closes an account and hands the finished request to `closeAccount`.
 * `useClosing` joins the choices worked out from the store, the form's values and the shared fee
 * state into one `closing` object, from which the fields, the conversion warning and the submitted
 * request are all derived. `RestFields` asks where the remaining money goes, and `Fields` adds the
 * fee, the offer and the button. The fee question is sent from `Fields`, and its answer comes back
 * through the store, so the payer's picker appears only after a fee above zero has arrived.
 */
import { useEffect, useMemo } from 'react'
import { path } from '@/core/api/path'
import { useQuestion } from '@/core/api/useQuestion'
import { dataIds } from '@/core/data/dataIds'
import { selectData } from '@/core/data/dataSlice'
import { compareAmounts } from '@/core/money'
import { fetchStatuses } from '@/core/store/fetchStatus'
import { useSelector } from '@/core/store/hooks'
import { CommissionBlock } from '@/documents/commission/CommissionBlock'
import { feeCurrencyOf } from '@/documents/commission/commissionTextHelper'
import { useOfferCheck } from '@/documents/offer/useOfferCheck'
import { RadioGroup } from '@/forms/choices/RadioGroup'
import { OfferAgreementField } from '@/forms/fields/OfferAgreementField'
import { ProductPicker } from '@/forms/pickers/ProductPicker'
import { BoundForm } from '@/forms/state/BoundForm'
import type { Form } from '@/forms/state/declareForm'
import { useFormValues } from '@/forms/state/formValues'
import { SubmitButton } from '@/forms/state/SubmitButton'
import { useForm } from '@/forms/state/useForm'
import { check } from '@/forms/validation/check'
import { required } from '@/forms/validation/validators'
import { Text } from '@/i18n/localize'
import { ProductAction } from '@/productPages/ProductAction'
import { productItemsMap } from '@/products/pickers/itemsMaps'
import type { AccountRecord } from '@/products/productRecords'
import { Tips } from '@/ui/blocks/Tips'
import { RequireData } from '@/ui/data/RequireData'
import { InfoText } from '@/ui/loader/InfoText'
import { PICKER_NAME } from '@/ui/picker/pickerNames'
import { FetchFailure } from '@/ui/status/FetchStatusView'
import { type AccountCloseValues, accountCloseForm } from './accountCloseSlice'
import { closeAccount, closingFeeAsker } from './closeAccount'
import { closingChoices, closingFactsSelector, closingRequest, restOptionOf } from './closingChoices'

const { ACCOUNTS, CARDS, DEPOSITS, CURRENCIES, RATES, CONFIGS } = dataIds

/**
 * Shared with the account picker of `AccountClosePageWrapper`, so both forms treat an unpicked
 * product alike.
 */
export const isChosen = check({ handler: required })

const optionTexts = {
  TOBANK: 'accounts/close/restTransferOptions/toBank',
  TOPRODUCT: 'accounts/close/restTransferOptions/toProduct',
} as const

/**
 * The names are the same for every account. Which account's values are read and written is decided
 * by the `form` given to `BoundForm`.
 */
const { fields } = accountCloseForm

/**
 * `form` has to be the section that belongs to `account`. With another account's section the
 * request would take its target and payer from there.
 */
interface ClosedAccount {
  readonly account: AccountRecord
  readonly form: Form<AccountCloseValues>
}

interface AccountCloseFormProps extends ClosedAccount {
  /** On a route the form is a page of its own. */
  readonly isOnRoute?: boolean
}

/** The form's values for one account, and the request that is made from them. */
function useClosing({ account, form }: ClosedAccount) {
  const facts = useSelector(closingFactsSelector)
  // Recomputed only when the account or the facts change, not on each keystroke or choice in the
  // form.
  const choices = useMemo(() => closingChoices(account, facts), [account, facts])
  const values = useFormValues(form, ['restTransferOptions', 'toProductId', 'commissionProductId'])
  // This fee state is a single one, not one per account as the form values are. `closingFeeAsker`
  // in `Fields` is what fills it.
  const fee = useSelector(({ accounts }) => accounts.accountClose)
  const hasFee = compareAmounts(fee.commission?.amount, 0) > 0
  // The request is built anew on each render, so what is submitted, what the offer check gets and
  // what the warning looks at agree with the values on screen.
  return { ...choices, ...fee, values, hasFee, request: closingRequest(choices, values, hasFee) }
}

type Closing = ReturnType<typeof useClosing>

function RestFields({ closing }: { readonly closing: Closing }) {
  const { options, targets, payers, values } = closing
  const { change } = useForm<AccountCloseValues>()
  // The option in force can differ from the stored one. With nothing stored and both options
  // offered it is TOPRODUCT; with only TOBANK offered and nothing stored it is undefined.
  const option = restOptionOf(closing, values)
  const stored = values.restTransferOptions
  // Writes the option in force back to the form, so that the radio group shows what the request
  // will contain. It settles after one change, because then both are equal. An undefined option is
  // not written, so a gift to the bank still waits for the customer. The effect stands above the
  // early return because React needs the same hooks on each render.
  useEffect(() => {
    if (option && option !== stored) change('restTransferOptions', option)
  }, [option, stored, change])

  if (options.length === 0) {
    return (
      <InfoText>
        <Text k="accounts/noProductsRest" />
      </InfoText>
    )
  }
  // Picking a target also sets the payer: to the only possible one, or to nothing if there are
  // several or none. A payer chosen earlier is therefore replaced and has to be picked again when
  // there are several.
  const onlyPayer = payers.length === 1 ? payers[0] : undefined
  return (
    <>
      {/* The choice is kept in no draft, so that nobody finds their money given away already. */}
      {options.includes('TOBANK') && (
        <RadioGroup
          name={fields.restTransferOptions}
          secret
          labelText="accounts/close/restTransferOptions"
          items={options.map(code => ({ code, label: <Text k={optionTexts[code]} /> }))}
          required
        />
      )}
      {option === 'TOPRODUCT' && (
        <ProductPicker
          name={fields.toProductId}
          pickerId={PICKER_NAME.ACCOUNT_CLOSE_PRODUCT}
          labelText="accounts/close/restTo"
          pickText="accounts/close/selectRestTo"
          items={targets}
          itemsMap={productItemsMap}
          validate={isChosen}
          onPick={() => change('commissionProductId', onlyPayer?.id)}
          hideClearLink
          withStatus
          required
        />
      )}
    </>
  )
}

interface FieldsProps extends Pick<AccountCloseFormProps, 'account' | 'isOnRoute'> {
  readonly closing: Closing
}

function Fields({ account, isOnRoute, closing }: FieldsProps) {
  const { id, rest, accountType, currencyIsoCode: currency } = account
  const { asksForRest, options, targets, payers, commission, commissionStatus, hasFee, request } = closing
  const { commissionConfig } = useSelector(selectData(CONFIGS))

  // Asks for the fee by account type and currency. The returned function repeats the question from
  // the reload control after a failure.
  const askForFee = useQuestion(closingFeeAsker, { accountTypeId: accountType?.id, currCode: currency })
  const { offer } = useOfferCheck({ url: path`v1/accounts/${id}/closed/offer`, data: request })

  // Looked up through the request, not the raw values. A payer left over from a time with a fee,
  // or a target left over after switching to TOBANK, is not in the request and so causes no
  // warning.
  const payer = payers.find(product => product.id === request.commissionProductId)
  const target = targets.find(product => product.id === request.toProductId)
  // The payer is compared with the currency of the fee, the target with that of the account.
  // Closing a USD account in favour of a CNY one warns even if no fee is due.
  const isConverted =
    (payer && payer.currencyIsoCode !== feeCurrencyOf(commission)) || (target && target.currencyIsoCode !== currency)
  // If the rest has to be dealt with, the balance must be known and not negative, and some option
  // must be offered. A rest of -0.01 or an undefined one takes away both the button and the
  // offer's agreement field.
  const canClose = !asksForRest || (rest !== undefined && compareAmounts(rest, 0) >= 0 && options.length > 0)

  const submit = canClose && (
    <SubmitButton isBusy={commissionStatus === fetchStatuses.FETCHING}>
      <Text k="accounts/close" />
    </SubmitButton>
  )
  return (
    <ProductAction isOnRoute={isOnRoute} footer={submit}>
      {asksForRest && <RestFields closing={closing} />}
      {commissionStatus === fetchStatuses.FETCH_ERROR && <FetchFailure onReload={askForFee} />}
      {hasFee && (
        <>
          <CommissionBlock commission={commission} link={commissionConfig?.commissionDescriptionHref} />
          <ProductPicker
            name={fields.commissionProductId}
            pickerId={PICKER_NAME.ACCOUNT_CLOSE_COMMISSION_PRODUCT}
            labelText="accounts/close/chargesProduct"
            pickText="accounts/close/selectChargesProduct"
            emptyText="accounts/open/noAvalableAccounts"
            items={payers}
            itemsMap={productItemsMap}
            validate={isChosen}
            withStatus
            required
          />
        </>
      )}
      <Tips visible={Boolean(isConverted)} text={<Text k="accounts/conversionWarningClose" />} />
      {canClose && <OfferAgreementField data={offer} />}
    </ProductAction>
  )
}

/**
 * Kept apart from `AccountCloseForm` so that its hooks run inside `RequireData`, once the required
 * lists are there.
 */
function LoadedForm({ account, form, isOnRoute }: AccountCloseFormProps) {
  const closing = useClosing({ account, form })
  return (
    <BoundForm
      id="AccountClosePage"
      form={form}
      className={isOnRoute ? 'ryx-page' : 'ryx-form'}
      onSubmit={() => closeAccount(form, account, closing.request)}
    >
      <Fields account={account} isOnRoute={isOnRoute} closing={closing} />
    </BoundForm>
  )
}

/** Waits for all lists. If one were missing, giving the rest to the bank might seem the only choice. */
export const AccountCloseForm = (props: AccountCloseFormProps) => (
  <RequireData types={[ACCOUNTS, CARDS, DEPOSITS]} optional={[CURRENCIES, RATES]}>
    <LoadedForm {...props} />
  </RequireData>
)
