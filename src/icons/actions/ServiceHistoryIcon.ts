/*
 * Draws a clipboard with a small clock. The board's outline stops short to leave room for the
 * clock.
 */
import { lineIcon } from '../drawing'

export const ServiceHistoryIcon = lineIcon(
  'M16 4h2a2 2 0 0 1 2 2v2.512M17 15.5v1.7l1 .625M8 4H6a2 2 0 0 0-2 2v14a2 2 0 0 0 2 2h3.516M12 17a5 5 0 1 0 10 0a5 5 0 1 0-10 0M9 2h6a1 1 0 0 1 1 1v2a1 1 0 0 1-1 1h-6a1 1 0 0 1-1-1v-2a1 1 0 0 1 1-1',
)
