/*
 * A tick in one stroke, its long arm on the right.
 */
import { lineIcon } from '../drawing'

export const CheckIcon = lineIcon('m5 12.5 4.5 4.5L19 7.5')
