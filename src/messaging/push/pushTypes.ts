import { type Address, addressOf } from '@/core/address'

export const pushNotificationTypes = {
  NOTIFICATION_DEFAULT_TYPE: 'notification',
  NOTIFICATION_WITH_OTP_TYPE: 'onetimepassword',
  NOTIFICATION_WITH_CHARGE_TYPE: 'charge',
  NOTIFICATION_WITH_CHARGE_TAX_TYPE: 'chargeTax',
  NOTIFICATION_WITH_CHARGE_PENALTY_TYPE: 'chargePenalty',
  NOTIFICATION_WITH_UCHARGE_TYPE: 'ucharge',
  NOTIFICATION_WITH_NEWS_TYPE: 'news',
  NOTIFICATION_WITH_CREDIT_REPAYMENT_TYPE: 'credit_soon_pay',
  NOTIFICATION_WITH_CREDIT_CONTRACT_TYPE: 'creditContractConfirm',
  NOTIFICATION_WITH_DEPOSIT_PERCENTS_TYPE: 'deposit_percents',
  NOTIFICATION_WITH_CHAT_MESSAGE_TYPE: 'chat_message',
  NOTIFICATION_WITH_WEBIM_MESSAGE_TYPE: 'P.OM',
  NOTIFICATION_WITH_FPS_TRANSFER_TYPE: 'fps',
  NOTIFICATION_WITH_FPS_DOCUMENT_TYPE: 'fpsDocumentNotify',
  NOTIFICATION_WITH_FPS_NOTIFY_TYPE: 'fpsNotify',
  NOTIFICATION_WITH_ME2ME_PULL_DEBIT: 'fpsMe2MePullDebit',
} as const

export type PushType = (typeof pushNotificationTypes)[keyof typeof pushNotificationTypes]

/** The id of what a push or a notification of the bell is about. */
type Subject = Readonly<Partial<Record<'doc_id' | 'news_id' | 'credit_id' | 'deposit_id', string>>>

/** The bank's part of a push. Its flags are the text "true". */
export interface PushData
  extends Subject,
    Readonly<Partial<Record<'type' | 'id' | 'google.message_id' | 'subject' | 'text', string>>>,
    Readonly<Partial<Record<'redirect_fps_service' | 'need_auth' | 'news_id_on_auth' | 'news_link', string>>> {
  /** False when the customer has tapped it in the tray. */
  readonly foreground?: boolean
  /** Identifies a confirmation code that the client then requests. */
  readonly token?: string
}

export interface PushPayload {
  readonly title?: string
  readonly message?: string
  readonly additionalData?: PushData
}

type Target = (subject: Subject) => Address | undefined

const targets = new Map<string, Target>(
  Object.entries({
    charge: () => '/charges/fines/ip',
    chargePenalty: () => '/charges/fines/ip',
    chargeTax: () => '/taxes',
    ucharge: () => '/charges/housing',
    credit_soon_pay: ({ credit_id: item }) =>
      item ? addressOf('/credits', { page: 'creditRepayment', item }) : undefined,
    deposit_percents: ({ deposit_id: item }) => (item ? addressOf('/deposits', { item }) : undefined),
    news: ({ news_id: item }) => (item ? addressOf('/news', { item }) : undefined),
    fpsDocumentNotify: () => '/user/fpsRequest',
    fpsMe2MePullDebit: ({ doc_id: paymentId }) =>
      paymentId ? addressOf('/paymentMe2MePullDebit', { paymentId }) : undefined,
    chat_message: () => '/chat',
    'P.OM': () => '/chat',
  } satisfies Partial<Record<PushType, Target>>),
)

export const leadsToPage = (type: string) => targets.has(type)

/** The page of a type of push; undefined if there is none, or if an id that it needs is missing. */
export const pageOfPush = (type: string, subject: Subject = {}) => targets.get(type)?.(subject)
