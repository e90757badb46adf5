import { plastic } from './plastic'

/** A card of a payment system whose logo is not among the pictures. */
export const OtherCard = plastic(
  'undefine',
  'grey',
  <rect x="25" y="17" width="14" height="8" rx="2" fill="currentColor" fillOpacity=".75" />,
)
