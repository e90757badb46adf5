/*
 * A downward arrow; shaft and head meet at 12 19.
 */
import { lineIcon } from '../drawing'

export const ArrowDownIcon = lineIcon('M12 5v14M19 12l-7 7-7-7')
