/*
 * Builds the page on which a customer requests a new account. The page names the data it needs,
 * and the form inside it reads the account types from the store. If none can be opened, a message
 * and a menu link take the place of the form. Otherwise the fields and the submit button share one
 * bound form, which hands its values to requestAccount.
 */
import { dataIds } from '@/core/data/dataIds'
import { useSelector } from '@/core/store/hooks'
import { BoundForm } from '@/forms/state/BoundForm'
import { SubmitButton } from '@/forms/state/SubmitButton'
import { RecentServiceHistory } from '@/history/requests/RecentServiceHistory'
import { Text } from '@/i18n/localize'
import { SectionMenuLink } from '@/productPages/SectionMenuLink'
import { RequireData } from '@/ui/data/RequireData'
import { InfoText } from '@/ui/loader/InfoText'
import { Page } from '@/ui/page/Page'
import { AccountRequestFields } from './AccountRequestFields'
import { requestAccount } from './accountRequest'
import { accountRequestForm } from './accountRequestSlice'
import { openableAccountTypesSelector } from './accountTypes'

/**
 * Only the account types are named as required; the rest serves the choice of the fee's payer and
 * the settings that the fields read.
 */
const { ACCOUNT_TYPES, ACCOUNTS, CARDS, DEPOSITS, RATES, CONFIGS } = dataIds

function AccountRequestForm() {
  const accountTypes = useSelector(openableAccountTypesSelector)
  // Types that exist but lack the canOpen permission or have no currencies were already dropped by
  // the selector, so they count as none.
  if (accountTypes.length === 0) {
    return (
      <Page>
        <InfoText>
          <Text k="accounts/typesEmpty" />
        </InfoText>
        <SectionMenuLink text="accounts/accountsTransactions" />
      </Page>
    )
  }
  return (
    <BoundForm form={accountRequestForm} className="ryx-page" onSubmit={requestAccount}>
      <Page
        below={
          <div className="ryx-account-request__more">
            <SectionMenuLink text="accounts/accountsTransactions" />
            <RecentServiceHistory targetType="ACCOUNT" />
          </div>
        }
        footer={
          <SubmitButton>
            <Text k="accounts/open/open" />
          </SubmitButton>
        }
      >
        <AccountRequestFields accountTypes={accountTypes} />
      </Page>
    </BoundForm>
  )
}

/** The page for opening an account: its kind, its currency and its fee. */
export const AccountRequestPage = () => (
  <RequireData types={[ACCOUNT_TYPES]} optional={[ACCOUNTS, CARDS, DEPOSITS, RATES, CONFIGS]}>
    <AccountRequestForm />
  </RequireData>
)
