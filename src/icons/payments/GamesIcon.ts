/*
 * A gamepad with a cross on the left and two dot buttons.
 */
import { lineIcon } from '../drawing'

export const GamesIcon = lineIcon('M7 7h10a5 5 0 0 1 0 10H7A5 5 0 0 1 7 7ZM6 12h4M8 10v4M15 13h.01M17.5 11h.01')
