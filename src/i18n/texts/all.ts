import accounts from './accounts'
import address from './address'
import app from './app'
import attachments from './attachments'
import autoPayment from './autoPayment'
import bank from './bank'
import brokerage from './brokerage'
import cards from './cards'
import category from './category'
import charges from './charges'
import chat from './chat'
import common from './common'
import components from './components'
import confirmations from './confirmations'
import contactless from './contactless'
import creditPays from './creditPays'
import creditRepayment from './creditRepayment'
import credits from './credits'
import currency from './currency'
import delivery from './delivery'
import deposits from './deposits'
import earlyRepayment from './earlyRepayment'
import fastPayment from './fastPayment'
import fields from './fields'
import fps from './fps'
import frequent from './frequent'
import history from './history'
import inquiries from './inquiries'
import insurance from './insurance'
import invoices from './invoices'
import limits from './limits'
import login from './login'
import mails from './mails'
import main from './main'
import map from './map'
import marks from './marks'
import news from './news'
import numerals from './numerals'
import overdraft from './overdraft'
import pages from './pages'
import passwordRecovery from './passwordRecovery'
import paymentInfo from './paymentInfo'
import payments from './payments'
import periodicPayment from './periodicPayment'
import pfm from './pfm'
import phone from './phone'
import phoneLink from './phoneLink'
import photo from './photo'
import popup from './popup'
import products from './products'
import productVisibility from './productVisibility'
import registration from './registration'
import schedule from './schedule'
import service from './service'
import serviceStore from './serviceStore'
import services from './services'
import singleAuth from './singleAuth'
import taxes from './taxes'
import templates from './templates'
import transactions from './transactions'
import trustedRecipientAdd from './trustedRecipientAdd'
import trustedRecipients from './trustedRecipients'
import user from './user'
import validator from './validator'
import visaDirectService from './visaDirectService'
import withdraw from './withdraw'

/** The texts of all areas, which are loaded together. */
export default {
  ...accounts,
  ...address,
  ...app,
  ...attachments,
  ...autoPayment,
  ...bank,
  ...brokerage,
  ...cards,
  ...category,
  ...charges,
  ...chat,
  ...common,
  ...components,
  ...confirmations,
  ...contactless,
  ...creditPays,
  ...creditRepayment,
  ...credits,
  ...currency,
  ...delivery,
  ...deposits,
  ...earlyRepayment,
  ...fastPayment,
  ...fields,
  ...fps,
  ...frequent,
  ...history,
  ...inquiries,
  ...insurance,
  ...invoices,
  ...limits,
  ...login,
  ...mails,
  ...main,
  ...map,
  ...marks,
  ...news,
  ...numerals,
  ...overdraft,
  ...passwordRecovery,
  ...paymentInfo,
  ...pages,
  ...payments,
  ...periodicPayment,
  ...pfm,
  ...phone,
  ...phoneLink,
  ...photo,
  ...popup,
  ...productVisibility,
  ...products,
  ...registration,
  ...schedule,
  ...service,
  ...serviceStore,
  ...services,
  ...singleAuth,
  ...taxes,
  ...templates,
  ...transactions,
  ...trustedRecipientAdd,
  ...trustedRecipients,
  ...user,
  ...validator,
  ...visaDirectService,
  ...withdraw,
} as const
