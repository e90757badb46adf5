/*
 * Shows what a customer sees while data is on its way, missing or failed. The states given to
 * FetchStatusView are literals, not parts of the store, so each one stays on the screen and never
 * moves on to the next.
 */
import { HttpError } from '@/core/api/httpError'
import { fetchStatuses } from '@/core/store/fetchStatus'
import { InfoText } from '@/ui/loader/InfoText'
import { Loader } from '@/ui/loader/Loader'
import { RefreshButton } from '@/ui/refresh/RefreshButton'
import { DataSkeleton, type SkeletonKind } from '@/ui/status/DataSkeleton'
import { FetchStatusView } from '@/ui/status/FetchStatusView'
import { type CatalogueEntry, Example, Examples } from '../Example'

/**
 * A press on a button with this handler changes nothing, so a failed example stays failed.
 */
const nothing = () => undefined
/**
 * Each kind is also the key of its example, so it may stand here only once.
 */
const kinds: readonly SkeletonKind[] = ['listItem', 'operations', 'card', 'account']

/**
 * The two failures differ in their error: the second carries an HttpError of type timeout, and its
 * textResource gives own words for that case. In the example of old figures, lastModified stands
 * beside FETCHING and tells a repeated reading from a first one, for which there would be nothing
 * to keep.
 */
const Waiting = () => (
  <Examples>
    <Example name="Loader">
      <Loader />
    </Example>
    <Example name="Loader with a text">
      <Loader themeLoader="text" />
    </Example>
    <Example name="InfoText">
      <InfoText>По вашему запросу ничего не найдено</InfoText>
    </Example>
    {kinds.map(kind => (
      <Example key={kind} name={`DataSkeleton: ${kind}`}>
        <DataSkeleton kind={kind} />
      </Example>
    ))}
    <Example name="FetchStatusView: failed">
      <FetchStatusView state={{ status: fetchStatuses.FETCH_ERROR }} onReload={nothing}>
        Данные
      </FetchStatusView>
    </Example>
    <Example name="FetchStatusView: failed after a long wait, in own words">
      <FetchStatusView
        state={{ status: fetchStatuses.FETCH_ERROR, error: new HttpError('', { type: 'timeout' }) }}
        textResource={{ timeout: 'Банк отвечает дольше обычного' }}
        onReload={nothing}
      >
        Данные
      </FetchStatusView>
    </Example>
    <Example name="FetchStatusView: old figures stay while they are read again">
      <FetchStatusView state={{ status: fetchStatuses.FETCHING, lastModified: 1 }}>52 310,00 ₽</FetchStatusView>
    </Example>
    <Example name="RefreshButton: idle, busy, disabled">
      <p>
        <RefreshButton onClick={nothing} /> <RefreshButton onClick={nothing} isBusy />{' '}
        <RefreshButton onClick={nothing} disabled />
      </p>
    </Example>
  </Examples>
)

export const waitingEntry: CatalogueEntry = { title: 'Waiting, empty and failed', Component: Waiting }
