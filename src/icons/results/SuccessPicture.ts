/*
 * Draws a tick as one bent stroke on a green disc.
 */
import { resultPicture } from './result'

export const SuccessPicture = resultPicture({
  name: 'success',
  sign: 'm5.5 12.5 4.2 4.2L18.5 8',
  light: '#1fbb5c',
  deep: 'var(--good)',
  halo: 'var(--good-soft)',
})
