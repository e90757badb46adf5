/*
 * A card left open at the lower right for a plus.
 */
import { lineIcon } from '../drawing'

export const NewCardIcon = lineIcon('M22 11V7a2 2 0 0 0-2-2H4a2 2 0 0 0-2 2v10a2 2 0 0 0 2 2h9M2 10h20M19 15v6M16 18h6')
