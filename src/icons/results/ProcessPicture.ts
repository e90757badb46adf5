/*
 * Draws a clock in a 360 by 369 frame, about 3.53 times the usual scale.
 */
import { resultPicture } from './result'

export const ProcessPicture = resultPicture({
  name: 'process',
  sign: 'M4 12a8 8 0 1 0 16 0 8 8 0 1 0-16 0M12 7.7V12l3 1.8',
  light: '#f5a524',
  deep: '#c46a00',
  halo: 'var(--wait-soft)',
  frame: [360, 369],
})
