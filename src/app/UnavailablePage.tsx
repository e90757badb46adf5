import { useEffect } from 'react'
import { serverUnavailableText } from '@/core/api/serverUnavailable'
import { onReconnect } from '@/core/utils/onReconnect'
import { Text } from '@/i18n/localize'
import { Brand } from '@/ui/brand/Brand'
import { Button } from '@/ui/button/Button'
import './UnavailablePage.css'

interface UnavailablePageProps {
  readonly onRetry: () => void
}

/** The bank's server gave no configuration, without which nothing else can be shown. */
export function UnavailablePage({ onRetry }: UnavailablePageProps) {
  useEffect(() => onReconnect(onRetry), [onRetry])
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
