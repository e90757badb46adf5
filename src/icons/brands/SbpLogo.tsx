import { drawing } from '../drawing'
import { SbpColourIcon } from './SbpColourIcon'

/** The mark of the Faster Payments System with its name, for the details of an operation. */
export const SbpLogo = drawing(
  70,
  40,
  <>
    <SbpColourIcon width={32} height={40} />
    <text x="32" y="20" dy=".36em" fontSize="18" fontWeight="700" fill="var(--ink)">
      сбп
    </text>
  </>,
)
