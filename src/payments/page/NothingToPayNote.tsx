import type { TextKey } from '@/i18n/dictionary'
import { Text } from '@/i18n/localize'
import { isNative } from '@/platform/device/platform'
import { navigation } from '@/platform/navigation'
import { Button } from '@/ui/button/Button'
import { InfoText } from '@/ui/loader/InfoText'
import { startScan } from '../qr/startScan'
import type { Reason } from './nothingToPay'

interface Way {
  readonly text: TextKey
  readonly button: TextKey
  readonly lead: () => void
}

const ways: Readonly<Record<Reason, Way>> = {
  chargeLost: {
    text: 'payments/lost/charge',
    button: 'payments/lost/findCharge',
    lead: () => navigation.move('/charges/search'),
  },
  billLost: {
    text: 'payments/lost/charge',
    button: 'payments/lost/findCharge',
    lead: () => navigation.move('/charges/housing'),
  },
  codeLost: { text: 'payments/lost/code', button: 'components/quittanceScanner/btnLabel', lead: startScan },
  paid: {
    text: 'charges/modal/paid',
    button: 'history/payedCharges',
    lead: () => navigation.move('/invoices/payedCharges'),
  },
}

/** Takes the place of a form that would be empty, and leads to where its payment can be found again. */
export function NothingToPayNote({ reason }: { readonly reason: Reason }) {
  const { text, button, lead } = ways[reason]
  return (
    <div className="ryx-fetch-failure" role="alert">
      <InfoText>
        <Text k={text} />
      </InfoText>
      {(reason !== 'codeLost' || isNative()) && (
        <Button classModifiers={['second', 'supplemental']} onClick={lead}>
          <Text k={button} />
        </Button>
      )}
    </div>
  )
}
