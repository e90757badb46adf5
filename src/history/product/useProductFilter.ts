import { shallowEqual } from 'react-redux'
import { dataIds } from '@/core/data/dataIds'
import { selectData } from '@/core/data/dataSlice'
import { useSelector } from '@/core/store/hooks'
import type { RootState } from '@/core/store/state'
import { joinPath } from '@/core/utils/paths'
import type { Form } from '@/forms/state/declareForm'
import { formActions } from '@/forms/state/formSlice'
import { pickFormValues } from '@/forms/state/formValues'
import type { OperationsFilterValues } from '../filter/operationsFilter'
import { filterValuesOf } from '../filter/useOperationsFilter'

export type ProductFilterValues = Pick<OperationsFilterValues, 'dateStart' | 'dateEnd' | 'operationType'>

const fieldNames = ['dateStart', 'dateEnd', 'operationType']

/** The filter of one product. One form has the filters of all products, each in its own section. */
export function useProductFilter({ name }: Form<ProductFilterValues>, productId: string) {
  const held = useSelector(
    state => pickFormValues({ state, formName: name, formKey: productId, fieldNames }),
    shallowEqual,
  )
  const values: ProductFilterValues = filterValuesOf(held)
  const change = (changed: Partial<ProductFilterValues>) => {
    for (const [field, value] of Object.entries(changed)) {
      formActions.change({ form: name, field: joinPath(productId, field), value })
    }
  }
  return [values, change] as const
}

/** The number of rows on a page. With 0 the bank wants no list at all. */
export const selectPageSize = (state: RootState): number =>
  selectData(dataIds.CONFIGS)(state).operationsHistoryInfo?.recordsCount ?? 10
