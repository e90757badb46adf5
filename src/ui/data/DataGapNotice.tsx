/*
 * Turns failed fetches into one text with a retry button above the children, and passes down
 * through context what has been said. A nested notice leaves out the entries that an outer one in
 * the same window covers, so its own text comes only from the rest. The button and a reconnect go
 * through the same retry, which fetches just those remaining entries.
 */
import { createContext, type ReactNode, use, useState } from 'react'
import { type DataId, dataIds } from '@/core/data/dataIds'
import { type DataEntry, fetchData } from '@/core/data/fetchData'
import { useSelector } from '@/core/store/hooks'
import { useReconnect } from '@/core/utils/useReconnect'
import type { TextKey } from '@/i18n/dictionary'
import { Text, useTranslator } from '@/i18n/localize'
import { Button } from '../button/Button'
import { TitleId } from '../modal/AnimatedModal'
import { NoticeBar } from '../status/NoticeBar'
import { typesThatAre } from './dataReadiness'

const listNames: Readonly<Partial<Record<DataId, TextKey>>> = {
  [dataIds.ACCOUNTS]: 'common/dataGap/accounts',
  [dataIds.CARDS]: 'common/dataGap/cards',
  [dataIds.DEPOSITS]: 'common/dataGap/deposits',
  [dataIds.CREDITS]: 'common/dataGap/credits',
}

interface Told {
  readonly types: readonly DataId[]
  readonly texts: readonly string[]
}

const nothing: Told = { types: [], texts: [] }

/** What the notices further up on the page or in the window say, and of which data. */
const ToldAbove = createContext<Told & { readonly windowId?: string | undefined }>(nothing)

const idOf = (entry: DataEntry) => (typeof entry === 'string' ? entry : entry.id)

interface DataGapNoticeProps {
  readonly types: readonly DataEntry[]
  readonly children: ReactNode
}

/** Says above a screen that works without it which data could not be fetched or refreshed. Each failure is said once. */
export function DataGapNotice({ types: all, children }: DataGapNoticeProps) {
  const translate = useTranslator()
  const windowId = use(TitleId)
  const above = use(ToldAbove)
  // A window covers the notices of the page under it.
  const told = above.windowId === windowId ? above : nothing
  // An outer notice answers for all its types, failed or not, since it passes on every id it was
  // given.
  const types = all.filter(entry => !told.types.includes(idOf(entry)))
  const gap = useSelector(state => {
    const missing = typesThatAre('missing', types, state)
    // An id without an entry in `listNames` drops out here. If cards and such a type are both
    // missing, the text names just the cards; the general text is used when no missing type has a
    // name.
    const lists = missing.flatMap(id => listNames[id] ?? []).map(name => translate(name))
    if (lists.length > 0) return translate('common/dataGap/lists', lists.join(', '))
    if (missing.length > 0) return translate('common/dataGap/some')
    return typesThatAre('old', types, state).length > 0 ? translate('common/dataGap/old') : undefined
  })
  // Keeps the text on screen while the data is fetched again.
  const [retried, setRetried] = useState<string>()
  async function retry() {
    // A set `retried` also makes the button busy, so it has to be cleared once the fetch is over.
    setRetried(gap)
    await fetchData(types)
    setRetried(undefined)
  }

  useReconnect(() => {
    if (gap) void retry()
  })

  // The text is compared with those above as well, because two notices with different types can
  // arrive at the same general sentence.
  const text = retried ?? gap
  const now = { types: [...told.types, ...all.map(idOf)], texts: text ? [...told.texts, text] : told.texts, windowId }
  return (
    <>
      {text && !told.texts.includes(text) && (
        <div className="ryx-required-data">
          <NoticeBar
            button={
              <Button
                classModifiers={['second', 'supplemental']}
                isBusy={retried !== undefined}
                onClick={() => void retry()}
              >
                <Text k="common/reload" />
              </Button>
            }
          >
            <p role="alert">{text}</p>
          </NoticeBar>
        </div>
      )}
      <ToldAbove value={now}>{children}</ToldAbove>
    </>
  )
}
