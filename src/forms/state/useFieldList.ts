import { useSelector } from 'react-redux'
import type { RootState } from '@/core/store/state'
import { dispatch } from '@/core/store/store'
import { getIn, joinPath } from '@/core/utils/paths'
import { useFormPlace } from './formPlace'
import { formActions } from './formSlice'

/** The entries of a repeatable field. Entry 0 of "phones" is the field "phones[0]", or a section of that name. */
export function useFieldList(name: string) {
  const { form, section } = useFormPlace()
  const path = joinPath(section, name)
  const length = useSelector((state: RootState) => {
    const list = getIn(form.read(state)?.values, path)
    return Array.isArray(list) ? list.length : 0
  })
  return {
    names: Array.from({ length }, (_, index) => `${name}[${index}]`),
    add: (value?: unknown) => void dispatch(formActions.addItem(form.name, path, value)),
    remove: (index: number) => void dispatch(formActions.removeItem(form.name, path, index)),
  }
}
