/*
 * Draws two overlapping discs and their common part as a third shape on top. The discs cross at x
 * 12, 6 units above and below the middle, hence the path from y 1.5 to 13.5.
 */
import { drawing } from '../drawing'

export const MasterCardIcon = drawing(
  24,
  15,
  <>
    <circle cx="7.5" cy="7.5" r="7.5" fill="#eb001b" />
    <circle cx="16.5" cy="7.5" r="7.5" fill="#f79e1b" />
    <path d="M12 1.5a7.5 7.5 0 0 1 0 12a7.5 7.5 0 0 1 0-12" fill="#ff5f00" />
  </>,
)
