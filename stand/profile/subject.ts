import type { Subject } from '../subject'
import { customerRoutes } from './customerRoutes'

export const profile: Subject = {
  routes: [customerRoutes],
  user: ({ id, login, firstName, middleName, lastName }) => ({
    id,
    login,
    firstName,
    middleName,
    lastName,
    addInfo: { isClient: true, email: `${login}@mail.example` },
  }),
  configs: { inquiries: { canRequestInquiries: true } },
  userServices: [
    'personalDataService',
    'AvatarVisibilityDesc',
    'UL01Desc',
    'requestInquiryService',
    'bankService',
    'SubscriptionDesc',
    'NotificationSmsDesc',
    'NotificationEmailDesc',
  ],
}
