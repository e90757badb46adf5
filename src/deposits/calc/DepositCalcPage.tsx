import { dataIds } from '@/core/data/dataIds'
import { useFormValues } from '@/forms/state/formValues'
import { RequireData } from '@/ui/data/RequireData'
import { Page } from '@/ui/page/Page'
import { DepositCalcForm } from './DepositCalcForm'
import { DepositCalcResults } from './DepositCalcResults'
import { depositCalcForm } from './depositCalcSlice'

const { DEPOSIT_TYPES, DEPOSIT_TERMS, CURRENCIES, CONFIGS } = dataIds

const Results = () => useFormValues(depositCalcForm, ['isShow']).isShow && <DepositCalcResults />

/** What would the customer's money earn, and where? */
export const DepositCalcPage = () => (
  <RequireData types={[DEPOSIT_TYPES, DEPOSIT_TERMS]} optional={[CURRENCIES, CONFIGS]}>
    <Page>
      <DepositCalcForm />
      <Results />
    </Page>
  </RequireData>
)
