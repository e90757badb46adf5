import type { CardRecord } from '@/products/productRecords'

export interface ListedCard extends CardRecord {
  readonly additionalCards?: readonly CardRecord[]
}

/** Sorts the cards into the groups of the list, with each additional card under its main card. */
export function sortByGroups(cards: readonly CardRecord[]) {
  const shown = cards.filter(({ isHidden }) => !isHidden)
  const own = shown.filter(({ isForeignBank }) => !isForeignBank)
  const pool = new Map(own.filter(({ isMain }) => !isMain).map(card => [card.id, card]))
  const take = (id: string) => {
    const card = pool.get(id)
    pool.delete(id)
    return card ?? []
  }
  const main = own
    .filter(({ isMain }) => isMain)
    .map((card): ListedCard => ({ ...card, additionalCards: card.additional?.flatMap(take) }))
  // Collected in a record, which sorts whole-number ids first and in ascending order.
  const all: readonly ListedCard[] = [...main, ...Object.values(Object.fromEntries(pool))]
  const isCredit = ({ isMain, isDebet, isVirtual }: CardRecord) => isMain && !isDebet && !isVirtual

  return {
    mainCards: all.filter(card => !card.isVirtual && !isCredit(card)),
    creditCards: all.filter(isCredit),
    virtualCards: all.filter(({ isVirtual }) => isVirtual),
    foreignCards: shown.filter(({ isForeignBank }) => isForeignBank),
    hiddenCards: cards.filter(({ isHidden }) => isHidden),
  }
}
