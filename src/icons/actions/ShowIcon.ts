/*
 * Draws an eye: a closed outline around a circle of radius 3.
 */
import { lineIcon } from '../drawing'

export const ShowIcon = lineIcon(
  'M2.062 12.348a1 1 0 0 1 0-.696 10.75 10.75 0 0 1 19.876 0 1 1 0 0 1 0 .696 10.75 10.75 0 0 1-19.876 0M9 12a3 3 0 1 0 6 0a3 3 0 1 0-6 0',
)
