/*
 * Three centred lines that shorten downwards: 20, 12, then 6 units.
 */
import { lineIcon } from '../drawing'

export const FilterIcon = lineIcon('M2 5h20M6 12h12M9 19h6')
