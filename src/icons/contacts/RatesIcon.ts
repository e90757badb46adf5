/*
 * A dollar sign inside a circle of radius 10.
 */
import { lineIcon } from '../drawing'

export const RatesIcon = lineIcon(
  'M2 12a10 10 0 1 0 20 0a10 10 0 1 0-20 0M16 8h-6a2 2 0 1 0 0 4h4a2 2 0 1 1 0 4H8M12 18V6',
)
