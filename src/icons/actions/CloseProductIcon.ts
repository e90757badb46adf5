/*
 * Draws a cross in a circle, which is made of two half arcs.
 */
import { lineIcon } from '../drawing'

export const CloseProductIcon = lineIcon('M2 12a10 10 0 1 0 20 0a10 10 0 1 0-20 0M15 9l-6 6M9 9l6 6')
