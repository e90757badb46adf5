/*
 * Two strokes of 14 units that cross in the middle.
 */
import { lineIcon } from '../drawing'

export const PlusIcon = lineIcon('M5 12h14M12 5v14')
