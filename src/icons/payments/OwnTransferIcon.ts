/*
 * Two opposite arrows, each with only half a head.
 */
import { lineIcon } from '../drawing'

export const OwnTransferIcon = lineIcon('M3 8.5h18l-5-5M21 15.5H3l5 5')
