/*
 * Draws the title of an operations block as a link to the full page; without an address the same
 * element stays, but has neither a target nor the arrow.
 */
import type { TextKey } from '@/i18n/dictionary'
import { Text } from '@/i18n/localize'
import { ChevronRightIcon } from '@/icons/controls/ChevronRightIcon'
import { OutsideLink } from '@/ui/text/OutsideLink'
import './operationBlocks.css'

interface BlockTitleProps {
  readonly k: TextKey
  /** The page of which the block shows a part. */
  readonly to: string | undefined
}

export const BlockTitle = ({ k, to }: BlockTitleProps) => (
  <OutsideLink className="ryx-operation-block__title" href={to}>
    <Text k={k} />
    {to && <ChevronRightIcon width={20} />}
  </OutsideLink>
)
