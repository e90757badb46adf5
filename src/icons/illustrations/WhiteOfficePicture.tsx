import { drawing } from '../drawing'
import { bank } from './bank'

/** For pages with a blue background. */
export const WhiteOfficePicture = drawing(92, 92, bank({ roof: '#fff', columns: 'var(--on-blue-soft)', base: '#fff' }))
