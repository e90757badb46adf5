import { useSelector } from '@/core/store/hooks'
import { selectPaymentEntry } from '../page/pageEntrySlice'
import type { PaymentPage } from '../page/paymentPage'
import { usePaymentStart } from '../page/usePaymentStart'

/** The template on which the page works: one that was saved here, else the one it was opened with. */
export function useTemplateId({ id }: PaymentPage): string | undefined {
  const { address } = usePaymentStart()
  return useSelector(state => {
    const { saveTemplateId, template } = selectPaymentEntry(state, id)
    return saveTemplateId || (template ? address.templateId : undefined)
  })
}
