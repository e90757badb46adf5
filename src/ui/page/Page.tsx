import { createContext, type FormEvent, type ReactNode, use, useEffect } from 'react'
import { createPortal } from 'react-dom'
import { useIsNarrow } from '@/core/store/hooks'
import { mergeClasses } from '@/core/utils/classNames'
import { headerActions } from '@/platform/header/headerSlice'
import './Page.css'

/** Where the frame has room beside the page. */
export const SecondColumn = createContext<HTMLElement | null>(null)

interface PageProps {
  /** Only where the title that the route table gives does not say enough. */
  readonly title?: string | undefined
  readonly children: ReactNode
  /** The page's main action, always in reach of the thumb. */
  readonly footer?: ReactNode
  /** Follows the form: on wide pages behind its action, on narrow ones in front of it, where the action stays in sight. */
  readonly below?: ReactNode
  /** Stands beside the content on wide pages, below it on narrow ones. */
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
