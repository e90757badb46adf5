/*
 * A calendar page with a tick below its header line.
 */
import { lineIcon } from '../drawing'

export const EarlyRepaymentIcon = lineIcon(
  'M8 2v3M16 2v3M5 3h14a2 2 0 0 1 2 2v14a2 2 0 0 1-2 2h-14a2 2 0 0 1-2-2v-14a2 2 0 0 1 2-2M3 9h18M9 15l2 2 4-4',
)
