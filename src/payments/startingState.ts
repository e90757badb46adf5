/*
 * Gives the payment parts of the store their first values: nothing searched or chosen, the dialog
 * hidden and the fast payment folded. The type argument names the same six keys as the object.
 */
import type { StartingState } from '@/core/store/state'

export const paymentsState: StartingState<
  'fastPayment' | 'userCustomization' | 'payment' | 'paymentSingleQr' | 'currentService' | 'periodicPayment'
> = {
  periodicPayment: {},
  fastPayment: {
    sourceSearchText: '',
    sourceSearchFocus: false,
    sourceSearchAutoFocus: false,
    source: null,
    targetSearchText: '',
    targetSearchFocus: false,
    targetSearchAutoFocus: false,
    target: null,
    targetBinRecord: null,
    dialog: { visible: false },
  },
  userCustomization: { foldedFastPayment: true },
  payment: {},
  paymentSingleQr: {},
  currentService: {},
}
