/*
 * Puts the push switch on a page of its own, for all types since no `serviceType` is passed; a
 * narrow screen gets neither the title nor the tip.
 */
import { useIsNarrow } from '@/core/store/hooks'
import { Text, useTranslator } from '@/i18n/localize'
import { Tips } from '@/ui/blocks/Tips'
import { Page } from '@/ui/page/Page'
import { NotificationSubscriptionsPage } from './NotificationSubscriptionsPage'

export function SubscribeTypePage() {
  const translate = useTranslator()
  const isNarrow = useIsNarrow()
  return (
    <Page title={isNarrow ? undefined : translate('user/notifications/subscribeHeader')}>
      <Tips visible={!isNarrow} text={<Text k="user/notifications/subscribePageDescription" />} />
      <NotificationSubscriptionsPage />
    </Page>
  )
}
