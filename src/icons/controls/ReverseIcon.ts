/*
 * Two vertical arrows, the left one down, the right one up.
 */
import { lineIcon } from '../drawing'

export const ReverseIcon = lineIcon('M3 16l4 4 4-4M7 20V4M21 8l-4-4-4 4M17 4v16')
