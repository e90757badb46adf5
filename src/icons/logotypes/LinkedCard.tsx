import { LinkIcon } from '../products/LinkIcon'
import { plastic } from './plastic'

/** Another bank's card that the customer has added. */
export const LinkedCard = plastic(
  'cardlinked',
  'grey',
  <g transform="translate(24 11)">
    <LinkIcon width={15} height={15} />
  </g>,
)
