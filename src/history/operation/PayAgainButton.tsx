import { dataIds } from '@/core/data/dataIds'
import { selectData } from '@/core/data/dataSlice'
import { useSelector } from '@/core/store/hooks'
import { Text } from '@/i18n/localize'
import { SbpIcon } from '@/icons/brands/SbpIcon'
import { canOpenPage } from '@/navigation/routeSelectors'
import { nativeAndAppVersion } from '@/platform/device/appVersionInfo'
import { Button } from '@/ui/button/Button'

interface PayAgainButtonProps {
  readonly uin: string | undefined
  /** Closes the window. Called once the charge has been found again. */
  readonly onLeave: () => void
}

/** The button to pay a charge again that the Faster Payments System has declined. */
export function PayAgainButton({ uin, onLeave }: PayAgainButtonProps) {
  const version = useSelector(selectData(dataIds.CONFIGS)).chargeConfig?.chargeC2GVisibleVersion
  const canPay = useSelector(canOpenPage('/paymentBudget'))
  const pay = async () => (await import('@/documents/charges/payCharge')).payChargeAgain(uin, onLeave)
  return (
    <Button visible={Boolean(uin) && canPay && nativeAndAppVersion(version)} onClick={pay}>
      <SbpIcon />
      <Text k="service/form/button/pay" />
    </Button>
  )
}
