/*
 * Turns the chosen entries of a picker into the content of its closed field. No entries give
 * nothing, a single one is shown in detail with its suffix, icon and texts, and several are
 * shortened to some titles and a count of the rest. The look settings pass through `ChosenItems`,
 * and each matters only to one of the two forms.
 */
import { Text } from '@/i18n/localize'
import type { ItemsMap, PickerEntry, PickerItem } from './entries'

export interface ChosenLook {
  /**
   * Leaves out the entry's `info`; like `noDescription`, it has no effect once several items are
   * chosen.
   */
  readonly hideAmount?: boolean | undefined
  readonly noDescription?: boolean | undefined
  /** How many of several chosen items are named. */
  readonly showCount?: number | undefined
  /** Names each item on a line of its own, after its picture. */
  readonly itemsInList?: boolean | undefined
}

interface ChosenItemsProps<Item> extends ChosenLook {
  readonly entries: readonly PickerEntry<Item>[]
  /**
   * Used only with `itemsInList`; a single item is drawn here without its picture.
   */
  readonly itemsMap?: Pick<ItemsMap<Item>, 'picture'>
}

function SingleItem<Item extends PickerItem>({
  entry: { title, titleSuffix, icon, description, info },
  hideAmount = false,
  noDescription = false,
}: ChosenLook & { readonly entry: PickerEntry<Item> }) {
  // A title suffix takes the place of the description, whatever `noDescription` says. Values left
  // false or empty are skipped below.
  const texts = [titleSuffix === undefined && !noDescription && description, !hideAmount && info]
  return (
    <>
      <span className="ryx-pick__title ryx-pick__title--single">
        <span className={titleSuffix && 'ryx-two-lines'}>{title}</span>{' '}
        {titleSuffix && <span className="ryx-pick__number">{titleSuffix}</span>} {icon}
      </span>
      {texts.map(
        text =>
          text && (
            <span key={text} className="ryx-pick__text">
              {text}
            </span>
          ),
      )}
    </>
  )
}

/** The chosen items, as the closed field shows them. */
export function ChosenItems<Item extends PickerItem>({ entries, itemsMap, ...look }: ChosenItemsProps<Item>) {
  const { showCount = 1, itemsInList = false } = look
  const [first, ...others] = entries
  if (!first) return null
  // A lone item is shown in full even if `showCount` is 0 or `itemsInList` is set.
  if (others.length === 0) return <SingleItem {...look} entry={first} />

  const named = entries.slice(0, showCount)
  // With 5 entries and a `showCount` of 2, two are named and 3 is shown as the rest. A `showCount`
  // above the number of entries gives 0, and the line is left out.
  const hidden = entries.length - named.length
  return (
    <>
      {itemsInList ? (
        named.map(({ id, item, title }) => (
          <span key={id} className="ryx-pick__title ryx-pick__title--listed">
            {itemsMap?.picture?.(item)}
            {title}
          </span>
        ))
      ) : (
        <span className="ryx-pick__title">{named.map(({ title }) => title).join(', ')}</span>
      )}
      {hidden > 0 && (
        <span className="ryx-pick__text">
          <Text k="components/select/hiddenText" />
          {hidden}
        </span>
      )}
    </>
  )
}
