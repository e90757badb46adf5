import { drawing } from '../drawing'
import { sbpFacets } from './sbpFacets'

/** The mark of the Faster Payments System in its own colours. */
export const SbpColourIcon = drawing(24, 24, sbpFacets(true))
