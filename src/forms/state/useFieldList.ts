import { useSelector } from '@/core/store/hooks'
import { getIn, joinPath } from '@/core/utils/paths'
import { anyField, type FieldName } from './declareForm'
import { useFormPlace } from './formPlace'
import { formActions } from './formSlice'

/** The entries of a repeatable field. Entry 0 of "phones" is the field "phones[0]", or a section of that name. */
export function useFieldList(name: FieldName) {
  const { form, section } = useFormPlace()
  const path = joinPath(section, name)
  const length = useSelector(state => {
    const list = getIn(form.read(state)?.values, path)
    return Array.isArray(list) ? list.length : 0
  })
  return {
    names: Array.from({ length }, (_, index) => anyField(`${name}[${index}]`)),
    add: (value?: unknown) => void formActions.addItem({ form: form.name, field: path, value }),
    remove: (index: number) => void formActions.removeItem({ form: form.name, field: path, index }),
  }
}
