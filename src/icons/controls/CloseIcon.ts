/*
 * Two diagonals that cross in the middle, at 12 12.
 */
import { lineIcon } from '../drawing'

export const CloseIcon = lineIcon('M18 6 6 18M6 6l12 12')
