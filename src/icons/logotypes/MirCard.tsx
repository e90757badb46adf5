/*
 * A blue card; the logo ends at 39 25, lower right.
 */
import { MirIcon } from '../brands/MirIcon'
import { plastic } from './plastic'

export const MirCard = plastic(
  'cardmir',
  'blue',
  <g transform="translate(17 18)">
    <MirIcon width={22} height={7} />
  </g>,
)
