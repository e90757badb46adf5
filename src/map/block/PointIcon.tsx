/*
 * Draws an empty span whose classes depend on the type of the point.
 */
import { mergeClasses } from '@/core/utils/classNames'
import { getPointImage, type PointType } from '../points/bankPoints'

export const PointIcon = ({ type }: { readonly type: PointType | undefined }) => (
  <span className={mergeClasses('ryx-point-icon', getPointImage(type).className)} />
)
