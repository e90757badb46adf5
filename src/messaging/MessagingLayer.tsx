import { LivetexInit } from './chat/widgets/livetexWidget'
import { WebimInit } from './chat/widgets/webimWidget'
import { PushNotificationsBanner } from './push/PushNotificationsBanner'

/** The chat widgets and the push banners, which every page has, also before the sign-in. */
export const MessagingLayer = () => (
  <>
    <WebimInit />
    <LivetexInit />
    <PushNotificationsBanner />
  </>
)
