/*
 * A phone left open at the lower right for an arrow.
 */
import { lineIcon } from '../drawing'

export const PhoneTransferIcon = lineIcon(
  'M18 11V4a2 2 0 0 0-2-2H8a2 2 0 0 0-2 2v16a2 2 0 0 0 2 2h4M10.5 6h3M15 18h7m-3-3 3 3-3 3',
)
