/*
 * An open angle with its tip below, at 12 15.
 */
import { lineIcon } from '../drawing'

export const ChevronDownIcon = lineIcon('m6 9 6 6 6-6')
