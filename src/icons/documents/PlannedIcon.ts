/*
 * A calendar left open at the lower right for a clock.
 */
import { lineIcon } from '../drawing'

export const PlannedIcon = lineIcon(
  'M16 2v3M17 15.5v1.7l1 .625M21 8.936V5a2 2 0 0 0-2-2H5a2 2 0 0 0-2 2v14a2 2 0 0 0 2 2h3.935M3 9h9.873M8 2v3M12 17a5 5 0 1 0 10 0a5 5 0 1 0-10 0',
)
