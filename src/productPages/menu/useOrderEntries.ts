/*
 * Makes the menu entries for bank services and inquiries. The services are worked out from the
 * product on each render, while the inquiries depend on the store and on types that the hook
 * itself asks for.
 */
import { dataIds } from '@/core/data/dataIds'
import { useSelector } from '@/core/store/hooks'
import { localizeText } from '@/i18n/translate'
import { BankServicesIcon } from '@/icons/actions/BankServicesIcon'
import { InquiriesIcon } from '@/icons/actions/InquiriesIcon'
import type { ProductRecord } from '@/products/productRecords'
import { useData } from '@/ui/data/useData'
import { productBankServices } from '../bankServices/bankServiceSelectors'
import { canOrderInquiry } from '../inquiries/inquirySelectors'
import type { MenuEntry } from './productMenu'

/** The entries that open the `orderPages`. Each is hidden if nothing can be ordered for the product. */
export function useOrderEntries(product: ProductRecord): Readonly<Record<'bankServices' | 'inquiries', MenuEntry>> {
  useData(dataIds.INQUIRY_TYPES)
  // The selector subscribes to the store, so the inquiries entry can appear in a menu that is
  // already drawn, once the answer changes from false to true.
  const hasInquiries = useSelector(state => canOrderInquiry(state, product))
  return {
    bankServices: {
      name: localizeText('user/bankServices'),
      icon: BankServicesIcon,
      ref: 'bankServices',
      hidden: productBankServices(product).length === 0,
    },
    inquiries: { name: localizeText('inquiries/title'), icon: InquiriesIcon, ref: 'inquiries', hidden: !hasInquiries },
  }
}
