import { PaymentPageBase } from '@/payments/page/PaymentPageBase'
import { OwnTransferFields } from './OwnTransferFields'
import { ownTransfer } from './ownTransfer'

export const PaymentMyselfPage = () => (
  <PaymentPageBase page={ownTransfer}>
    <OwnTransferFields />
  </PaymentPageBase>
)
