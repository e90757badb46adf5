import { Text } from '@/i18n/localize'
import type { PickerEntry, PickerItem } from './entries'

export interface ChosenLook {
  readonly hideAmount?: boolean | undefined
  readonly noDescription?: boolean | undefined
  /** Of several items this many are named. */
  readonly showCount?: number | undefined
  /** Names each item on a line of its own. */
  readonly itemsInList?: boolean | undefined
}

interface ChosenItemsProps<Item> extends ChosenLook {
  readonly entries: readonly PickerEntry<Item>[]
}

function One<Item extends PickerItem>({
  entry: { title, titleSuffix, icon, description, info },
  hideAmount = false,
  noDescription = false,
}: ChosenLook & { readonly entry: PickerEntry<Item> }) {
  const texts = [titleSuffix === undefined && !noDescription && description, !hideAmount && info]
  return (
    <>
      <span className="ryx-pick__title">
        {title} {titleSuffix && <span className="ryx-pick__number">{titleSuffix}</span>} {icon}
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

/** What the closed field says of the choice. */
export function ChosenItems<Item extends PickerItem>({ entries, ...look }: ChosenItemsProps<Item>) {
  const { showCount = 1, itemsInList = false } = look
  const [first, ...others] = entries
  if (!first) return null
  if (others.length === 0) return <One {...look} entry={first} />

  const titles = entries.slice(0, showCount).map(({ title }) => title)
  const hidden = entries.length - titles.length
  return (
    <>
      {(itemsInList ? titles : [titles.join(', ')]).map(title => (
        <span key={title} className="ryx-pick__title">
          {title}
        </span>
      ))}
      {hidden > 0 && (
        <span className="ryx-pick__text">
          <Text k="components/select/hiddenText" />
          {hidden}
        </span>
      )}
    </>
  )
}
