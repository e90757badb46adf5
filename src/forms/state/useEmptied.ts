import { emptiedKey } from '@/core/omni/openDraft'
import { useSelector } from '@/core/store/hooks'
import type { Form } from './declareForm'

/**
 * Changes when the form was emptied, because its document may have been signed. A page that fills it from outside of its
 * `BoundForm` then does so as if it had just opened.
 */
export const useEmptied = ({ draft }: Pick<Form, 'draft'>): number | undefined =>
  useSelector(({ omni }) => omni.emptied[emptiedKey(draft)])
