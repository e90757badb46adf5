/*
 * Draws full-screen pages for a customer who can't use the bank's pages yet: a welcome, and a
 * notice that the server is unavailable. Both put their content into `StartPage`, which adds the
 * frame with the mark and the product name.
 */
import type { ReactNode } from 'react'
import { serverUnavailableText } from '@/core/api/serverUnavailable'
import { globals } from '@/core/globals'
import { Text } from '@/i18n/localize'
import { Button } from '@/ui/button/Button'
import './StartPage.css'

interface StartPageProps {
  readonly children: ReactNode
}

/**
 * The letter of the mark is hidden from screen readers, so that they read the product name without
 * it.
 */
function StartPage({ children }: StartPageProps) {
  return (
    <main className="ryx-start">
      <header className="ryx-start__head">
        <p className="ryx-start__logo">
          <span className="ryx-start__mark" aria-hidden="true">
            Т
          </span>
          {globals.productName}
        </p>
      </header>
      <section className="ryx-start__body">{children}</section>
    </main>
  )
}

/** What a customer without a session sees. */
export const WelcomePage = ({ children }: StartPageProps) => (
  <StartPage>
    <div>
      <h1 className="ryx-start__title">
        <Text k="app/start/title" />
      </h1>
      <p>
        <Text k="app/start/text" />
      </p>
    </div>
    {children}
  </StartPage>
)

interface UnavailablePageProps {
  /**
   * Runs on a click of the button; this page starts no retry of its own.
   */
  readonly onRetry: () => void
}

/** The bank's server gave no configuration, without which nothing else can be shown. */
export const UnavailablePage = ({ onRetry }: UnavailablePageProps) => (
  <StartPage>
    <div role="alert">
      <h1 className="ryx-start__title">
        <Text k="common/serverNotAvailableHeader" />
      </h1>
      <p>{serverUnavailableText()}</p>
    </div>
    <Button onClick={onRetry}>
      <Text k="app/reconnect" />
    </Button>
  </StartPage>
)
