/*
 * Describes the profile section as a Subject: its routes, its settings and the user fields derived
 * from a customer.
 */
import { fullNameOf } from '../customer'
import { emailOf } from '../mail'
import type { Subject } from '../subject'
import { customerRoutes } from './customerRoutes'

export const profile: Subject = {
  routes: [customerRoutes],
  user(customer) {
    // Fields are picked by name, so whatever else the customer record holds stays out of the
    // result.
    const { id, login, firstName, middleName, lastName } = customer
    const fio = fullNameOf(customer)
    return { id, login, firstName, middleName, lastName, fio, addInfo: { isClient: true, email: emailOf(customer) } }
  },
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
