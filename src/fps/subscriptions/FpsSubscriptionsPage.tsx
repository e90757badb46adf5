/*
 * Lists the customer's FPS subscriptions in pages of ten. The rows come from the store, which is
 * refreshed when new documents arrive, and a click on a row opens the management window for its
 * id. Changes made in that window reach the page through the same list.
 */
import { useState } from 'react'
import { dataIds } from '@/core/data/dataIds'
import { selectData } from '@/core/data/dataSlice'
import { useNewDocuments } from '@/core/omni/newDocuments'
import { useSelector } from '@/core/store/hooks'
import { Text } from '@/i18n/localize'
import { SbpIcon } from '@/icons/brands/SbpIcon'
import { rowTile } from '@/icons/tiles/tile'
import { updateUserSubscriptions } from '@/navigation/updateUserSubscriptions'
import { HeaderBlock } from '@/ui/blocks/HeaderBlock'
import { RequireData } from '@/ui/data/RequireData'
import { ListRow } from '@/ui/list/ListRow'
import { PagedRows } from '@/ui/list/PagedRows'
import { InfoText } from '@/ui/loader/InfoText'
import { Page } from '@/ui/page/Page'
import { fpsSubscriptionActions } from './fpsSubscriptionActions'
import type { FpsSubscriptionRecord } from './subscriptionRecords'

const types = [dataIds.FPS_SUBSCRIPTIONS] as const
const picture = rowTile(SbpIcon)

/**
 * The service name is the title, and the customer's own name stands in when there is none. With
 * service "Music" and name "Home" the row shows "Music", then "Home" and the legal name. Without a
 * service name it shows "Home" and only the legal name below, so that "Home" isn't repeated. If
 * both names are equal, there is no second text at all.
 */
const draw = (subscriptions: readonly FpsSubscriptionRecord[]) => (
  <ul className="ryx-rows--lined">
    {subscriptions.map(({ id, subscriptionServiceName, subscriptionName, toLegalName }) => (
      <ListRow
        key={id}
        picture={picture}
        title={subscriptionServiceName || subscriptionName}
        text={
          subscriptionServiceName !== subscriptionName && (
            <>
              {subscriptionServiceName && subscriptionName}
              <span className="ryx-row__text">{toLegalName}</span>
            </>
          )
        }
        onClick={() => fpsSubscriptionActions.openSubscriptionManagementModal(id)}
      />
    ))}
  </ul>
)

export function FpsSubscriptionsPage() {
  const subscriptions = useSelector(selectData(dataIds.FPS_SUBSCRIPTIONS))
  // Kept by the page and handed to PagedRows, so a reload of the subscriptions doesn't by itself
  // return the customer to the first rows.
  const [offset, setOffset] = useState(0)
  // A subscription granted or ended elsewhere appears here without reopening the page.
  useNewDocuments(() => void updateUserSubscriptions())
  const empty = (
    <InfoText>
      <Text k="common/listEmpty" />
    </InfoText>
  )
  return (
    <RequireData types={types}>
      <Page>
        <HeaderBlock>
          <PagedRows
            rows={subscriptions}
            draw={draw}
            empty={empty}
            pageSize={10}
            limit={10}
            value={offset}
            onChange={setOffset}
          />
        </HeaderBlock>
      </Page>
    </RequireData>
  )
}
