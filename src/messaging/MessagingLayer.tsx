import { LivetexInit } from './chat/widgets/livetexWidget'
import { WebimInit } from './chat/widgets/webimWidget'
import { PushNotificationsBanner } from './push/PushNotificationsBanner'

/** What goes with every page, whoever is signed in. */
export const MessagingLayer = () => (
  <>
    <WebimInit />
    <LivetexInit />
    <PushNotificationsBanner />
  </>
)
