/*
 * A speech bubble with a question mark; the .01 stroke is its dot.
 */
import { lineIcon } from '../drawing'

export const QuestionsIcon = lineIcon(
  'M2.992 16.342a2 2 0 0 1 .094 1.167l-1.065 3.29a1 1 0 0 0 1.236 1.168l3.413-.998a2 2 0 0 1 1.099.092 10 10 0 1 0-4.777-4.719M9 9.5a3 2.5 0 0 1 6 0c0 2-2 2-3 3.5M12 17h.01',
)
