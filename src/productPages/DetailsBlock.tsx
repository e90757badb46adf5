import type { TextKey } from '@/i18n/dictionary'
import { Text } from '@/i18n/localize'
import { HeaderBlock } from '@/ui/blocks/HeaderBlock'
import { PrintLink } from '@/ui/documents/PrintLink'
import { type Fact, FactRows } from './FactRows'

interface DetailsBlockProps {
  readonly header: TextKey
  readonly rows: readonly Fact[]
  /** The server's path of the printed version. */
  readonly printPath?: string | undefined
  /** Without a frame, for a sheet that has its own. */
  readonly plain?: boolean | undefined
}

/** A page of a product's window with a table of details. */
export const DetailsBlock = ({ header, rows, printPath, plain }: DetailsBlockProps) => (
  <HeaderBlock
    plain={plain}
    header={<Text k={header} />}
    link={printPath !== undefined && <PrintLink linkOperation={printPath} onlyIcon />}
  >
    <FactRows rows={rows} />
  </HeaderBlock>
)
