import { useEffect, useLayoutEffect, useMemo } from 'react'
import { dataIds } from '@/core/data/dataIds'
import { selectData } from '@/core/data/dataSlice'
import { useSelector } from '@/core/store/hooks'
import type { RootState } from '@/core/store/state'
import { getState } from '@/core/store/store'
import { getIn } from '@/core/utils/paths'
import { isEmpty } from '@/core/utils/values'
import { useFormPlace } from '../state/formPlace'
import { formActions } from '../state/formSlice'
import type { LiveForm } from '../state/liveForm'
import type { DynamicFieldDescriptor } from './descriptors'
import { type Choice, isOfficeRegion, named } from './dictionaries'

/** The path of the region's field in each form: it may be in another group than the office, or on an earlier step. */
const regionPaths = new WeakMap<LiveForm, string>()

export const isOffice = ({ dictionary, extId }: DynamicFieldDescriptor) =>
  dictionary === 'DELIVERYDIVISIONCREDIT' && extId === 'office'

/** For the office's field, the offices of the chosen region. An office of another region is removed from the form. */
export function useOffices(field: DynamicFieldDescriptor, path: string): readonly Choice[] | undefined {
  const { form } = useFormPlace()
  const isRegion = isOfficeRegion(field)
  useLayoutEffect(() => void (isRegion && regionPaths.set(form, path)), [isRegion, form, path])

  const all = useSelector(state => (isOffice(field) ? selectData(dataIds.DELIVERY_DIVISIONS_CREDIT)(state) : undefined))
  const region = useSelector(state => {
    const regionPath = all && regionPaths.get(form)
    return regionPath ? (getIn(form.read(state)?.values, regionPath) ?? '') : undefined
  })
  const offices = useMemo(() => {
    // If the region is a text field, the form has its name and not its id.
    const name = all?.find(({ regionId }) => String(regionId) === String(region))?.regionName ?? region
    return all?.filter(({ regionName }) => regionName === name).map(office => named(office.id, office.name))
  }, [all, region])

  const hasWrongOffice = (state: RootState) => {
    if (!all?.length || region === undefined) return false
    const office = getIn(form.read(state)?.values, path)
    return !isEmpty(office) && !offices?.some(({ id, value }) => String(id) === String(office) || value === office)
  }
  const isWrong = useSelector(hasWrongOffice)
  useEffect(() => {
    // Checked again: the picker may just have picked the region's only office.
    if (isWrong && hasWrongOffice(getState())) formActions.change({ form: form.name, field: path, value: null })
  })
  return offices
}
