import type { Address } from '@/core/address'
import { useSelector } from '@/core/store/hooks'
import type { TextKey } from '@/i18n/dictionary'
import { Text } from '@/i18n/localize'
import { ChevronRightIcon } from '@/icons/controls/ChevronRightIcon'
import { OutsideLink } from '../text/OutsideLink'
import './BlockTitle.css'

interface BlockTitleProps {
  readonly k: TextKey
  /** The page of which the block shows a part. */
  readonly to: Address | undefined
}

/** A title that leads to a page, where that page is open to the customer. */
export function BlockTitle({ k, to }: BlockTitleProps) {
  const isOpen = useSelector(({ menu }) => menu.routes.some(({ link }) => link === to))
  return (
    <OutsideLink className="ryx-block-link" href={isOpen ? to : undefined}>
      <Text k={k} />
      {isOpen && <ChevronRightIcon width={20} />}
    </OutsideLink>
  )
}
