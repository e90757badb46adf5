/*
 * Tells the customer why there is nothing to pay and offers one way on. The reason picks an entry
 * from a table with the text, the button and the page; the button is drawn only if that way is
 * open.
 */
import type { PageAddress } from '@/core/address'
import type { TextKey } from '@/i18n/dictionary'
import { Text } from '@/i18n/localize'
import { useIsClosed } from '@/navigation/closedPages'
import { isNative } from '@/platform/device/platform'
import { navigation } from '@/platform/navigation'
import { Button } from '@/ui/button/Button'
import { InfoText } from '@/ui/loader/InfoText'
import { startScan } from '../qr/startScan'
import type { Reason } from './nothingToPay'

interface Way {
  readonly text: TextKey
  readonly button: TextKey
  /** Without a page the button opens the scanner. */
  readonly page?: PageAddress
}

/**
 * The `Record` over `Reason` makes the compiler demand an entry for each new reason.
 */
const ways: Readonly<Record<Reason, Way>> = {
  chargeLost: {
    text: 'payments/lost/charge',
    button: 'payments/lost/findCharge',
    page: '/charges/search',
  },
  taxLost: {
    text: 'payments/lost/charge',
    button: 'payments/lost/findCharge',
    page: '/taxes',
  },
  billLost: {
    text: 'payments/lost/charge',
    button: 'payments/lost/findCharge',
    page: '/charges/housing',
  },
  codeLost: { text: 'payments/lost/code', button: 'components/quittanceScanner/btnLabel' },
  paid: {
    text: 'charges/modal/paid',
    button: 'history/payedCharges',
    page: '/invoices/payedCharges',
  },
}

/** Takes the place of a form that would be empty, and leads to where its payment can be found again. */
export function NothingToPayNote({ reason }: { readonly reason: Reason }) {
  const { text, button, page } = ways[reason]
  // The hook stands first so that it runs on every render, even when `page` is undefined; behind
  // `&&` it could be skipped. `codeLost` has no page, so its button needs the native app, while
  // the others depend only on their page not being closed.
  const isOffered = !useIsClosed(page) && (page !== undefined || isNative())
  return (
    <div className="ryx-fetch-failure" role="alert">
      <InfoText>
        <Text k={text} />
      </InfoText>
      {isOffered && (
        <Button
          classModifiers={['second', 'supplemental']}
          onClick={() => (page ? navigation.move(page) : startScan())}
        >
          <Text k={button} />
        </Button>
      )}
    </div>
  )
}
