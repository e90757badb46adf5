/*
 * A lens centred at 11 11, its handle towards the lower right.
 */
import { lineIcon } from '../drawing'

export const SearchIcon = lineIcon('M21 21l-4.34-4.34M3 11a8 8 0 1 0 16 0a8 8 0 1 0-16 0')
