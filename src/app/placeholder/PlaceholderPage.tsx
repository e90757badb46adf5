/*
 * Draws a page with a title, a fixed text and, below them, the children, such as the sign-out
 * button of `ServiceHubPage`. The title is left out if `isTitled` holds for the route.
 */
import type { ReactNode } from 'react'
import { Text } from '@/i18n/localize'
import type { PageProps } from '@/navigation/types'
import { Page } from '@/ui/page/Page'
import { isTitled } from '../shell/headers/headerOf'
import './placeholderPage.css'

interface PlaceholderProps extends PageProps {
  readonly children?: ReactNode
}

/** Stands in for a page that is not built yet. */
export function PlaceholderPage({ route, children }: PlaceholderProps) {
  // The route's own title wins over the one in its header, and the submenu's comes last.
  const title = route.title ?? route.headerConfig?.middleComponent?.props?.title ?? route.subMenuTitle
  return (
    <Page>
      <section className="ryx-placeholder">
        {title && !isTitled(route) && (
          <h2 className="ryx-placeholder__title">
            <Text k={title} />
          </h2>
        )}
        <p>
          <Text k="pages/placeholder" />
        </p>
        {children}
      </section>
    </Page>
  )
}
