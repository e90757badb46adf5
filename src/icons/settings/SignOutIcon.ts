/*
 * Draws an arrow that leaves a frame open on the right.
 */
import { lineIcon } from '../drawing'

export const SignOutIcon = lineIcon('M16 17l5-5-5-5M21 12H9M9 21H5a2 2 0 0 1-2-2V5a2 2 0 0 1 2-2h4')
