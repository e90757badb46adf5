/*
 * A left-pointing angle that stops short of a vertical bar.
 */
import { lineIcon } from '../drawing'

export const ToStartIcon = lineIcon('m17 18-6-6 6-6M7 6v12')
