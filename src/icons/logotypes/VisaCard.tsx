/*
 * A deep blue card; the logo's right edge is at 39.
 */
import { VisaIcon } from '../brands/VisaIcon'
import { plastic } from './plastic'

export const VisaCard = plastic(
  'cardvisa',
  'deep',
  <g transform="translate(17 11)">
    <VisaIcon width={22} height={22} />
  </g>,
)
