/*
 * Draws the notice that the server is unavailable, with a button to try again. The same `onRetry`
 * goes to the button and to `useReconnect`, so it has to bear repeated calls.
 */
import { serverUnavailableText } from '@/core/api/serverUnavailable'
import { useReconnect } from '@/core/utils/useReconnect'
import { Text } from '@/i18n/startText'
import { Brand } from '@/ui/brand/Brand'
import { Button } from '@/ui/button/Button'
import './UnavailablePage.css'

interface UnavailablePageProps {
  readonly onRetry: () => void
}

/** Shown when the bank's server sends no configuration, which all other pages need. */
export function UnavailablePage({ onRetry }: UnavailablePageProps) {
  // The root passes its `start` here, which numbers its runs: an older run that answers late can't
  // overwrite the stage of a newer one.
  useReconnect(onRetry)
  return (
    <main className="ryx-unavailable">
      <header className="ryx-unavailable__head">
        <Brand isOnBlue />
      </header>
      <section className="ryx-unavailable__body">
        <div role="alert">
          <h1 className="ryx-unavailable__title">
            <Text k="common/serverNotAvailableHeader" />
          </h1>
          <p>{serverUnavailableText()}</p>
        </div>
        <Button onClick={onRetry}>
          <Text k="app/reconnect" />
        </Button>
      </section>
    </main>
  )
}
