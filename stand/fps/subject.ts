import type { Subject } from '../subject'

export const fps: Subject = {
  configs: { fpsPay: { unlinkEnable: true }, fpsServiceApplication: { allowApplication: true } },
  userServices: ['fpsTransfer', 'fpsTransferMe2MePull', 'fpsAccountApiE', 'fpsAccountToSBPay', 'fpsSubscription'],
}
