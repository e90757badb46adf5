import type { Address } from '@/core/address'
import { useSelector } from '@/core/store/hooks'
import type { TextKey } from '@/i18n/dictionary'
import { Text } from '@/i18n/localize'
import { ChevronRightIcon } from '@/icons/controls/ChevronRightIcon'
import { OutsideLink } from '../text/OutsideLink'
import './BlockTitle.css'

interface BlockTitleProps {
  readonly k: TextKey
  /** The page that shows all of what the block shows in part. */
  readonly to: Address | undefined
}

/** A title that links to a page if the customer may open that page. */
export function BlockTitle({ k, to }: BlockTitleProps) {
  const isOpen = useSelector(({ menu }) => menu.routes.some(({ link }) => link === to))
  return (
    <OutsideLink className="ryx-block-link" href={isOpen ? to : undefined}>
      <Text k={k} />
      {isOpen && <ChevronRightIcon width={20} />}
    </OutsideLink>
  )
}
