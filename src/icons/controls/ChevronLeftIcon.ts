/*
 * An open angle with its tip left, at 9 12.
 */
import { lineIcon } from '../drawing'

export const ChevronLeftIcon = lineIcon('m15 6-6 6 6 6')
