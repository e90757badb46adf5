import { dataIds } from '@/core/data/dataIds'
import { selectData } from '@/core/data/dataSlice'
import { useSelector } from '@/core/store/hooks'
import { Text } from '@/i18n/localize'
import { isNative } from '@/platform/device/platform'
import { Button } from '@/ui/button/Button'
import { startScan } from './startScan'

type Receipt = 'individual' | 'legal' | 'budget'

declare module '@/core/data/configs' {
  interface CommonTransferConfig extends Readonly<Partial<Record<`${Receipt}UseQRCode`, boolean>>> {}
}

/** Opens the camera. The scanned code leads to its payment page. Hidden in a browser, which has no scanner. */
export const QrScanButton = () =>
  isNative() && (
    <Button classModifiers="second" onClick={startScan}>
      <Text k="components/quittanceScanner/btnLabel" />
    </Button>
  )

/** The scan button on the pages of transfers by bank details, if the bank has switched it on. */
export function ReceiptScanButton({ kind }: { readonly kind: Receipt }) {
  const isOn = useSelector(selectData(dataIds.CONFIGS)).commonTransfer?.[`${kind}UseQRCode`]
  const isAllowed = useSelector(selectData(dataIds.USER_SERVICES))[`${kind}TransferScanQRDesc`]
  return isOn && isAllowed && <QrScanButton />
}
