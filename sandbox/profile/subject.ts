/*
 * Joins the routes, files, settings and services of the profile into one subject for the bank. Its
 * `user` function gives the profile's share of the customer's record, which `customerRoutes`
 * merges with the shares of the other subjects.
 */
import { fullNameOf } from '../customer'
import type { Subject } from '../subject'
import { activityFiles, activityRoutes, addPastActivities } from './activityLog'
import { customerRoutes } from './customerRoutes'
import { limitRoutes } from './limits'
import { blockConfigs, personalDataFiles, personalDataRoutes } from './personalData'
import { asShown, recordOf } from './personalRecords'
import { photoRoutes } from './photo'
import { subscriptionRoutes } from './subscriptions'

export const profile: Subject = {
  routes: [customerRoutes, personalDataRoutes, photoRoutes, activityRoutes, subscriptionRoutes, limitRoutes],
  files: [personalDataFiles, activityFiles],
  user(customer, bank) {
    const { id, login, firstName, middleName, lastName } = customer
    // Taken through `asShown`, so the phones are hidden here just as in the personal data. Reading
    // them straight from the record would reveal the full numbers to a customer who should see
    // them in part.
    const { email, mobilePhone, SMSPhone: smsPhone } = asShown(customer, recordOf(bank, customer)).contacts ?? {}
    const addInfo = { isClient: !customer.isNewcomer, email, mobilePhone, smsPhone }
    return { id, login, firstName, middleName, lastName, fio: fullNameOf(customer), addInfo }
  },
  demo: { anna: addPastActivities },
  configs: {
    personalData: { blocks: blockConfigs, allowedPhotoTypes: ['JPG', 'JPEG', 'PNG'] },
    userAction: { showLastLoginInfo: true, tableCount: 10 },
    appInfo: { appDateRelease: '2026-12-01' },
  },
  userServices: [
    'personalDataService',
    'AvatarVisibilityDesc',
    'UL01Desc',
    'SubscriptionDesc',
    'NotificationSmsDesc',
    'NotificationEmailDesc',
  ],
}
