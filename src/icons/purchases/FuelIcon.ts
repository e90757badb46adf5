/*
 * Draws a fuel pump, with its hose as a separate stroke.
 */
import { lineIcon } from '../drawing'

export const FuelIcon = lineIcon(
  'M14 13h2a2 2 0 0 1 2 2v2a2 2 0 0 0 4 0v-6.998a2 2 0 0 0-.59-1.42L18 5M14 21V5a2 2 0 0 0-2-2H5a2 2 0 0 0-2 2v16M2 21h13M3 9h11',
)
