/*
 * A right arrow; shaft and head meet at 19 12.
 */
import { lineIcon } from '../drawing'

export const ArrowRightIcon = lineIcon('M5 12h14M12 5l7 7-7 7')
