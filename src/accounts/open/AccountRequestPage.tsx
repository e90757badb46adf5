import { useSelector } from 'react-redux'
import { dataIds } from '@/core/data/dataIds'
import { fetchData } from '@/core/data/fetchData'
import { useMountEffect } from '@/core/utils/useMountEffect'
import { BoundForm } from '@/forms/state/BoundForm'
import { useForm } from '@/forms/state/useForm'
import { Text } from '@/i18n/localize'
import { Button } from '@/ui/button/Button'
import { InfoText } from '@/ui/loader/InfoText'
import { Page } from '@/ui/page/Page'
import { FetchStatusView } from '@/ui/status/FetchStatusView'
import { AccountRequestFields } from './AccountRequestFields'
import { accountRequestForm, requestAccount } from './accountRequest'
import { accountRequestActions } from './accountRequestSlice'
import { openableAccountTypesSelector } from './accountTypes'

const { ACCOUNT_TYPES, ACCOUNTS, CARDS, DEPOSITS, RATES, CONFIGS } = dataIds
const load = () => void fetchData([ACCOUNT_TYPES, ACCOUNTS, CARDS, DEPOSITS, RATES, CONFIGS], true)

/** Here the customer opens an account: what kind, in which currency, for what fee. */
export function AccountRequestPage() {
  const accountTypes = useSelector(openableAccountTypesSelector)
  const { valid, submitting, reset } = useForm(accountRequestForm)
  useMountEffect(() => {
    accountRequestActions.clearOffer()
    load()
  })

  if (accountTypes.data.length === 0) {
    return (
      <Page>
        <FetchStatusView state={accountTypes} onReload={load}>
          <InfoText>
            <Text k="accounts/typesEmpty" />
          </InfoText>
        </FetchStatusView>
      </Page>
    )
  }
  return (
    <BoundForm
      name={accountRequestForm}
      className="ryx-page"
      destroyOnUnmount={false}
      onSubmit={values => requestAccount(values, reset)}
    >
      <Page
        footer={
          <Button type="submit" classDisabled={!valid} disabled={submitting}>
            <Text k="accounts/open/open" />
          </Button>
        }
      >
        <AccountRequestFields accountTypes={accountTypes.data} />
      </Page>
    </BoundForm>
  )
}
