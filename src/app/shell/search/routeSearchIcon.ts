import { BankingDetailsIcon } from '@/icons/actions/BankingDetailsIcon'
import { DefaultActionIcon } from '@/icons/actions/DefaultActionIcon'
import { HideIcon } from '@/icons/actions/HideIcon'
import { ServiceHistoryIcon } from '@/icons/actions/ServiceHistoryIcon'
import { SbpIcon } from '@/icons/brands/SbpIcon'
import { ContactsIcon } from '@/icons/contacts/ContactsIcon'
import { MapIcon } from '@/icons/contacts/MapIcon'
import { MessageIcon } from '@/icons/contacts/MessageIcon'
import { RatesIcon } from '@/icons/contacts/RatesIcon'
import { CalendarIcon } from '@/icons/controls/CalendarIcon'
import { MoreIcon } from '@/icons/controls/MoreIcon'
import type { Drawing } from '@/icons/drawing'
import { CardTransferIcon } from '@/icons/payments/CardTransferIcon'
import { ChargeSearchIcon } from '@/icons/payments/ChargeSearchIcon'
import { ChargeSubscriptionIcon } from '@/icons/payments/ChargeSubscriptionIcon'
import { FinesIcon } from '@/icons/payments/FinesIcon'
import { InsuranceIcon } from '@/icons/payments/InsuranceIcon'
import { InternetIcon } from '@/icons/payments/InternetIcon'
import { MobilePaymentIcon } from '@/icons/payments/MobilePaymentIcon'
import { OwnTransferIcon } from '@/icons/payments/OwnTransferIcon'
import { PhoneTransferIcon } from '@/icons/payments/PhoneTransferIcon'
import { QrIcon } from '@/icons/payments/QrIcon'
import { UtilitiesIcon } from '@/icons/payments/UtilitiesIcon'
import { CardIcon } from '@/icons/products/CardIcon'
import { DepositIcon } from '@/icons/products/DepositIcon'
import { ActivityIcon } from '@/icons/settings/ActivityIcon'
import { BellIcon } from '@/icons/settings/BellIcon'
import { CameraIcon } from '@/icons/settings/CameraIcon'
import { FaceIdIcon } from '@/icons/settings/FaceIdIcon'
import { LockIcon } from '@/icons/settings/LockIcon'
import { PersonIcon } from '@/icons/settings/PersonIcon'
import { PinIcon } from '@/icons/settings/PinIcon'
import { SecurityIcon } from '@/icons/settings/SecurityIcon'
import { SettingsIcon } from '@/icons/settings/SettingsIcon'

const pathsByIcon: readonly (readonly [icon: Drawing, ...paths: string[]])[] = [
  [PinIcon, 'mobilePinLink'],
  [CameraIcon, 'user/screenshotControl', 'user/changePhoto'],
  [ActivityIcon, 'analytics', 'user/activity'],
  [FaceIdIcon, 'user/biometric/manage'],
  [LockIcon, 'user/changePass'],
  [BellIcon, 'user/systeminfo', 'news', 'user/subscribeType'],
  [
    SbpIcon,
    'mobileSbpLink',
    'user/fpsRequest',
    'user/fpsPayLinks',
    'linkFpsAccountTarvik',
    'users/fpsAccount',
    'paymentFPS',
    'PaymentMe2MePullCredit',
  ],
  [ServiceHistoryIcon, 'serviceHistory'],
  [MapIcon, 'points'],
  [PersonIcon, 'user'],
  [RatesIcon, 'exchangeRates'],
  [ContactsIcon, 'contacts'],
  [MessageIcon, 'user/notifications'],
  [HideIcon, 'hiddenProducts'],
  [InternetIcon, 'mobileServiceEnthernetLink'],
  [InsuranceIcon, 'mobileServiceInsuranceLink'],
  [MobilePaymentIcon, 'mobilePhonePaymentLink'],
  [FinesIcon, 'mobileServiceFinesLink', 'charges/search'],
  [MoreIcon, 'mobileServiceOtherLink'],
  [UtilitiesIcon, 'mobileServiceUtilitiesLink'],
  [QrIcon, 'paymentSingleQr'],
  [OwnTransferIcon, 'paymentMyself'],
  [CardTransferIcon, 'paymentP2P', 'paymentForeignMobile', 'paymentP2POther'],
  [PhoneTransferIcon, 'paymentPhone', 'mobilePhoneLink'],
  [ChargeSearchIcon, 'charges/fines/ip/searchMobile', 'charges/taxes/ip/searchMobile'],
  [ChargeSubscriptionIcon, 'charges/linkMobile'],
  [CalendarIcon, 'paymentCalendar/payments'],
  [
    BankingDetailsIcon,
    'mobileRequisitesLink',
    'paymentBudget',
    'paymentPrivate',
    'paymentIndividual',
    'paymentLegal',
    'services',
    'operations',
  ],
  [SettingsIcon, 'user/bankServices', 'bankServicesListMobile'],
  [SecurityIcon, 'user/accessControl'],
  [CardIcon, 'requestCreditCard'],
  [DepositIcon, 'accountRequest', 'depositRequest'],
]

const icons = new Map(pathsByIcon.flatMap(([icon, ...paths]) => paths.map(path => [path, icon] as const)))

/** The picture of a page in the search's results. */
export const routeSearchIcon = (path: string): Drawing => icons.get(path) ?? DefaultActionIcon
