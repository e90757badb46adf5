/*
 * Shows which product pays for an early repayment, in a form that sourceKind decides from the
 * settings and the credit. For 'named' it is a plain line with the number of the repayment
 * account, for 'picked' a required picker over the products from earlySources. In the remaining
 * case the picker is still rendered, but with visible set to false.
 */
import { shallowEqual } from 'react-redux'
import { dataIds } from '@/core/data/dataIds'
import { selectData } from '@/core/data/dataSlice'
import { useSelector } from '@/core/store/hooks'
import { accountNumber } from '@/i18n/numbers/productNumbers'
import { SourcePicker } from '@/products/pickers/SourcePicker'
import type { CreditRecord } from '@/products/productRecords'
import { PICKER_NAME } from '@/ui/picker/pickerNames'
import { CreditFact } from '../repayment/RepaymentNotes'
import { earlySources, sourceKind } from './earlyRepaymentRules'
import { earlyRepaymentForm } from './earlyRepaymentSlice'

/** The product that pays: a choice, or the repayment account if it is not one of the customer's products. */
export function EarlyRepaymentSourceField({ credit }: { readonly credit: CreditRecord | undefined }) {
  const kind = useSelector(state => sourceKind(selectData(dataIds.CONFIGS)(state), credit))
  // earlySources ends in a filter, so it returns a new array on each call. Without shallowEqual
  // that new reference would count as a change and render the field again after unrelated store
  // updates.
  const sources = useSelector(state => earlySources(state, credit), shallowEqual)
  if (kind === 'named')
    return <CreditFact label="earlyRepayment/transferFrom" value={accountNumber(credit?.repaymentAccount)} />
  return (
    <SourcePicker
      name={earlyRepaymentForm.fields.source}
      pickerId={PICKER_NAME.CREDIT_EARLY_REPAYMENT}
      visible={kind === 'picked'}
      labelText="earlyRepayment/transferFrom"
      pickText="earlyRepayment/selectProduct"
      emptyText="earlyRepayment/noProducts"
      items={sources}
      doNotCheckOneRequiredItem
      withStatus
      required
    />
  )
}
