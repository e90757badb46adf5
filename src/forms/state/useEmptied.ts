import { sharedEntry } from '@/core/omni/omniConfig'
import { useSelector } from '@/core/store/hooks'
import type { Form } from './declareForm'

/**
 * Changes when the open form was emptied, because its draft may have become a document. Its page then fills it as if
 * it had just opened.
 */
export const useEmptied = ({ name }: Pick<Form, 'name'>): number | undefined =>
  useSelector(({ omni }) => omni.emptied[sharedEntry(`form.${name}`).path])
