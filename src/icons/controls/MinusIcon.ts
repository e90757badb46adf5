/*
 * One horizontal stroke, 14 units long and centred in the frame.
 */
import { lineIcon } from '../drawing'

export const MinusIcon = lineIcon('M5 12h14')
