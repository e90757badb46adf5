import { useEffect } from 'react'
import { useSelector } from 'react-redux'
import { dataIds } from '@/core/data/dataIds'
import { selectData } from '@/core/data/dataSlice'
import type { RootState } from '@/core/store/state'
import { multiLineText } from '@/core/utils/lines'
import { OfferAgreementField } from '@/forms/fields/OfferAgreementField'
import { SwitchField } from '@/forms/fields/SwitchField'
import type { ItemsMap } from '@/forms/pickers/entries'
import { ProductPicker } from '@/forms/pickers/ProductPicker'
import { useFormValues } from '@/forms/state/formValues'
import { useForm } from '@/forms/state/useForm'
import { Text } from '@/i18n/localize'
import { openLink } from '@/platform/openLink'
import { StyledLink } from '@/ui/blocks/StyledLink'
import { DocumentIconLink } from '@/ui/documents/DocumentIconLink'
import { documentUrls } from '@/ui/documents/documentUrls'
import { PICKER_NAME } from '@/ui/picker/pickerNames'
import { accountRequestChecks, accountRequestForm, cleanRequestValues } from './accountRequest'
import { accountRequestActions } from './accountRequestSlice'
import type { AccountCurrency, AccountTypeRecord } from './accountTypes'
import { FeeFields } from './FeeFields'
import './accountRequest.css'

const typeMap: ItemsMap<AccountTypeRecord> = { title: 'fullName', description: 'conditionDesc' }
const currencyMap: ItemsMap<AccountCurrency> = { title: 'name' }
const fieldNames = ['accountTypeId', 'currencyId', 'commissionProductId', 'agreementContract']

/** What the chosen kind of account promises, and where its conditions are written. */
function Conditions({ accountType }: { readonly accountType: AccountTypeRecord }) {
  const { conditionText, conditionURL } = accountType
  if (!conditionText && !conditionURL) return null
  return (
    <div className="ryx-account-request__conditions">
      {conditionText && <p>{multiLineText(conditionText)}</p>}
      {conditionURL && (
        <StyledLink to={conditionURL}>
          <DocumentIconLink link={conditionURL} /> <Text k="accounts/open/conditions" />
        </StyledLink>
      )}
    </div>
  )
}

function ContractField({ accountTypeId }: { readonly accountTypeId: string }) {
  const openContract = () => openLink(documentUrls.printUrl('tarvik/customReports/reportAcc', { accId: accountTypeId }))
  return (
    <SwitchField
      name="agreementContract"
      validate={accountRequestChecks.agreement}
      required
      labelText={
        <>
          <Text k="accounts/open/contractTerms" />{' '}
          <StyledLink onClick={openContract}>
            <Text k="accounts/open/contractRead" />
          </StyledLink>
        </>
      }
    />
  )
}

interface AccountRequestFieldsProps {
  readonly accountTypes: readonly AccountTypeRecord[]
}

export function AccountRequestFields({ accountTypes }: AccountRequestFieldsProps) {
  const { change } = useForm()
  const values = useFormValues(accountRequestForm, fieldNames)
  const offer = useSelector((state: RootState) => state.offer)
  const { accountInfo } = useSelector(selectData(dataIds.CONFIGS))
  const termsAddress = accountInfo?.accountTermService

  const accountType = accountTypes.find(({ id }) => id === values.accountTypeId)
  const currency = accountType?.currencies?.find(({ id }) => id === values.currencyId)
  const typeId = accountType?.id
  const currencyIso = currency?.isoCode

  useEffect(() => {
    accountRequestActions.setCurrencyIso(currencyIso)
    if (typeId && currencyIso) void accountRequestActions.fetchCommission(typeId, currencyIso)
    else accountRequestActions.clearCommission()
  }, [typeId, currencyIso])

  useEffect(() => accountRequestActions.checkOffer(cleanRequestValues(values)), [values])

  // biome-ignore lint/correctness/useExhaustiveDependencies: who agreed to other terms has not agreed to these
  useEffect(() => change('offerSwitcher', false), [offer.text])

  /** What could pay one fee may not pay another. */
  const forgetPayer = () => change('commissionProductId', '')
  const pickType = () => {
    forgetPayer()
    // Nobody has agreed to the contract of this account yet.
    change('agreementContract', false)
  }

  return (
    <div className="ryx-account-request">
      <div className="ryx-account-request__part">
        <ProductPicker
          name="accountTypeId"
          pickerId={PICKER_NAME.ACCOUNT_REQUEST_TYPE}
          labelText="accounts/open/accountType"
          pickText="accounts/open/accountTypeSelect"
          emptyText="accounts/open/noAvailableAccountTypes"
          items={accountTypes}
          itemsMap={typeMap}
          validate={accountRequestChecks.accountType}
          onPick={pickType}
          required
        />
        {accountType && <Conditions accountType={accountType} />}
      </div>
      {accountType && (
        <div className="ryx-account-request__part">
          <ProductPicker
            name="currencyId"
            pickerId={PICKER_NAME.ACCOUNT_REQUEST_CURRENCY}
            labelText="accounts/open/currency"
            pickText="accounts/open/currencySelect"
            items={accountType.currencies}
            itemsMap={currencyMap}
            validate={accountRequestChecks.currency}
            onPick={forgetPayer}
            required
          />
          <FeeFields accountTypeId={accountType.id} currencyIso={currencyIso} />
        </div>
      )}
      <div className="ryx-account-request__part ryx-account-request__part--wide">
        <OfferAgreementField data={offer} />
        {accountType?.agreementContract && <ContractField accountTypeId={accountType.id} />}
        {termsAddress && (
          <StyledLink to={termsAddress}>
            <Text k="accounts/open/serviceTerms" />
          </StyledLink>
        )}
      </div>
    </div>
  )
}
