import { useIsNarrow } from '@/core/store/hooks'
import { Text } from '@/i18n/localize'
import { Tips } from '@/ui/blocks/Tips'
import { Page } from '@/ui/page/Page'
import { NotificationSubscriptionsPage } from './NotificationSubscriptionsPage'

export function SubscribeTypePage() {
  const isNarrow = useIsNarrow()
  return (
    <Page>
      <Tips visible={!isNarrow} text={<Text k="user/notifications/subscribePageDescription" />} />
      <NotificationSubscriptionsPage />
      <Tips visible={isNarrow} text={<Text k="user/pushNotifications/webVersion" />} />
    </Page>
  )
}
