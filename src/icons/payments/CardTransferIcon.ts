/*
 * A card left open at the lower right for an arrow.
 */
import { lineIcon } from '../drawing'

export const CardTransferIcon = lineIcon(
  'M22 11V7a2 2 0 0 0-2-2H4a2 2 0 0 0-2 2v10a2 2 0 0 0 2 2h7M2 10h20M15 18h7m-3-3 3 3-3 3',
)
