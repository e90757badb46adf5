/*
 * A right-pointing angle that stops short of a vertical bar.
 */
import { lineIcon } from '../drawing'

export const ToEndIcon = lineIcon('m7 18 6-6-6-6M17 6v12')
