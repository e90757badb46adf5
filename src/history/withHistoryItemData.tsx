import { type ComponentType, useEffect, useState } from 'react'
import { shallowEqual } from 'react-redux'
import { useSelector } from '@/core/store/hooks'
import { dataProviders } from '@/documents/dataProviders'
import type { ProviderData } from '@/documents/renderers/documentRenderer'
import { getDataProviderConfig } from '@/documents/renderers/registry'

interface HistoryItemDataProps {
  /** The data that the rows need beside the document. */
  readonly historyItemData?: ProviderData
}

/** Shows a view of a document once the data for its rows has been fetched. */
export function withHistoryItemData<Props extends object>(View: ComponentType<Props & HistoryItemDataProps>) {
  return function WithHistoryItemData(props: Props) {
    const config = getDataProviderConfig(props)
    const [isReady, setReady] = useState(!config?.providers)
    useEffect(() => {
      if (!config?.providers) return
      let isOpen = true
      const show = () => isOpen && setReady(true)
      void dataProviders.fetch(config).then(show, show)
      return () => {
        isOpen = false
      }
    }, [config])
    const historyItemData = useSelector(state => config && dataProviders.mapStateToData(state, config), shallowEqual)
    return isReady && <View {...props} {...(historyItemData && { historyItemData })} />
  }
}
