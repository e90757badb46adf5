import type { ReactNode } from 'react'
import type { TextKey } from '@/i18n/dictionary'
import { Text } from '@/i18n/localize'
import { InfoPad } from '@/ui/details/InfoPad'
import type { InfoRow } from '@/ui/details/infoRows'
import { ModalTitle } from '@/ui/modal/AnimatedModal'
import { ModalButtons } from '@/ui/modal/DialogModal'
import './ChargeSheet.css'

/** Rows without a value are left out. */
export const DetailRows = ({ rows }: { readonly rows: readonly InfoRow[] }) => (
  <ul>
    {rows.map((row, place) => (
      // biome-ignore lint/suspicious/noArrayIndexKey: a row is known by its place
      <InfoPad key={place} item={row} />
    ))}
  </ul>
)

interface ChargeSheetProps {
  readonly title: TextKey
  readonly rows: readonly InfoRow[]
  /** Shown under the title. */
  readonly printLink?: ReactNode
  /** The buttons that pay the charge. */
  readonly children: ReactNode
}

/** The content of the window of a fine, a tax or a bill. */
export const ChargeSheet = ({ title, rows, printLink, children }: ChargeSheetProps) => (
  <div className="ryx-charge-sheet">
    <ModalTitle>
      <Text k={title} />
    </ModalTitle>
    {printLink}
    <DetailRows rows={rows} />
    <ModalButtons>{children}</ModalButtons>
  </div>
)
