/*
 * Draws a cross of two diagonal strokes on a red disc.
 */
import { resultPicture } from './result'

export const RejectPicture = resultPicture({
  name: 'reject',
  sign: 'm7 7 10 10M17 7 7 17',
  light: '#f5506a',
  deep: 'var(--bad)',
  halo: 'var(--bad-soft)',
})
