/*
 * Draws an exclamation mark, its dot a tiny stroke with round caps.
 */
import { resultPicture } from './result'

export const PartlyPicture = resultPicture({
  name: 'partly',
  sign: 'M12 5v8M12 17.5v.01',
  light: '#f5a524',
  deep: '#c46a00',
  halo: 'var(--wait-soft)',
})
