import type { Ports } from '@/core/ports'
import { isNative } from '@/platform/device/platform'

let fpsPay: Promise<typeof import('@/fps/sbpay/fpsPayRedirect')> | undefined

/** The calls that lead into a subject. Its code is fetched by the first of them, not with the start. */
export const subjectPorts = {
  async openOperation(id) {
    const { historyActions } = await import('@/history/historyActions')
    historyActions.openOperationModalDetails({ id })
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
    // A browser has no wallets, and is spared their code and their request.
    if (!isNative()) return
    import('@/cards/wallets/refreshWallets').then(module => module.refreshWallets()).catch(() => undefined)
  },
} satisfies Partial<Ports>
