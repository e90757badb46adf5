import type { ReactNode } from 'react'
import { mergeModifiers } from '@/core/utils/classNames'
import { CheckIcon } from '@/icons/controls/CheckIcon'
import { RowContent } from '@/ui/list/ListRow'
import { HighlightedText } from '@/ui/search/HighlightedText'
import './SearchableListItem.css'

interface SearchableListItemProps {
  readonly title: string
  readonly description?: string
  /** Shown at the right end. */
  readonly info?: string
  readonly picture?: ReactNode
  /** A small mark after the title. */
  readonly icon?: ReactNode
  /** A line of its own below the others. */
  readonly note?: ReactNode
  readonly searchWords?: readonly string[]
  readonly isChosen: boolean
  /** Several may be chosen: each has a box. */
  readonly multiple?: boolean
  /** The search didn't find the row, or it doesn't suit the rest of the form. */
  readonly isFaded?: boolean
}

/** The content of a picker's row, with the words of the search highlighted. */
export function SearchableListItem(props: SearchableListItemProps) {
  const { title, description, info, picture, icon, note, isChosen, multiple = false, isFaded = false } = props
  const searchWords = isFaded ? [] : props.searchWords
  const number = (text: string) => <HighlightedText text={text} searchWords={searchWords} ignoreWhitespaces />
  return (
    <div className={mergeModifiers('ryx-row__inner', isFaded && 'faded')}>
      <RowContent
        picture={picture}
        title={
          <span className={info && 'ryx-two-lines'}>
            <HighlightedText text={title} searchWords={searchWords} /> {icon}
          </span>
        }
        text={
          (description || note) && (
            <>
              {description && number(description)}
              {note && <span className="ryx-row__text">{note}</span>}
            </>
          )
        }
        sum={info && number(info)}
      />
      {(isChosen || multiple) && (
        <span className={mergeModifiers('ryx-option-mark', multiple && 'box', isChosen && 'chosen')}>
          {isChosen && <CheckIcon width={multiple ? 16 : 20} />}
        </span>
      )}
    </div>
  )
}
