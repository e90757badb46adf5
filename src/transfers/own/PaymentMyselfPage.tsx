/*
 * Puts the fields of a transfer between own products into the common payment page, which takes its
 * behaviour from `paymentMyself`.
 */
import { PaymentPageBase } from '@/payments/page/PaymentPageBase'
import type { PaymentPageProps } from '@/payments/page/paymentPage'
import { PaymentMyselfFields } from './PaymentMyselfFields'
import { paymentMyself } from './paymentMyself'

export const PaymentMyselfPage = ({ embedding }: PaymentPageProps) => (
  <PaymentPageBase page={paymentMyself} embedding={embedding}>
    <PaymentMyselfFields />
  </PaymentPageBase>
)
