import { type Address, addressOf } from '@/core/address'
import { type EntityType, entityTypes } from '@/core/data/entityTypes'
import type { TextKey } from '@/i18n/dictionary'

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

/** What a push or a notification of the bell is about. */
interface Subject extends Readonly<Partial<Record<'doc_id' | 'news_id' | 'credit_id' | 'deposit_id', string>>> {
  /** A truth value in the bell, the text "true" in a push. */
  readonly redirect_fps_service?: string | boolean
}

/** The bank's part of a push. Its flags are the text "true". */
export interface PushData
  extends Subject,
    Readonly<Partial<Record<'type' | 'id' | 'google.message_id' | 'subject' | 'text', string>>>,
    Readonly<Partial<Record<'need_auth' | 'news_id_on_auth' | 'news_link', string>>> {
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

/** All that the client knows of one kind of notice, which may come as a push, stand under the bell, or both. */
interface NoticeKind {
  /** The page that it is about; undefined if an id or a flag that the page needs is missing. */
  readonly page?: (subject: Subject) => Address | undefined
  /** What its `doc_id` names. */
  readonly document?: EntityType
  /** What a tapped push opens. */
  readonly push: 'page' | 'document' | 'news' | 'nothing'
  /**
   * How it stands under the bell: as a text whose own links can be tapped; as one that ends with a link to the page, in
   * these words; or as a whole that opens its document or page, with its text plain, with markup, or beside the logo of SBP.
   */
  readonly bell: 'text' | { readonly link: TextKey } | 'plain' | 'markup' | 'fps'
}

const showCharges = { link: 'charges/ip/notification/show' } as const
const ofFps = {
  page: ({ redirect_fps_service: flag }: Subject) => (String(flag) === 'true' ? '/user/fpsRequest' : undefined),
  document: entityTypes.OPERATION,
  bell: 'fps',
} as const

const noticeKinds: Readonly<Record<PushType, NoticeKind>> = {
  notification: { push: 'nothing', bell: 'text' },
  onetimepassword: { push: 'nothing', bell: 'text' },
  charge: { page: () => '/charges/fines/ip', push: 'page', bell: showCharges },
  chargePenalty: { page: () => '/charges/fines/ip', push: 'page', bell: showCharges },
  chargeTax: { page: () => '/charges/taxes/ip', push: 'page', bell: showCharges },
  ucharge: { page: () => '/charges/housing', push: 'page', bell: showCharges },
  credit_soon_pay: {
    page: ({ credit_id: item }) => (item ? addressOf('/credits', { page: 'creditRepayment', item }) : undefined),
    push: 'page',
    bell: { link: 'creditRepayment/notification/show' },
  },
  deposit_percents: {
    page: ({ deposit_id: item }) => (item ? addressOf('/deposits', { item }) : undefined),
    push: 'page',
    bell: { link: 'deposits/notification/show' },
  },
  news: {
    page: ({ news_id: item }) => (item ? addressOf('/news', { item }) : undefined),
    push: 'news',
    bell: 'plain',
  },
  creditContractConfirm: { document: entityTypes.SERVICE_OPERATION, push: 'document', bell: 'markup' },
  fps: { ...ofFps, push: 'nothing' },
  fpsDocumentNotify: { ...ofFps, push: 'page' },
  fpsNotify: { ...ofFps, push: 'document' },
  fpsMe2MePullDebit: {
    page: ({ doc_id: paymentId }) => (paymentId ? addressOf('/paymentMe2MePullDebit', { paymentId }) : undefined),
    push: 'page',
    bell: 'fps',
  },
  chat_message: { page: () => '/chat', push: 'page', bell: 'text' },
  'P.OM': { page: () => '/chat', push: 'page', bell: 'text' },
}

const isKnown = (type: string): type is PushType => Object.hasOwn(noticeKinds, type)

/** The bank may have kinds that this client doesn't know: they are only read. */
export const noticeKindOf = (type = ''): NoticeKind => noticeKinds[isKnown(type) ? type : 'notification']
