import type { Ports } from '@/core/ports'
import { isNative } from '@/platform/device/platform'

let fpsPay: Promise<typeof import('@/fps/sbpay/fpsPayRedirect')> | undefined

/** Calls into the subjects. A subject's code is loaded by the first call, not at the start. */
export const subjectPorts = {
  async openOperation(id, entityType) {
    const { historyActions } = await import('@/history/historyActions')
    historyActions.openOperationModalDetails({ id, entityType })
  },

  async openPaymentLink(link) {
    const { qrPaymentService } = await import('@/payments/qr/qrPaymentService')
    await qrPaymentService.openLink(link)
  },

  watchTokenIntent(tokenIntentId) {
    if (tokenIntentId) fpsPay ??= import('@/fps/sbpay/fpsPayRedirect')
    void fpsPay?.then(
      ({ fpsPayTimer }) => fpsPayTimer.restart(tokenIntentId),
      () => {
        fpsPay = undefined
      },
    )
  },

  refreshWallets() {
    // A browser has no wallets, so neither their code nor their data is loaded.
    if (!isNative()) return
    import('@/cards/wallets/refreshWallets').then(module => module.refreshWallets()).catch(() => undefined)
  },
} satisfies Partial<Ports>
