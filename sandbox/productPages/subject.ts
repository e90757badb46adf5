/*
 * Joins the parts of ordering into one subject: routes, extra fields for products, settings for
 * the client and names of user services. orders is called once for each kind of product and
 * returns a function that gives a product its flags and its allowed services. applyService and
 * askedFor check these same fields on the product.
 */
import { isUsable } from '../products/products'
import type { Subject } from '../subject'
import { bankServiceRoutes } from './bankServices'
import { deliveryRoutes } from './delivery'
import { demoServices, fpsServiceName } from './demoServices'
import { inquiryRoutes } from './inquiries'

/** The flags for what can be ordered for a product, if it is in use and belongs to this bank. */
const orders =
  (kind: 'forAccount' | 'forCard' | 'forDeposit' | 'forCredit', paysFees = false) =>
  (product: { readonly status?: string; readonly isForeignBank?: boolean }) =>
    (kind === 'forCredit' ? product.status !== 'PAID' : isUsable(product)) && !product.isForeignBank
      ? {
          allowedBankServices: demoServices.filter(service => service[kind]).map(({ id }) => ({ id })),
          actions: {
            canBankServiceUse: true,
            canRequestInquiry: true,
            canBankServiceCommission: paysFees,
            canRequestNonPaymentCommission: paysFees,
          },
        }
      : {}

/**
 * A usable deposit gets services 502 and 505, the two marked forDeposit. Deposits and credits
 * leave paysFees at false, so both of their commission flags are false. A product that gets an
 * empty object has none of the flags from here.
 */
export const productPages: Subject = {
  routes: [deliveryRoutes, inquiryRoutes, bankServiceRoutes],
  productFields: {
    accounts: orders('forAccount', true),
    cards: orders('forCard', true),
    deposits: orders('forDeposit'),
    credits: orders('forCredit'),
  },
  configs: {
    inquiries: { canRequestInquiries: true, reqComProdDeliveryTypes: ['SUBDIVISION'] },
    commissionConfig: {
      notPaymentCardTypes: ['mir', 'DEBET_MIR', 'CREDIT_VISA'],
      notPaymentCardStates: ['ACTIVE'],
      notPaymentAccountTypes: ['CAR'],
    },
    bankServices: {
      serviceTypeList: fpsServiceName,
      documentRequestTimeout: 4,
      documentReadyText: 'Документ готов',
      documentErrorText: 'Заявление принято, но документ сформировать не удалось',
    },
  },
  userServices: ['requestInquiryService', 'bankService'],
}
