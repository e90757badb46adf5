import { captchaReducer } from '@/auth/captcha/captchaSlice'
import { apayReducer, spayReducer } from '@/cards/wallets/walletStatus'
import { confirmationReducer } from '@/confirmation/confirmationSlice'
import { dataReducer } from '@/core/data/dataSlice'
import { appReducer } from '@/core/session/appSlice'
import { combineSlices, unchanging } from '@/core/store/combineSlices'
import type { RootState } from '@/core/store/state'
import {
  contractDataReducer,
  creditRequestReducer,
  earlyRepaymentReducer,
} from '@/credits/requests/creditRequestSlices'
import { depositCloseReducer, depositRequestReducer } from '@/deposits/requests/depositRequestSlices'
import { offerReducer } from '@/documents/offer/offerSlice'
import { sliderReducer } from '@/forms/money/sliderSlice'
import { createFormReducer } from '@/forms/state/formSlice'
import { historyReducer } from '@/history/state/historyReducer'
import { productHistoryReducer } from '@/history/state/productHistory'
import { localeReducer } from '@/i18n/locale'
import { staticMapReducer } from '@/map/staticMap'
import { menuReducer } from '@/navigation/menuSlice'
import { customUrlReducer } from '@/platform/deepLinks/customUrlSlice'
import { popupReducer } from '@/platform/dialogs/popupSlice'
import { headerReducer } from '@/platform/header/headerSlice'
import { appLoaderReducer } from '@/platform/loader/appLoaderSlice'
import { leftInternalMenuReducer } from '@/platform/menus/leftInternalMenuSlice'
import { modalMenuReducer } from '@/platform/menus/modalMenuSlice'
import { mobileMenuReducer } from '@/platform/menus/sideMenuSlice'
import { modalReducer } from '@/platform/modal/modalSlice'
import { routingReducer } from '@/platform/routerAdapter'
import { senderIndicatorReducer } from '@/platform/transitionIndicators'
import { bannersInfoReducer, multiBannersInfoReducer } from '@/products/banners/closedGrounds'
import { mainBalanceReducer } from '@/products/home/mainBalance'
import { personalOfferReducer } from '@/products/home/offers/personalOffers'
import {
  accountsReducer,
  autoPaymentsReducer,
  brokerageReducer,
  cardListReducers,
  depositRecordReducers,
  insuranceReducer,
  productVisibilityReducer,
} from '@/products/productSlices'
import { cardAndDepositRefresh, creditRefresh } from '@/products/refresh/controls'
import { marksReducer } from '@/services/calendar/marks'
import { paymentCalendarReducer } from '@/services/calendar/paymentCalendar'
import { folderToggleInfoReducer } from '@/ui/blocks/folderToggleInfo'
import { appComponentsReducer } from '@/ui/catalogue/appComponentsSlice'
import { virtualKeyboardReducer } from '@/ui/keyboard/virtualKeyboardSlice'
import { pickerReducer } from '@/ui/picker/pickerSlice'
import { stepsReducer } from '@/ui/steps/stepsSlice'
import { formPluginRegistry } from './formPluginRegistry'
import { pendingSlices } from './pendingSlices'

const pending = unchanging(pendingSlices)

/** Every branch of the state tree, in its fixed order. */
export const rootReducer = combineSlices<RootState>({
  data: dataReducer,
  picker: pickerReducer,
  routing: routingReducer,
  menu: menuReducer,
  header: headerReducer,
  steps: stepsReducer,
  map: staticMapReducer,
  appComponents: appComponentsReducer,
  spay: spayReducer,
  gpay: pending.gpay,
  apay: apayReducer,
  appLoader: appLoaderReducer,
  notifications: pending.notifications,
  pushNotifications: pending.pushNotifications,
  customURL: customUrlReducer,
  accounts: accountsReducer,
  brokerageAccounts: brokerageReducer,
  brokerageStock: brokerageReducer,
  insurance: insuranceReducer,
  bannersInfo: bannersInfoReducer,
  multiBannersInfo: multiBannersInfoReducer,
  userCustomization: pending.userCustomization,
  captcha: captchaReducer,
  cards: combineSlices({
    ...unchanging(pendingSlices.cards),
    ...cardAndDepositRefresh.reducers,
    ...cardListReducers,
  }),
  confirmation: confirmationReducer,
  credits: combineSlices({
    ...unchanging(pendingSlices.credits),
    ...creditRefresh.reducers,
    earlyRepayment: earlyRepaymentReducer,
    creditRequest: creditRequestReducer,
    contractData: contractDataReducer,
  }),
  deposits: combineSlices({
    ...unchanging(pendingSlices.deposits),
    ...cardAndDepositRefresh.reducers,
    ...depositRecordReducers,
    depositClose: depositCloseReducer,
    depositRequest: depositRequestReducer,
  }),
  marks: marksReducer,
  payments: pending.payments,
  paymentSingleQr: pending.paymentSingleQr,
  currentService: pending.currentService,
  fatca: pending.fatca,
  mailDetails: pending.mailDetails,
  miniStatement: pending.miniStatement,
  mobileMenu: mobileMenuReducer,
  modal: modalReducer,
  modalMenu: modalMenuReducer,
  news: pending.news,
  productVisibility: productVisibilityReducer,
  history: historyReducer,
  productHistory: productHistoryReducer,
  analyticsHistory: pending.analyticsHistory,
  slider: sliderReducer,
  transactions: pending.transactions,
  taxes: pending.taxes,
  payment: pending.payment,
  form: createFormReducer(formPluginRegistry),
  fields: pending.fields,
  charges: pending.charges,
  GISGMPConfigurations: pending.GISGMPConfigurations,
  recoveryPassword: pending.recoveryPassword,
  registration: pending.registration,
  registrationQuestionnaire: pending.registrationQuestionnaire,
  attachments: pending.attachments,
  paymentCalendar: paymentCalendarReducer,
  fastPayment: pending.fastPayment,
  invoicing: pending.invoicing,
  foreignBanks: pending.foreignBanks,
  periodicPayment: pending.periodicPayment,
  p2pFrame: pending.p2pFrame,
  c2aFrame: pending.c2aFrame,
  virtualKeyboard: virtualKeyboardReducer,
  leftInternalMenu: leftInternalMenuReducer,
  points: pending.points,
  app: appReducer,
  userInfoChange: pending.userInfoChange,
  PFM: pending.PFM,
  livetex: pending.livetex,
  webim: pending.webim,
  personalOffer: personalOfferReducer,
  userActivities: pending.userActivities,
  userNotificationsLog: pending.userNotificationsLog,
  services: pending.services,
  omni: pending.omni,
  PIN: pending.PIN,
  servicePayment: pending.servicePayment,
  locale: localeReducer,
  popup: popupReducer,
  contacts: pending.contacts,
  mainBalance: mainBalanceReducer,
  inquiries: pending.inquiries,
  bankServiceDetails: pending.bankServiceDetails,
  offer: offerReducer,
  personalization: pending.personalization,
  biometric: pending.biometric,
  autoPayments: autoPaymentsReducer,
  remoteIdentification: pending.remoteIdentification,
  senderIndicatorFA: senderIndicatorReducer,
  Me2MePullRequestPage: pending.Me2MePullRequestPage,
  fpsBanks: pending.fpsBanks,
  singleAuth: pending.singleAuth,
  promoSliderInfo: pending.promoSliderInfo,
  folderToggleInfo: folderToggleInfoReducer,
})
