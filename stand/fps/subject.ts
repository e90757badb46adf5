/*
 * Gathers the bank routes and files of fps, its config flags and its service names into one
 * Subject.
 */
import type { Subject } from '../subject'
import { fpsBankFiles, fpsBankRoutes } from './banks'

export const fps: Subject = {
  routes: [fpsBankRoutes],
  files: [fpsBankFiles],
  configs: { fpsPay: { unlinkEnable: true }, fpsServiceApplication: { allowApplication: true } },
  userServices: ['fpsTransfer', 'fpsTransferMe2MePull', 'fpsAccountApiE', 'fpsAccountToSBPay', 'fpsSubscription'],
}
