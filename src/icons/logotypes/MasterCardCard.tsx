/*
 * A deep blue card; the logo ends at 39 25.5, lower right.
 */
import { MasterCardIcon } from '../brands/MasterCardIcon'
import { plastic } from './plastic'

export const MasterCardCard = plastic(
  'cardmc',
  'deep',
  <g transform="translate(22 14.5)">
    <MasterCardIcon width={17} height={11} />
  </g>,
)
