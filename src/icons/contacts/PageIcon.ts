/*
 * An arrow to the upper right, not a sheet.
 */
import { lineIcon } from '../drawing'

export const PageIcon = lineIcon('M7 7h10v10M7 17 17 7')
