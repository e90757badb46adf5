/*
 * A machine's slot with a banknote coming out of it.
 */
import { lineIcon } from '../drawing'

export const AtmIcon = lineIcon(
  'M4 4h16a2 2 0 0 1 2 2v3a2 2 0 0 1-2 2H4a2 2 0 0 1-2-2V6a2 2 0 0 1 2-2M6 7.5h12M7 11v10h10V11M10.2 16a1.8 1.8 0 1 0 3.6 0a1.8 1.8 0 1 0-3.6 0',
)
