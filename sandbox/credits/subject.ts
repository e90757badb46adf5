/*
 * Joins the credit routes, the printed files, Anna's demo data and the app's settings into the one
 * value by which the sandbox takes in this subject. Besides listing what the neighbouring modules
 * offer, it settles which products can repay a credit: `productFields` holds a function for each
 * kind of product, and accounts, deposits and some cards get the repayment rights there.
 */
import { earlyRepayment } from '@/core/serverValues'
import { whileUsable } from '../products/products'
import type { Subject } from '../subject'
import { addDemoApplication } from './applications'
import { calculationFiles, calculatorRoutes } from './calculator'
import { contractFiles, contractRoutes } from './contracts'
import { creditFields } from './creditFields'
import { annasCredits } from './demoCredits'
import { programRoutes } from './programs'
import { repaymentRoutes } from './repayments'
import { creditRequestRoutes } from './requests'
import { creditFiles, scheduleRoutes } from './scheduleRoutes'

/**
 * The result is a function of a product. Accounts and deposits take it as it is, and cards call it
 * only after a check of their own.
 */
const repaymentRights = whileUsable({ canCreditRepayment: true, canCreditEarlyRepayment: true })

export const credits: Subject = {
  routes: [programRoutes, calculatorRoutes, creditRequestRoutes, contractRoutes, scheduleRoutes, repaymentRoutes],
  files: [calculationFiles, contractFiles, creditFiles],
  products: { anna: annasCredits },
  demo: { anna: addDemoApplication },
  productFields: {
    credits: creditFields,
    accounts: repaymentRights,
    // A credit card or a card of another bank gets no repayment fields at all, rather than fields
    // set to false.
    cards: card => (card.isDebet && !card.isForeignBank ? repaymentRights(card) : {}),
    deposits: repaymentRights,
  },
  configs: {
    creditInfo: { forceUpdateProduct: true },
    creditRepayment: {
      allowCreditStatuses: ['UNPAID', 'OVERDUE'],
      repaymentAccountType: 'REPAYMENTACCOUNT',
      canEditAmount: true,
      overdueSum: true,
      fineSum: true,
      accountRest: true,
    },
    creditEarlyRepayment: {
      fromProductChoiceType: earlyRepayment.CHOICE,
      earlyRepaymentType: [earlyRepayment.PARTLY, earlyRepayment.FULL],
      amountAutoFill: true,
      nextPaymentSum: true,
      isShowReduceBlock: true,
      isShowScheduleBlock: true,
    },
    creditCalcInfo: { useRetailService: true },
    openCreditInfo: { attachSettings: { fileExtensions: ['pdf', 'jpg', 'png'], count: 5, maxOneFileSize: 5 } },
    tarvikbankConfig: { openCreditAddFileBlock: true },
  },
  userServices: [
    'credits',
    'openCreditService',
    'creditCalcService',
    'CreditDetailInfoDesc',
    'creditDiagramPayService',
    'creditAliasService',
    'creditPayment',
  ],
}
