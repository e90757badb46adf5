/*
 * Shows the details of one charge with a print link and the buttons that pay it. Pages that hold a
 * charge get a window of their own around it, while a scanned charge is read from the
 * `paymentSingleQr` state and fills the shared window. Both ways end in the same inner component,
 * which closes its window first and then hands the charge to `payCharge`.
 */
import { path } from '@/core/api/path'
import { dataIds } from '@/core/data/dataIds'
import { selectData } from '@/core/data/dataSlice'
import { useSelector } from '@/core/store/hooks'
import { allowsFps, type ChargeRecord, unwrapped } from '@/documents/charges/chargeRecords'
import { payCharge } from '@/documents/charges/payCharge'
import { Text } from '@/i18n/localize'
import { PrintIcon } from '@/icons/documents/PrintIcon'
import { canOpenPage } from '@/navigation/routeSelectors'
import { nativeAndAppVersion } from '@/platform/device/appVersionInfo'
import { modalActions } from '@/platform/modal/modalSlice'
import { Tips } from '@/ui/blocks/Tips'
import { Button } from '@/ui/button/Button'
import { PrintLink } from '@/ui/documents/PrintLink'
import { ModalTitle } from '@/ui/modal/AnimatedModal'
import { ModalWithFixedHeader } from '@/ui/modal/ModalWithFixedHeader'
import { ChargeSheet } from './ChargeSheet'
import { chargeRows } from './chargeRows'

interface ChargeDetailsModalProps {
  readonly charge: ChargeRecord | undefined
  readonly fromQR?: boolean
  readonly modalMenuClose: () => void
}

function ChargeDetailsModal({ charge: given, fromQR = false, modalMenuClose }: ChargeDetailsModalProps) {
  // The hooks stand before the return for a missing charge, since React needs the same hooks in
  // the same order at every render.
  const version = useSelector(selectData(dataIds.CONFIGS)).chargeConfig?.chargeC2GVisibleVersion
  const { transferC2G } = useSelector(selectData(dataIds.USER_SERVICES))
  // Both pay buttons depend on this page, even the one that pays with `byFps`. Without it the
  // sheet has only its rows and the print link.
  const canPay = useSelector(canOpenPage('/paymentBudget'))
  if (!given) {
    return (
      <ModalTitle>
        <Text k="charges/modal/notAvailable" />
      </ModalTitle>
    )
  }
  // A wrapped charge keeps fields such as `fpsCheckCode` in its `params`, so the code below reads
  // the unwrapped one, not `given`.
  const charge = unwrapped(given)
  const pay = (byFps: boolean) => {
    modalMenuClose()
    payCharge(charge, { fromQR, byFps })
  }
  const printLink = !fromQR && (
    <PrintLink
      linkOperation={path`eggCharges/${charge.id ?? ''}`}
      icon={PrintIcon}
      text={<Text k="charges/modal/button/print" />}
    />
  )
  if (charge.isPaid) {
    return (
      <ChargeSheet title="charges/modal/header" rows={chargeRows(charge)} printLink={printLink}>
        <Tips text={<Text k="charges/modal/paid" />} />
      </ChargeSheet>
    )
  }
  // The first button needs every one of its conditions. If the configs name no version,
  // `nativeAndAppVersion` returns false and only the ordinary payment is offered.
  return (
    <ChargeSheet title="charges/modal/header" rows={chargeRows(charge)} printLink={printLink}>
      {canPay && transferC2G && allowsFps(charge.fpsCheckCode) && nativeAndAppVersion(version) && (
        <Button classModifiers="second" onClick={() => pay(true)}>
          <Text k="charges/modal/button/fpsPay" />
        </Button>
      )}
      {canPay && (
        <Button onClick={() => pay(false)}>
          <Text k="charges/modal/button/pay" />
        </Button>
      )}
    </ChargeSheet>
  )
}

interface ChargeWindowProps {
  /** The window is open while this is set. */
  readonly charge: ChargeRecord | undefined
  /**
   * Runs when the customer dismisses the window and also just before a payment starts, so it has
   * to clear `charge` in both cases.
   */
  readonly onClose: () => void
}

/** A window for pages that hold the charge themselves. */
export const ChargeWindow = ({ charge, onClose }: ChargeWindowProps) =>
  charge && (
    <ModalWithFixedHeader isOpen classModifiers="full-layout" onRequestClose={onClose}>
      <ChargeDetailsModal charge={charge} modalMenuClose={onClose} />
    </ModalWithFixedHeader>
  )

/** The content of the shared window for a scanned charge that may be paid in two ways. */
export function ScannedChargeDetails() {
  // If `external` is missing or empty this is undefined, and the window says that the charge is
  // not available.
  const charge = useSelector(({ paymentSingleQr }) => paymentSingleQr.external?.[0])
  return <ChargeDetailsModal charge={charge} modalMenuClose={() => modalActions.closeModal()} fromQR />
}
