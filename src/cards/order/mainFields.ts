import { compareTexts, getUniqueValuesFromArray } from '@/core/utils/lists'
import type { CardKindId } from './orderKinds'
import type { CardProgramRecord, Choice, OrderTerms } from './orderRecords'

export const mainFieldNames = [
  'cardProductId',
  'paymentSystemTypeId',
  'cardTypeId',
  'cardCurrencyId',
  'debetProductId',
  'creditProductId',
] as const

export type MainField = (typeof mainFieldNames)[number]
export type MainValues = { readonly [Field in MainField]?: string | null }

export interface MainItem extends Choice {
  readonly nameClient?: string
  readonly isoCode?: string
  readonly description?: string
}

/** The offers among which the customer chooses a card. */
export interface Catalogue {
  readonly cardKindId: CardKindId
  readonly cardTerms: readonly OrderTerms[]
  readonly cardVendors: readonly Choice[]
  readonly fieldsOrder: readonly MainField[]
  /** An additional card has the currency of its main card. */
  readonly parentCurrency?: string | undefined
}

/** Terms that are still possible, with their possible card types and programs. */
interface Candidate {
  readonly terms: OrderTerms
  readonly types: NonNullable<OrderTerms['cardTypes']>
  readonly programs: readonly CardProgramRecord[]
}

type Candidates = readonly Candidate[]

const usualOrder = ['paymentSystemTypeId', 'cardTypeId', 'cardCurrencyId']
const programField = (kind: CardKindId) => (kind === 'CREDIT' ? 'creditProductId' : 'debetProductId')

/**
 * The fields in the bank's order. The type, the currency and the program are always among them, since no card can be
 * ordered without.
 */
export function fieldsOrderOf(kind: CardKindId, configured: readonly string[] = usualOrder): readonly MainField[] {
  const named = configured.map(name => (name === 'cardCurrencyIsoCode' ? 'cardCurrencyId' : name))
  const foreign = programField(kind === 'CREDIT' ? 'DEBET' : 'CREDIT')
  return [...new Set([...named, 'cardTypeId', 'cardCurrencyId', programField(kind)])].flatMap(name =>
    mainFieldNames.filter(field => field === name && field !== foreign),
  )
}

const rank = ({ priority }: Choice) => priority || Number.MAX_SAFE_INTEGER
const unique = <Item extends Choice>(items: readonly Item[]) => getUniqueValuesFromArray(items, 'id')
const sorted = <Item extends Choice>(items: readonly Item[]) =>
  unique(items).toSorted((one, other) => rank(one) - rank(other) || compareTexts(one.name, other.name))

/** The type is chosen for the customer: the first one, but a debit type rather than one with an overdraft. */
function defaultType(types: readonly Choice[]): Choice | undefined {
  const says = (word: string) => (type: Choice | undefined) => type?.name?.toLowerCase().includes(word)
  return (says('овер')(types[0]) && types.find(says('дебет'))) || types[0]
}

const withTypes = (candidates: Candidates, suits: (type: Candidate['types'][number]) => boolean): Candidates =>
  candidates.map(one => ({ ...one, types: one.types.filter(suits) })).filter(({ types }) => types.length > 0)

interface Step {
  items(candidates: Candidates, catalogue: Catalogue): readonly MainItem[]
  narrow(candidates: Candidates, chosen: MainItem, catalogue: Catalogue): Candidates
}

const programStep: Step = {
  items: ([first]) => sorted(first?.programs ?? []),
  narrow: (candidates, { id }) =>
    candidates.slice(0, 1).map(one => ({ ...one, programs: one.programs.filter(program => program.id === id) })),
}

const currenciesOf = ({ terms = [] }: CardProgramRecord) => terms.map(({ currency }) => currency)

const steps: Readonly<Record<MainField, Step>> = {
  cardProductId: {
    items: candidates => sorted(candidates.flatMap(({ terms }) => terms.cardProduct ?? [])),
    narrow: (candidates, { id }) => candidates.filter(({ terms }) => terms.cardProduct?.id === id),
  },
  paymentSystemTypeId: {
    items: (candidates, { cardVendors }) =>
      cardVendors.filter(({ id }) => withTypes(candidates, type => type.paymentSystemId === id).length > 0),
    narrow: (candidates, { id }) => withTypes(candidates, type => type.paymentSystemId === id),
  },
  cardTypeId: {
    items: candidates => sorted(candidates.flatMap(({ types }) => types)),
    narrow: (candidates, { id }) => withTypes(candidates, type => type.id === id),
  },
  cardCurrencyId: {
    items: (candidates, { cardKindId }) =>
      unique(
        candidates.flatMap(({ terms, programs }) =>
          cardKindId === 'CREDIT' ? programs.flatMap(currenciesOf) : (terms.currencies ?? []),
        ),
      ),
    narrow(candidates, { isoCode }, { cardKindId }) {
      const isChosen = (currency: MainItem) => currency.isoCode === isoCode
      if (cardKindId !== 'CREDIT') return candidates.filter(({ terms }) => terms.currencies?.some(isChosen))
      return candidates
        .map(one => ({ ...one, programs: one.programs.filter(program => currenciesOf(program).some(isChosen)) }))
        .filter(({ programs }) => programs.length > 0)
    },
  },
  debetProductId: programStep,
  creditProductId: programStep,
}

function candidatesOf({ cardKindId, cardTerms }: Catalogue, hasCardProducts: boolean): Candidates {
  const all = cardTerms
    .filter(({ cardProduct }) => Boolean(cardProduct) === hasCardProducts)
    .toSorted((one, other) => rank(one) - rank(other))
    .map(terms => ({
      terms,
      types: terms.cardTypes ?? [],
      programs: (cardKindId === 'CREDIT' ? terms.creditProducts : terms.debetProducts) ?? [],
    }))
    .filter(({ programs }) => programs.length > 0 || cardKindId === 'VIRTUAL')
  return withTypes(all, type => type.virtual === (cardKindId === 'VIRTUAL'))
}

function chosenOf(field: MainField, items: readonly MainItem[], given: MainValues, { parentCurrency }: Catalogue) {
  if (field === 'cardTypeId') return defaultType(items)
  const parents = field === 'cardCurrencyId' && parentCurrency && items.find(item => item.isoCode === parentCurrency)
  return parents || (items.length === 1 ? items[0] : items.find(({ id }) => id === given[field]))
}

/** The ordered card. It is known when every main field has its value. */
export interface ChosenCard {
  readonly terms: OrderTerms
  readonly program: CardProgramRecord
  readonly currencyIsoCode: string
}

export interface MainFieldsItems {
  /** The fields to show, in their order: all that have a value, and the next one to choose. */
  readonly fields: readonly { readonly field: MainField; readonly items: readonly MainItem[] }[]
  readonly values: MainValues
  readonly emptyCardTerms: boolean
  /** Present as soon as only one card is possible. */
  readonly terms: OrderTerms | undefined
  readonly card: ChosenCard | undefined
}

/**
 * Goes through the fields in their order; each value narrows what the later fields offer. A field with one possible
 * value takes it. At a value that is missing or no longer offered it stops, and the later values are dropped.
 */
export function getMainFieldsItems(catalogue: Catalogue, given: MainValues): MainFieldsItems {
  const { fieldsOrder, cardTerms } = catalogue
  const hasCardProducts = fieldsOrder.includes('cardProductId') && cardTerms.some(({ cardProduct }) => cardProduct)
  const asked = fieldsOrder.filter(field => field !== 'cardProductId' || hasCardProducts)
  const fields: MainFieldsItems['fields'][number][] = []
  const chosen = new Map<MainField, MainItem>()
  let candidates = candidatesOf(catalogue, hasCardProducts)

  for (const field of asked) {
    const items = steps[field].items(candidates, catalogue)
    fields.push({ field, items })
    const item = chosenOf(field, items, given, catalogue)
    if (!item) break
    chosen.set(field, item)
    candidates = steps[field].narrow(candidates, item, catalogue)
  }

  const { terms, programs: [program] = [] } = candidates[0] ?? {}
  const currencyIsoCode = chosen.get('cardCurrencyId')?.isoCode
  const isComplete = chosen.size === asked.length
  return {
    fields,
    values: Object.fromEntries([...chosen].map(([field, { id }]) => [field, id])),
    emptyCardTerms: !terms,
    terms: isComplete || candidates.length === 1 ? terms : undefined,
    card: isComplete && terms && program && currencyIsoCode ? { terms, program, currencyIsoCode } : undefined,
  }
}
