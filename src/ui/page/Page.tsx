import { createContext, type FormEvent, type ReactNode, use, useEffect } from 'react'
import { createPortal } from 'react-dom'
import { useIsNarrow } from '@/core/store/hooks'
import { mergeClasses } from '@/core/utils/classNames'
import { headerActions } from '@/platform/header/headerSlice'
import './Page.css'

/** The frame's element beside the page, which shows the page's `aside`. */
export const SecondColumn = createContext<HTMLElement | null>(null)

interface PageProps {
  /** Replaces the title from the route table. */
  readonly title?: string | undefined
  readonly children: ReactNode
  /** The page's main action, always visible on a phone. */
  readonly footer?: ReactNode
  /**
   * Shown below the form: after its action on wide pages, before it on narrow ones, where the action is always visible.
   */
  readonly below?: ReactNode
  /** Shown beside the content on wide pages, below it on narrow ones. */
  readonly aside?: ReactNode
  /** Makes the page a form. */
  readonly onSubmit?: (event: FormEvent) => void
  readonly className?: string
}

const AtWidth = ({ narrow, children }: { readonly narrow: boolean; readonly children: ReactNode }) =>
  useIsNarrow() === narrow && children

/** One column of cards or fields under the frame's header, with the action at its foot. */
export function Page({ title, children, footer, below, aside, onSubmit, className }: PageProps) {
  const secondColumn = use(SecondColumn)
  const Body = onSubmit ? 'form' : 'div'

  useEffect(() => {
    if (title === undefined) return
    headerActions.setParams({ title })
    return () => {
      headerActions.setParams({ title: null })
    }
  }, [title])

  return (
    <Body className={mergeClasses('ryx-page', className)} noValidate={onSubmit && true} onSubmit={onSubmit}>
      <div className="ryx-page__content">
        {children}
        {below && <AtWidth narrow>{below}</AtWidth>}
      </div>
      {footer && <div className="ryx-page__footer">{footer}</div>}
      {below && <AtWidth narrow={false}>{below}</AtWidth>}
      {aside && secondColumn && createPortal(<div className="ryx-page__content">{aside}</div>, secondColumn)}
    </Body>
  )
}
