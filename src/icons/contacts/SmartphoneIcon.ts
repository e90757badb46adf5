/*
 * A phone body; the round line cap turns h.01 into a dot.
 */
import { lineIcon } from '../drawing'

export const SmartphoneIcon = lineIcon(
  'M8 2h8a2 2 0 0 1 2 2v16a2 2 0 0 1-2 2h-8a2 2 0 0 1-2-2v-16a2 2 0 0 1 2-2M12 18h.01',
)
