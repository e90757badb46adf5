/*
 * Draws the fields of the request to open an account and keeps them consistent while the choices
 * change. The ids held by the form are looked up in the given account types. The currency code
 * found that way is copied to the slice, and together with the type's id it forms the question
 * about the fee. The answer is not handled here: FeeFields reads it from the store. A new type or
 * currency drops the choices that depended on the old one.
 */
import { useEffect } from 'react'
import { givenAddress } from '@/core/address'
import { useQuestion } from '@/core/api/useQuestion'
import { dataIds } from '@/core/data/dataIds'
import { selectData } from '@/core/data/dataSlice'
import { useSelector } from '@/core/store/hooks'
import { multiLineText } from '@/core/utils/lines'
import { useOfferCheck } from '@/documents/offer/useOfferCheck'
import { OfferAgreementField } from '@/forms/fields/OfferAgreementField'
import type { ItemsMap } from '@/forms/pickers/entries'
import { ProductPicker } from '@/forms/pickers/ProductPicker'
import { useFormValues } from '@/forms/state/formValues'
import { useForm } from '@/forms/state/useForm'
import { Text } from '@/i18n/localize'
import { ContractField } from '@/productPages/ContractField'
import { StyledLink } from '@/ui/blocks/StyledLink'
import { DocumentIconLink } from '@/ui/documents/DocumentIconLink'
import { PICKER_NAME } from '@/ui/picker/pickerNames'
import { accountFeeAsker, accountRequestChecks, cleanRequestValues } from './accountRequest'
import { accountRequestActions, accountRequestForm } from './accountRequestSlice'
import type { AccountCurrency, AccountTypeRecord } from './accountTypes'
import { FeeFields } from './FeeFields'
import './accountRequest.css'

/**
 * The maps tell a picker which fields of a record to show as the title and the description.
 */
const typeMap: ItemsMap<AccountTypeRecord> = { title: 'fullName', description: 'conditionDesc' }
const currencyMap: ItemsMap<AccountCurrency> = { title: 'name' }
/**
 * A change of one of these four values has to reach this component, since the lookups and the
 * offer check below work on them.
 */
const fieldNames = ['accountTypeId', 'currencyId', 'commissionProductId', 'agreementContract'] as const

/** The description of the chosen kind of account, and the link to its conditions. */
function Conditions({ accountType }: { readonly accountType: AccountTypeRecord }) {
  const { conditionText, conditionURL } = accountType
  // With neither a text nor an address, an empty block would be left on the page.
  if (!conditionText && !conditionURL) return null
  return (
    <div className="ryx-account-request__conditions">
      {conditionText && <p>{multiLineText(conditionText)}</p>}
      {conditionURL && (
        <StyledLink to={givenAddress(conditionURL)}>
          <DocumentIconLink link={conditionURL} /> <Text k="accounts/open/conditions" />
        </StyledLink>
      )}
    </div>
  )
}

interface AccountRequestFieldsProps {
  /**
   * The caller passes only the kinds that can be opened and have at least one currency.
   */
  readonly accountTypes: readonly AccountTypeRecord[]
}

export function AccountRequestFields({ accountTypes }: AccountRequestFieldsProps) {
  const { change } = useForm(accountRequestForm)
  const values = useFormValues(accountRequestForm, fieldNames)
  const { accountInfo } = useSelector(selectData(dataIds.CONFIGS))
  // While the configs have no accountInfo this is undefined, and the link to the terms is left
  // out.
  const termsAddress = accountInfo?.accountTermService

  // An id that is not in the list gives undefined, for example when a kept draft names a type that
  // is no longer offered. The currency, the question about the fee and the currency picker then
  // fall away with the type.
  const accountType = accountTypes.find(({ id }) => id === values.accountTypeId)
  const currency = accountType?.currencies?.find(({ id }) => id === values.currencyId)
  const typeId = accountType?.id
  const currencyIso = currency?.isoCode

  // feeProductsSelector takes the currency from the store and not from the form, so the code is
  // copied there whenever it changes. An undefined code is copied too, so that the store does not
  // keep the currency of an earlier choice.
  useEffect(() => accountRequestActions.setCurrencyIso(currencyIso), [currencyIso])
  // There is a question only when both the type and the currency are known; until then undefined
  // is passed. Type '1' with a currency whose isoCode is 'USD' asks with { accountTypeId: '1',
  // currCode: 'USD' }. The returned function goes to FeeFields, which offers it after a failure.
  const askForFee = useQuestion(
    accountFeeAsker,
    typeId && currencyIso ? { accountTypeId: typeId, currCode: currencyIso } : undefined,
  )
  // The same cleaning is used for the request itself, so a payer that is not chosen is left out
  // here as well.
  const { offer } = useOfferCheck({ url: 'v1/accounts/offer', data: cleanRequestValues(values) })

  /** The product that could pay one fee may not be able to pay another. */
  const forgetPayer = () => change('commissionProductId', '')
  const pickType = () => {
    forgetPayer()
    // The customer has not agreed to the contract of the new kind of account yet.
    change('agreementContract', false)
  }
  // Without a type there is no list to choose a currency from, so the currency goes too, after
  // pickType has dropped the payer and the agreement. It becomes null and not '', which means that
  // cleanRequestValues keeps the field.
  const clearType = () => {
    pickType()
    change('currencyId', null)
  }

  // The currency and the fee are drawn only for a type that was found, and the contract only if
  // that type demands one. The offer and the terms do not wait for a type.
  return (
    <div className="ryx-account-request">
      <div className="ryx-account-request__part">
        <ProductPicker
          name={accountRequestForm.fields.accountTypeId}
          pickerId={PICKER_NAME.ACCOUNT_REQUEST_TYPE}
          labelText="accounts/open/accountType"
          pickText="accounts/open/accountTypeSelect"
          emptyText="accounts/open/noAvailableAccountTypes"
          items={accountTypes}
          itemsMap={typeMap}
          validate={accountRequestChecks.accountType}
          onPick={pickType}
          onClear={clearType}
          required
        />
        {accountType && <Conditions accountType={accountType} />}
      </div>
      {accountType && (
        <div className="ryx-account-request__part">
          <ProductPicker
            name={accountRequestForm.fields.currencyId}
            pickerId={PICKER_NAME.ACCOUNT_REQUEST_CURRENCY}
            labelText="accounts/open/currency"
            pickText="accounts/open/currencySelect"
            items={accountType.currencies}
            itemsMap={currencyMap}
            validate={accountRequestChecks.currency}
            onPick={forgetPayer}
            required
          />
          <FeeFields currencyIso={currencyIso} onReload={askForFee} />
        </div>
      )}
      <div className="ryx-account-request__part">
        <OfferAgreementField data={offer} />
        {accountType?.agreementContract && (
          <ContractField
            name={accountRequestForm.fields.agreementContract}
            validate={accountRequestChecks.agreement}
            kind="accounts"
            params={{ accId: accountType.id }}
          />
        )}
        {termsAddress && (
          <StyledLink to={givenAddress(termsAddress)}>
            <Text k="accounts/open/serviceTerms" />
          </StyledLink>
        )}
      </div>
    </div>
  )
}
