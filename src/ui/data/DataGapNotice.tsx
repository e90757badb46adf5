import { useState } from 'react'
import { type DataId, dataIds } from '@/core/data/dataIds'
import { type DataEntry, fetchData } from '@/core/data/fetchData'
import { useSelector } from '@/core/store/hooks'
import { useReconnect } from '@/core/utils/useReconnect'
import type { TextKey } from '@/i18n/dictionary'
import { Text, useTranslator } from '@/i18n/localize'
import { Button } from '../button/Button'
import { NoticeBar } from '../status/NoticeBar'
import { typesThatAre } from './dataReadiness'

const listNames: Readonly<Partial<Record<DataId, TextKey>>> = {
  [dataIds.ACCOUNTS]: 'common/dataGap/accounts',
  [dataIds.CARDS]: 'common/dataGap/cards',
  [dataIds.DEPOSITS]: 'common/dataGap/deposits',
  [dataIds.CREDITS]: 'common/dataGap/credits',
}

/** Says which data could not be fetched or refreshed, on a screen that works without it. */
export function DataGapNotice({ types }: { readonly types: readonly DataEntry[] }) {
  const translate = useTranslator()
  const gap = useSelector(state => {
    const missing = typesThatAre('missing', types, state)
    const lists = missing.flatMap(id => listNames[id] ?? []).map(name => translate(name))
    if (lists.length > 0) return translate('common/dataGap/lists', lists.join(', '))
    if (missing.length > 0) return translate('common/dataGap/some')
    return typesThatAre('old', types, state).length > 0 ? translate('common/dataGap/old') : undefined
  })
  // Keeps the text on screen while the data is fetched again.
  const [retried, setRetried] = useState<string>()
  async function retry() {
    setRetried(gap)
    await fetchData(types)
    setRetried(undefined)
  }

  useReconnect(() => {
    if (gap) void retry()
  })

  const text = retried ?? gap
  if (!text) return null
  return (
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
  )
}
