/*
 * Places the calculator form on a page of its own, with the results below it. The offers and the
 * terms are requested as required data, the currencies and the configuration as optional.
 */
import { dataIds } from '@/core/data/dataIds'
import { useFormValues } from '@/forms/state/formValues'
import { RequireData } from '@/ui/data/RequireData'
import { Page } from '@/ui/page/Page'
import { DepositCalcForm } from './DepositCalcForm'
import { DepositCalcResults } from './DepositCalcResults'
import { depositCalcForm } from './depositCalcSlice'

const { DEPOSIT_TYPES, DEPOSIT_TERMS, CURRENCIES, CONFIGS } = dataIds

/**
 * Subscribes to isShow apart from the page, so a change renders only this part. A hidden list is
 * unmounted, and the next search mounts it afresh.
 */
const Results = () => useFormValues(depositCalcForm, ['isShow']).isShow && <DepositCalcResults />

/** Compares what the customer's money would earn in the bank's deposits. */
export const DepositCalcPage = () => (
  <RequireData types={[DEPOSIT_TYPES, DEPOSIT_TERMS]} optional={[CURRENCIES, CONFIGS]}>
    <Page>
      <DepositCalcForm />
      <Results />
    </Page>
  </RequireData>
)
