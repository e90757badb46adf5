/*
 * A striped card; of the second, only top and right edges show.
 */
import { lineIcon } from '../drawing'

export const CardsIcon = lineIcon(
  'M4 9h12a2 2 0 0 1 2 2v7a2 2 0 0 1-2 2H4a2 2 0 0 1-2-2v-7a2 2 0 0 1 2-2M2 13h16M7 5h13a2 2 0 0 1 2 2v9',
)
