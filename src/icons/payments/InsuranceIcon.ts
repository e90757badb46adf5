/*
 * An open umbrella with a hooked handle.
 */
import { lineIcon } from '../drawing'

export const InsuranceIcon = lineIcon(
  'M12 13v7a2 2 0 0 0 4 0M12 2v2M20.992 13a1 1 0 0 0 .97-1.274 10.284 10.284 0 0 0-19.923 0A1 1 0 0 0 3 13z',
)
