/*
 * Draws an "i" in a circle. Its dot is a line of 0.01 units.
 */
import { lineIcon } from '../drawing'

export const InfoIcon = lineIcon('M2 12a10 10 0 1 0 20 0a10 10 0 1 0-20 0M12 16v-4M12 8h.01')
