/*
 * An open angle with its tip above, at 12 9.
 */
import { lineIcon } from '../drawing'

export const ChevronUpIcon = lineIcon('m6 15 6-6 6 6')
