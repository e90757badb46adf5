/*
 * An arrow that rises out of an open tray.
 */
import { lineIcon } from '../drawing'

export const ShareIcon = lineIcon('M12 2v13M16 6l-4-4-4 4M4 12v8a2 2 0 0 0 2 2h12a2 2 0 0 0 2-2v-8')
