/*
 * Draws a card's details as a column of blocks with the wallet buttons below them. The view reads
 * the terms, the card settings and the wallets and hands them to `detailBlocks`, which decides
 * what blocks and rows there are. `Block` then draws one of them and adds either folding or a
 * print link.
 */
import { path } from '@/core/api/path'
import { dataIds } from '@/core/data/dataIds'
import { selectData } from '@/core/data/dataSlice'
import { useSelector } from '@/core/store/hooks'
import { localize } from '@/i18n/localize'
import { useKeptFolding } from '@/ui/blocks/folderToggleInfo'
import { HeaderBlock } from '@/ui/blocks/HeaderBlock'
import { useData } from '@/ui/data/useData'
import { InfoPad } from '@/ui/details/InfoPad'
import { PrintLink } from '@/ui/documents/PrintLink'
import type { CardProps } from '../cardProps'
import { useContactlessWallets, WalletButtons } from '../wallets/WalletButtons'
import { detailBlocks } from './detailBlocks'
import './CardDetailsView.css'

type BlockProps = ReturnType<typeof detailBlocks>[number] & { readonly cardId: string }

function Block({ header, rows, cardId }: BlockProps) {
  // The hook runs for the main block too, because React needs the same hooks on every render, but
  // its result is used for the other blocks alone: the main block gets the print link in its place
  // and so can't be folded.
  const folding = useKeptFolding(localize(header))
  const print = <PrintLink linkOperation={path`cards/${cardId}`} onlyIcon />
  return (
    <HeaderBlock header={localize(header)} {...(header === 'cards/mainInfo' ? { link: print } : { folding })}>
      <ul>
        {rows.map((row, index) => (
          // biome-ignore lint/suspicious/noArrayIndexKey: rows have nothing but their place
          <InfoPad key={index} item={row} />
        ))}
      </ul>
    </HeaderBlock>
  )
}

export function CardDetailsView({ product: card }: CardProps) {
  const terms = useData(dataIds.CARD_TERMS)
  const { cardInfo } = useSelector(selectData(dataIds.CONFIGS))
  const wallets = useContactlessWallets(card)
  return (
    <div className="ryx-card-details">
      {detailBlocks(card, terms, cardInfo, wallets).map(block => (
        <Block key={block.header} {...block} cardId={card.id} />
      ))}
      <WalletButtons product={card} />
    </div>
  )
}
