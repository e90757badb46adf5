import { ProductPhonePage } from '@/productPages/phone/ProductPhonePage'
import { phoneDeposits } from './DepositsMobileSlider'

export const DepositsMobilePage = () => <ProductPhonePage kind={phoneDeposits} emptyText="deposits/noOperations" />
