import { biometricReducer } from '@/auth/biometric/biometricSlice'
import { captchaReducer } from '@/auth/captcha/captchaSlice'
import { apayReducer, spayReducer } from '@/cards/wallets/walletStatus'
import { appComponentsReducer } from '@/catalogue/appComponentsSlice'
import { confirmationReducer } from '@/confirmation/confirmationSlice'
import { dataReducer } from '@/core/data/dataSlice'
import { omniConfig } from '@/core/omni/omniConfig'
import { omniReducer } from '@/core/omni/omniReducer'
import { appReducer } from '@/core/session/appSlice'
import { combineSlices, unchanging } from '@/core/store/combineSlices'
import type { Reducer } from '@/core/store/createReducer'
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
import { me2mePullRequestPageReducer } from '@/fps/pullConsent'
import { qrPaymentReducer } from '@/fps/qr/qrPaymentSlice'
import { analyticsHistoryReducer } from '@/history/analytics/analyticsSlice'
import { historyReducer } from '@/history/state/historyReducer'
import { productHistoryReducer } from '@/history/state/productHistory'
import { mainBalanceReducer } from '@/home/balance/mainBalance'
import { personalOfferReducer } from '@/home/offers/personalOffers'
import { promoSliderInfoReducer } from '@/home/offers/promoSlides'
import { localeReducer } from '@/i18n/locale'
import { pointsReducer } from '@/map/pointsSlice'
import { staticMapReducer } from '@/map/staticMap'
import { livetexReducer } from '@/messaging/chat/livetexSlice'
import { customUrlReducer } from '@/navigation/deepLink/customUrlSlice'
import { menuReducer } from '@/navigation/menuSlice'
import { fastPaymentReducer } from '@/payments/embedded/fastPaymentSlice'
import { userCustomizationReducer } from '@/payments/frequent/userCustomization'
import { paymentTemplateStateReducer } from '@/payments/page/pageEntrySlice'
import { contactsReducer } from '@/payments/phone/phoneBook'
import { popupReducer } from '@/platform/dialogs/popupSlice'
import { headerReducer } from '@/platform/header/headerSlice'
import { appLoaderReducer } from '@/platform/loader/appLoaderSlice'
import { leftInternalMenuReducer } from '@/platform/menus/leftInternalMenuSlice'
import { modalMenuReducer } from '@/platform/menus/modalMenuSlice'
import { mobileMenuReducer } from '@/platform/menus/sideMenuSlice'
import { modalReducer } from '@/platform/modal/modalSlice'
import { routingReducer } from '@/platform/routerAdapter'
import { senderIndicatorReducer } from '@/platform/transitionIndicators'
import { fpsBanksReducer } from '@/products/banks/fpsBanks'
import { bannersInfoReducer, multiBannersInfoReducer } from '@/products/banners/closedGrounds'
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
import { personalizationReducer } from '@/profile/personalization'
import { bankServiceDetailsReducer, inquiriesPageReducer } from '@/services/bankServices/bankServiceSlices'
import { marksReducer } from '@/services/calendar/marks'
import { paymentCalendarReducer } from '@/services/calendar/paymentCalendar'
import { servicesReducer } from '@/services/serviceChoices'
import { c2aFrameReducer, p2pFrameReducer } from '@/transfers/cardToCard/frameSlices'
import { foreignBanksReducer } from '@/transfers/currency/foreignBanksSlice'
import { folderToggleInfoReducer } from '@/ui/blocks/folderToggleInfo'
import { virtualKeyboardReducer } from '@/ui/keyboard/virtualKeyboardSlice'
import { pickerReducer } from '@/ui/picker/pickerSlice'
import { stepsReducer } from '@/ui/steps/stepsSlice'
import { formPluginRegistry } from './formPluginRegistry'
import { paymentsReducer } from './pageRecordsSlice'
import { pendingSlices } from './pendingSlices'

const pending = unchanging(pendingSlices)
const { omni } = unchanging({ omni: omniConfig })

/** Every branch of the state tree, in its fixed order. */
const slices = combineSlices<RootState>({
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
  userCustomization: userCustomizationReducer,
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
  payments: paymentsReducer,
  paymentSingleQr: qrPaymentReducer,
  currentService: qrPaymentReducer,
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
  analyticsHistory: analyticsHistoryReducer,
  slider: sliderReducer,
  transactions: pending.transactions,
  taxes: pending.taxes,
  payment: paymentTemplateStateReducer,
  form: createFormReducer(formPluginRegistry),
  fields: pending.fields,
  charges: pending.charges,
  GISGMPConfigurations: pending.GISGMPConfigurations,
  recoveryPassword: pending.recoveryPassword,
  registration: pending.registration,
  registrationQuestionnaire: pending.registrationQuestionnaire,
  attachments: pending.attachments,
  paymentCalendar: paymentCalendarReducer,
  fastPayment: fastPaymentReducer,
  invoicing: pending.invoicing,
  foreignBanks: foreignBanksReducer,
  periodicPayment: pending.periodicPayment,
  p2pFrame: p2pFrameReducer,
  c2aFrame: c2aFrameReducer,
  virtualKeyboard: virtualKeyboardReducer,
  leftInternalMenu: leftInternalMenuReducer,
  points: pointsReducer,
  app: appReducer,
  userInfoChange: pending.userInfoChange,
  PFM: pending.PFM,
  livetex: livetexReducer,
  webim: pending.webim,
  personalOffer: personalOfferReducer,
  userActivities: pending.userActivities,
  userNotificationsLog: pending.userNotificationsLog,
  services: servicesReducer,
  omni,
  PIN: pending.PIN,
  servicePayment: pending.servicePayment,
  locale: localeReducer,
  popup: popupReducer,
  contacts: contactsReducer,
  mainBalance: mainBalanceReducer,
  inquiries: inquiriesPageReducer,
  bankServiceDetails: bankServiceDetailsReducer,
  offer: offerReducer,
  personalization: personalizationReducer,
  biometric: biometricReducer,
  autoPayments: autoPaymentsReducer,
  remoteIdentification: pending.remoteIdentification,
  senderIndicatorFA: senderIndicatorReducer,
  Me2MePullRequestPage: me2mePullRequestPageReducer,
  fpsBanks: fpsBanksReducer,
  singleAuth: pending.singleAuth,
  promoSliderInfo: promoSliderInfoReducer,
  folderToggleInfo: folderToggleInfoReducer,
})

export const rootReducer: Reducer<RootState> = (state, action) => omniReducer(slices(state, action), action)
