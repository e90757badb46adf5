/*
 * Four arcs that grow to the right, like spreading waves.
 */
import { lineIcon } from '../drawing'

export const ContactlessIcon = lineIcon(
  'M6 8.32a7.43 7.43 0 0 1 0 7.36M9.46 6.21a11.76 11.76 0 0 1 0 11.58M12.91 4.1a15.91 15.91 0 0 1 .01 15.8M16.37 2a20.16 20.16 0 0 1 0 20',
)
