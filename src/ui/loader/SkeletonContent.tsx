/*
 * Lays out a fixed skeleton whose size follows from its shapes: the last row ends at 116 + 50 =
 * 166, the widest line at 62 + 176 = 238.
 */
import { SkeletonDrawing, type SkeletonShape } from './SkeletonDrawing'

const row = (top: number): readonly SkeletonShape[] => [
  { x: 0, y: top, width: 50, height: 50, radius: 25 },
  { x: 62, y: top + 5, width: 88, height: 15, radius: 3 },
  { x: 62, y: top + 29, width: 176, height: 15, radius: 3 },
]

const shapes: readonly SkeletonShape[] = [{ x: 0, y: 0, width: 113, height: 18, radius: 3 }, ...row(41), ...row(116)]

/** A title and two rows of a list. */
export const SkeletonContent = () => (
  <SkeletonDrawing className="skeleton-content" width={238} height={166} shapes={shapes} />
)
