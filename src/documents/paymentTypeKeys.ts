/*
 * Maps a payment's type to the dictionary key of its name. Callers first refine the raw type with
 * the other fields of the document and then look the result up in the table, which has an entry
 * for each of the three refined types. The `satisfies` clause checks every key against the
 * dictionary while keeping the literal types.
 */
import type { TextKey } from '@/i18n/dictionary'
import type { OperationDocument } from './operationRecords'

/** The type that names a payment. The bank tells some of them apart only by other fields. */
export function distinctType(
  type: string | undefined,
  { byLink, fpsC2BScenario, fpsPayment }: Partial<OperationDocument>,
): string | undefined {
  // The link is tested before the refund scenario, so an 'FPS_QR' document with both becomes
  // 'FPS_CUSTOM_URL'.
  if (type === 'FPS_QR' && byLink) return 'FPS_CUSTOM_URL'
  if (type === 'FPS_QR' && fpsC2BScenario === 'C2BCBRFND') return 'FPS_CASHBACK_REFUND'
  // `fpsPayment` matters for 'BUDGET' alone; other types pass through unchanged, `undefined`
  // included.
  return type === 'BUDGET' && fpsPayment ? 'BUDGET_FPS' : type
}

/** The names of the types of payments. The bank's receipts have them too. */
export const paymentTypeKeys = {
  FPS_ACCOUNT: 'history/type/fa01Service',
  SERVICE: 'history/type/service',
  ACCOUNT: 'history/type/account',
  BROKERTRANSFER: 'brokerageTransfer/history/type',
  FRIEND: 'history/type/friend',
  BUDGET: 'history/type/budget',
  BUDGET_FPS: 'history/type/budgetFps',
  LEGAL: 'history/type/legal',
  PRIVATE: 'history/type/private',
  INDIVIDUAL: 'history/type/individual',
  FOREIGN: 'history/type/foreign',
  PHONE: 'history/type/phone',
  CURRENCY: 'history/type/currency',
  WU: 'history/type/WU',
  EARLYPAYMENT: 'history/type/earlyPayment',
  CREDITPAYMENT: 'history/type/creditPayment',
  CARD2ACCOUNT: 'history/type/card2Account',
  FPS: 'history/type/fps',
  FPS_QR: 'history/type/fpsQr',
  FPS_CASHBACK_REFUND: 'history/type/fpsCashbackRefund',
  FPS_CUSTOM_URL: 'history/type/fpsCustomUrl',
  FPS_INCOMING: 'history/type/fpsIncoming',
  FPS_INCOMING_B2C: 'history/type/fpsIncomingB2C',
  FPS_WITHDRAW: 'history/type/withdrawFPSType',
  withdrawFPSType: 'history/type/withdrawFPSType',
  EXTERNAL: 'history/type/external',
  FPS_ME2MEPULL_DEBIT: 'payments/me2me/debit/header',
  FPS_ME2MEPULL_CREDIT: 'history/type/me2me',
  VISA: 'history/type/visaDirect',
  REIMB: 'history/type/reimb',
} as const satisfies Readonly<Record<string, TextKey>>
