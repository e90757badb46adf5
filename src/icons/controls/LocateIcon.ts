/*
 * A closed pointer aimed at the upper right corner.
 */
import { lineIcon } from '../drawing'

export const LocateIcon = lineIcon('M20 4 4 11l7 2 2 7z')
