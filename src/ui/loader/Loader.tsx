/*
 * Picks a placeholder by theme: a drawn skeleton, nothing, or an animated text. Only the header
 * theme depends on the path, and only the text form uses `text` and `classModifiers`.
 */
import { memo, type ReactNode } from 'react'
import { Text } from '@/i18n/startText'
import { useLocation } from '@/platform/routerAdapter'
import type { InfoTextProps } from './InfoText'
import { InfoText } from './InfoText'
import { SkeletonContent } from './SkeletonContent'
import { SkeletonDrawing, type SkeletonShape } from './SkeletonDrawing'

interface LoaderProps {
  /** A skeleton without a theme or for "content" and "header", nothing for "hide", a text for any other. */
  readonly themeLoader?: string
  readonly text?: ReactNode
  readonly classModifiers?: InfoTextProps['classModifiers']
}

/**
 * Compared with the whole pathname, so a subpage or a trailing slash doesn't match.
 */
const headerPages: ReadonlySet<string> = new Set([
  '/main',
  '/operations',
  '/paymentsListMobile',
  '/bankServicesListMobile',
])

/**
 * The right column ends at 197 + 187 = 384, the width of the drawing, so the two have to change
 * together.
 */
const headerShapes: readonly SkeletonShape[] = [
  { x: 1, y: 0.5, width: 132, height: 18, radius: 5 },
  { x: 0, y: 35.5, width: 189, height: 132, radius: 12 },
  { x: 197, y: 35.5, width: 187, height: 62, radius: 12 },
  { x: 197, y: 105.5, width: 187, height: 62, radius: 12 },
]

const HeaderSkeleton = () => (
  <SkeletonDrawing className="skeleton-header" width={384} height={167} shapes={headerShapes} />
)

/** Shown in place of content that is loading. */
export const Loader = memo(function Loader({ themeLoader, text, classModifiers }: LoaderProps) {
  const { pathname } = useLocation()
  switch (themeLoader) {
    case undefined:
    case '':
    case 'content':
      return <SkeletonContent />
    case 'header':
      return headerPages.has(pathname) ? <HeaderSkeleton /> : null
    case 'hide':
      return null
    default:
      // `flat` lets one modifier or a list be passed. The default text replaces null and
      // undefined, but an empty string stays.
      return (
        <InfoText classModifiers={['loader', 'with-animation', ...[classModifiers].flat()]}>
          {text ?? <Text k="common/fetchInProgress" />}
        </InfoText>
      )
  }
})
