/*
 * Puts the messaging subject together: notification routes, news paths open to the public, anna's
 * demo notifications and the user services.
 */
import type { Subject } from '../subject'
import { addDemoNotifications, notificationRoutes } from './notifications'

export const messaging: Subject = {
  routes: [notificationRoutes],
  publicPaths: ['ALL /v1/news/*'],
  demo: { anna: addDemoNotifications },
  userServices: ['notificationLogService', 'pushNotifications', 'msgFromBnkService', 'msgInBnkService', 'NS01Desc'],
}
