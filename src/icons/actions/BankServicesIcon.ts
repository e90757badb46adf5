/*
 * Draws a briefcase with a handle, a curved seam and a dot as its clasp.
 */
import { lineIcon } from '../drawing'

export const BankServicesIcon = lineIcon(
  'M12 12h.01M16 6V4a2 2 0 0 0-2-2h-4a2 2 0 0 0-2 2v2M22 13a18.15 18.15 0 0 1-20 0M4 6h16a2 2 0 0 1 2 2v10a2 2 0 0 1-2 2h-16a2 2 0 0 1-2-2v-10a2 2 0 0 1 2-2',
)
