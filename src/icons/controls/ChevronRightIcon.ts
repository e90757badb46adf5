/*
 * An open angle with its tip right, at 15 12.
 */
import { lineIcon } from '../drawing'

export const ChevronRightIcon = lineIcon('m9 6 6 6-6 6')
