import { drawing } from '../drawing'
import { sbpFacets } from './sbpFacets'

/** The mark of the Faster Payments System in the colour of the text around it. */
export const SbpIcon = drawing(24, 24, sbpFacets(false))
