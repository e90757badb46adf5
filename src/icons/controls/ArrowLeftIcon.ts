/*
 * A left arrow; head and shaft meet at 5 12.
 */
import { lineIcon } from '../drawing'

export const ArrowLeftIcon = lineIcon('M12 19l-7-7 7-7M19 12H5')
