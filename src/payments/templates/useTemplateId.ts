import { useSelector } from '@/core/store/hooks'
import { selectPaymentEntry } from '../page/pageEntrySlice'
import type { PaymentPage } from '../page/paymentPage'
import { usePaymentStart } from '../page/usePaymentStart'

/** The id of the page's template: the one that was saved here, else the one that the page was opened with. */
export function useTemplateId({ id }: PaymentPage): string | undefined {
  const { address } = usePaymentStart()
  return useSelector(state => {
    const { saveTemplateId, template } = selectPaymentEntry(state, id)
    return saveTemplateId || (template ? address.templateId : undefined)
  })
}
