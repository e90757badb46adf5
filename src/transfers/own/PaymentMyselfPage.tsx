import { PaymentPageBase } from '@/payments/page/PaymentPageBase'
import { PaymentMyselfFields } from './PaymentMyselfFields'
import { paymentMyself } from './paymentMyself'

export const PaymentMyselfPage = () => (
  <PaymentPageBase page={paymentMyself}>
    <PaymentMyselfFields />
  </PaymentPageBase>
)
