/*
 * Draws a plus inside the shield path shared with SecurityIcon.
 */
import { lineIcon } from '../drawing'
import { shield } from './SecurityIcon'

export const AddTrustedIcon = lineIcon(`${shield}M9 12h6M12 9v6`)
