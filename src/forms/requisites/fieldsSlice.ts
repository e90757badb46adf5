import { declareSlice } from '@/core/store/slice'
import { isEqual } from '@/core/utils/values'
import type { DynamicFieldDescriptor } from './descriptors'

type Fields = readonly DynamicFieldDescriptor[]

declare module '@/core/store/state' {
  interface RootState {
    /** The described fields by the name of their form, for the customer's other devices. */
    readonly fields: Readonly<Record<string, Fields>>
  }
}

interface FieldsOfForm {
  readonly form: string
  readonly fields?: Fields
}

/** Compares fields by their content, since those from another device are copies. */
const distinct = (fields: Fields) =>
  fields.filter((field, index) => fields.findIndex(other => isEqual(field, other, { deep: true })) === index)

/** @public */
export const fieldsActions = declareSlice('fields', 'DYNAMIC_FIELDS.', {
  setFields: (state, { form, fields = [] }: FieldsOfForm) => ({ ...state, [form]: fields }),
  addFields: (state, { form, fields = [] }: FieldsOfForm) => ({
    ...state,
    [form]: distinct([...(state[form] ?? []), ...fields]),
  }),
  cleanFields: (state, { form }: Pick<FieldsOfForm, 'form'>) => ({ ...state, [form]: [] }),
})
