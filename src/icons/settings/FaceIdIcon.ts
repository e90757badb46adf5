/*
 * Draws a smiling face with dots for eyes between four corners.
 */
import { lineIcon } from '../drawing'

export const FaceIdIcon = lineIcon(
  'M3 7V5a2 2 0 0 1 2-2h2M17 3h2a2 2 0 0 1 2 2v2M21 17v2a2 2 0 0 1-2 2h-2M7 21H5a2 2 0 0 1-2-2v-2M8 14s1.5 2 4 2 4-2 4-2M9 9h.01M15 9h.01',
)
