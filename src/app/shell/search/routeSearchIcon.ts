/*
 * Chooses the drawing that stands beside a page in the search's results. The table below is
 * grouped by drawing, because several pages may share one, while a lookup starts from a page's
 * path. The table is therefore turned round once, when the module loads, into a map from path to
 * drawing. `findResults` passes each matching route's `path` to the exported function, which reads
 * that map and falls back to the default drawing for a path that the table doesn't name. The map
 * isn't changed after loading, so a path gives the same drawing at each call.
 */
import { BankingDetailsIcon } from '@/icons/actions/BankingDetailsIcon'
import { CloseProductIcon } from '@/icons/actions/CloseProductIcon'
import { DefaultActionIcon } from '@/icons/actions/DefaultActionIcon'
import { HideIcon } from '@/icons/actions/HideIcon'
import { InquiriesIcon } from '@/icons/actions/InquiriesIcon'
import { ManageIcon } from '@/icons/actions/ManageIcon'
import { ServiceHistoryIcon } from '@/icons/actions/ServiceHistoryIcon'
import { SbpIcon } from '@/icons/brands/SbpIcon'
import { ChatIcon } from '@/icons/contacts/ChatIcon'
import { ContactsIcon } from '@/icons/contacts/ContactsIcon'
import { EmailIcon } from '@/icons/contacts/EmailIcon'
import { MapIcon } from '@/icons/contacts/MapIcon'
import { MessageIcon } from '@/icons/contacts/MessageIcon'
import { RatesIcon } from '@/icons/contacts/RatesIcon'
import { CalendarIcon } from '@/icons/controls/CalendarIcon'
import { CheckIcon } from '@/icons/controls/CheckIcon'
import { MoreIcon } from '@/icons/controls/MoreIcon'
import { ReloadIcon } from '@/icons/controls/ReloadIcon'
import { DocumentIcon } from '@/icons/documents/DocumentIcon'
import { PeriodicIcon } from '@/icons/documents/PeriodicIcon'
import { TemplateIcon } from '@/icons/documents/TemplateIcon'
import type { Drawing } from '@/icons/drawing'
import { AnalyticsIcon } from '@/icons/payments/AnalyticsIcon'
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
import { AccountIcon } from '@/icons/products/AccountIcon'
import { CardIcon } from '@/icons/products/CardIcon'
import { CardsIcon } from '@/icons/products/CardsIcon'
import { CreditRepaymentIcon } from '@/icons/products/CreditRepaymentIcon'
import { DepositIcon } from '@/icons/products/DepositIcon'
import { LinkIcon } from '@/icons/products/LinkIcon'
import { PercentIcon } from '@/icons/products/PercentIcon'
import { ActivityIcon } from '@/icons/settings/ActivityIcon'
import { BellIcon } from '@/icons/settings/BellIcon'
import { CameraIcon } from '@/icons/settings/CameraIcon'
import { FaceIdIcon } from '@/icons/settings/FaceIdIcon'
import { LockIcon } from '@/icons/settings/LockIcon'
import { PersonIcon } from '@/icons/settings/PersonIcon'
import { PinIcon } from '@/icons/settings/PinIcon'
import { SecurityIcon } from '@/icons/settings/SecurityIcon'
import { SettingsIcon } from '@/icons/settings/SettingsIcon'
import { SignOutIcon } from '@/icons/settings/SignOutIcon'

/**
 * Each row is a drawing followed by the paths that use it. Paths are compared as whole strings
 * with a route's `path`, not with its `link`, so they have no leading slash, and a parent says
 * nothing about its children: "user" gives the person, "user/pin/manage" the PIN, and an unlisted
 * "user/other" the default drawing. A parameter stays as the route declares it:
 * "templates/:operationsType" matches that very text, not an address with the parameter filled in.
 * A path belongs in one row only. A renamed route needs the same change here, or its result falls
 * back to the default drawing without an error.
 */
const pathsByIcon: readonly (readonly [icon: Drawing, ...paths: string[]])[] = [
  [PinIcon, 'mobilePinLink', 'user/pin/manage', 'user/pin/change', 'user/keyvane/changePin', 'cards/changePin'],
  [CameraIcon, 'user/screenshotControl', 'user/changePhoto'],
  [ActivityIcon, 'analytics', 'user/activity'],
  [FaceIdIcon, 'user/biometric/manage'],
  [LockIcon, 'user/changePass', 'cards/block', 'cards/unblock'],
  [BellIcon, 'user/systeminfo', 'news', 'user/subscribeType', 'user/pushNotifications/manage'],
  [
    SbpIcon,
    'mobileSbpLink',
    'user/fpsRequest',
    'user/fpsPayLinks',
    'user/fpsSubscriptions',
    'linkFpsAccountTarvik',
    'users/fpsAccount',
    'users/fpsAccountUnlink',
    'paymentFPS',
    'PaymentMe2MePullCredit',
  ],
  [ServiceHistoryIcon, 'serviceHistory'],
  [MapIcon, 'points'],
  [PersonIcon, 'user', 'user/changeLogin'],
  [RatesIcon, 'exchangeRates'],
  [ContactsIcon, 'contacts', 'userContacts'],
  [MessageIcon, 'user/notifications', 'cards/changeSmsInformation'],
  [ChatIcon, 'chat'],
  [EmailIcon, 'mails/input', 'mails/output', 'mails/favorite', 'mails/archive'],
  [HideIcon, 'hiddenProducts'],
  [InternetIcon, 'mobileServiceEnthernetLink'],
  [InsuranceIcon, 'mobileServiceInsuranceLink', 'insuranceСontracts', 'insurance'],
  [MobilePaymentIcon, 'mobilePhonePaymentLink'],
  [FinesIcon, 'mobileServiceFinesLink', 'charges/search', 'taxes'],
  [MoreIcon, 'mobileServiceOtherLink'],
  [UtilitiesIcon, 'mobileServiceUtilitiesLink', 'charges/housing'],
  [QrIcon, 'paymentSingleQr'],
  [OwnTransferIcon, 'paymentMyself'],
  [CardTransferIcon, 'paymentP2P', 'paymentForeign', 'paymentForeignMobile', 'paymentP2POther', 'paymentVisaDirect'],
  [PhoneTransferIcon, 'paymentPhone', 'mobilePhoneLink'],
  [
    ChargeSearchIcon,
    'charges/fines/ip/searchMobile',
    'charges/taxes/ip/searchMobile',
    'charges/fines/ip',
    'charges/taxes/ip',
    'charges/fsg',
  ],
  [ChargeSubscriptionIcon, 'charges/linkMobile', 'charges/link'],
  [CalendarIcon, 'paymentCalendar/payments', 'paymentCalendar', 'operations/paymentCalendar'],
  [PeriodicIcon, 'autoPayments'],
  [TemplateIcon, 'templates/:operationsType', 'templates/paymentsMobile'],
  [
    BankingDetailsIcon,
    'mobileRequisitesLink',
    'paymentBudget',
    'paymentPrivate',
    'paymentIndividual',
    'paymentLegal',
    'paymentCurrency',
    'services',
    'operations',
  ],
  [DocumentIcon, 'transactions', 'invoices', 'invoices/payedCharges', 'operations/payedCharges'],
  [InquiriesIcon, 'inquiries'],
  [SettingsIcon, 'user/bankServices', 'bankServicesListMobile', 'cards/setRestrictions'],
  [SecurityIcon, 'user/accessControl'],
  [SignOutIcon, 'mobileLogout'],
  [CardIcon, 'requestCreditCard', 'requestCard', 'requestVirtualCard', 'cardsActionsListMobile'],
  [CardsIcon, 'cards', 'cards/requestAdditionalCard', 'cards/requestAdditionalVirtualCard'],
  [LinkIcon, 'attachCard', 'attachWay4Card'],
  [ManageIcon, 'cards/changeLimits', 'limits'],
  [CheckIcon, 'cards/activate'],
  [ReloadIcon, 'cards/reissuing'],
  [CloseProductIcon, 'cards/reject', 'closeAccount', 'closeAccountOnlyEmpty', 'closeDeposit'],
  [PercentIcon, 'cards/overdraftStatement', 'creditCalc', 'depositCalc'],
  [AccountIcon, 'accounts'],
  [CreditRepaymentIcon, 'credits', 'openNewCreditRequest'],
  [DepositIcon, 'accountRequest', 'depositRequest', 'deposits'],
  [AnalyticsIcon, 'brokerageAccounts', 'brokerageStock', 'brokerageReplenish', 'broker/operations', 'pfm/overview'],
]

/**
 * Turns each row into pairs of path and drawing: the row of `CameraIcon` with its two paths
 * becomes ['user/screenshotControl', CameraIcon] and ['user/changePhoto', CameraIcon]. `flatMap`
 * removes just the level of the rows, so the pairs themselves stay whole, as the constructor of
 * `Map` needs them. `as const` keeps each pair a tuple. Without it TypeScript would infer an array
 * of mixed strings and drawings, which the constructor doesn't accept. Were a path listed in two
 * rows, the later row would win silently, since `Map` overwrites an existing key. The order of the
 * rows has no other effect.
 */
const icons = new Map(pathsByIcon.flatMap(([icon, ...paths]) => paths.map(path => [path, icon] as const)))

/** The picture of a page in the search's results. */
export const routeSearchIcon = (path: string): Drawing => icons.get(path) ?? DefaultActionIcon
