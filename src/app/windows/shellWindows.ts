import { accountWindows } from '@/accounts/windows'
import { authWindows } from '@/auth/windows'
import { brokerageWindows } from '@/brokerage/windows'
import { cardWindows } from '@/cards/windows'
import { retryingLazy } from '@/core/utils/retryingLazy'
import { creditWindows } from '@/credits/windows'
import { depositWindows } from '@/deposits/windows'
import { fpsWindows } from '@/fps/windows'
import { historyWindows } from '@/history/windows'
import { withAllTexts } from '@/i18n/dictionary'
import { insuranceWindows } from '@/insurance/windows'
import { messagingWindows } from '@/messaging/windows'
import { paymentWindows } from '@/payments/windows'
import type { ShellWindow, WindowPages } from '@/platform/modal/windows'
import { serviceWindows } from '@/services/windows'

/** A window that is declared but missing from its subject's table does not compile. */
const windows = {
  ...accountWindows,
  ...authWindows,
  ...brokerageWindows,
  ...cardWindows,
  ...creditWindows,
  ...depositWindows,
  ...fpsWindows,
  ...historyWindows,
  ...insuranceWindows,
  ...messagingWindows,
  ...paymentWindows,
  ...serviceWindows,
} satisfies Record<keyof WindowPages, ShellWindow>

/** The pages of the shared window, by the `product` of its data. */
export const shellWindows = new Map(
  Object.entries<ShellWindow>(windows).map(([name, { content, onClose }]) => [
    name,
    { page: retryingLazy(withAllTexts(content)), onClose },
  ]),
)
