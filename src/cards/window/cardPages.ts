/*
 * Maps the name of each page that only a card's window has to a component loaded on demand. A
 * page's module is imported when the page is first needed, and the named export is picked out of
 * it for `retryingLazy`. Pages that share a module go through one import function, so their
 * entries differ only in the export they take.
 */
import { retryingLazy } from '@/core/utils/retryingLazy'
import type { LazyProductPage } from '@/productPages/window/windowKind'
import type { CardRecord } from '@/products/productRecords'

/**
 * The template types expand to plain names: the last one gives `manage/setRestrictionAbroad`,
 * `manage/setRestrictionInternet` and `manage/setRestrictionWithdrawal`. The table below is a
 * Record over this union, so a name added here without a page there, or a page without a name,
 * fails the type check.
 */
export type CardPageName =
  | 'additional'
  | 'reject'
  | 'manage'
  | `manage/${'block' | 'unblock' | 'activate' | 'setLimits' | 'changeAccount' | 'changePin' | 'overdraft' | 'changeSmsInformation'}`
  | 'manage/restrictions'
  | `manage/${'reissuing' | 'reissuingDigital' | 'selectReissuingType'}`
  | `manage/setRestriction${'Abroad' | 'Internet' | 'Withdrawal'}`

/**
 * Serves both blocking and unblocking. The module system keeps a loaded module, so opening the
 * second page does not load it again.
 */
const block = () => import('../block/CardBlockUnblockPage')
/**
 * Shared by the ordinary and the digital reissue; choosing between them is a page in another
 * module.
 */
const reissue = () => import('../reissue/CardReissuePage')
/**
 * One module holds the three pages that set a restriction, while the list of restrictions has its
 * own.
 */
const restrictions = () => import('../restrictions/CardSetRestrictionPage')

/** The pages that exist only in a card's window. */
export const cardPages: Readonly<Record<CardPageName, LazyProductPage<CardRecord>>> = {
  additional: retryingLazy(() => import('./AdditionalCards').then(module => module.AdditionalCards)),
  reject: retryingLazy(() => import('../manage/CardRejectPage').then(module => module.CardRejectPage)),
  manage: retryingLazy(() => import('../manage/CardManageMenu').then(module => module.CardManageMenu)),
  'manage/block': retryingLazy(() => block().then(module => module.CardBlockPage)),
  'manage/unblock': retryingLazy(() => block().then(module => module.CardUnblockPage)),
  'manage/activate': retryingLazy(() => import('../manage/CardActivatePage').then(module => module.CardActivatePage)),
  'manage/setLimits': retryingLazy(() => import('../limits/CardLimitsForm').then(module => module.CardLimitsForm)),
  'manage/changeAccount': retryingLazy(() =>
    import('../manage/CardChangeAccountPage').then(module => module.CardChangeAccountPage),
  ),
  'manage/changePin': retryingLazy(() =>
    import('../manage/CardChangePinPage').then(module => module.CardChangePinPage),
  ),
  'manage/reissuing': retryingLazy(() => reissue().then(module => module.CardReissuePage)),
  'manage/reissuingDigital': retryingLazy(() => reissue().then(module => module.DigitalReissuePage)),
  'manage/selectReissuingType': retryingLazy(() =>
    import('../reissue/ReissueTypePage').then(module => module.ReissueTypePage),
  ),
  'manage/overdraft': retryingLazy(() => import('../overdraft/CardOverdraft').then(module => module.CardOverdraft)),
  'manage/changeSmsInformation': retryingLazy(() =>
    import('../sms/CardSmsInformation').then(module => module.CardSmsInformation),
  ),
  'manage/restrictions': retryingLazy(() =>
    import('../restrictions/CardRestrictionsPage').then(module => module.CardRestrictionsPage),
  ),
  'manage/setRestrictionAbroad': retryingLazy(() => restrictions().then(module => module.AbroadRestrictionPage)),
  'manage/setRestrictionInternet': retryingLazy(() => restrictions().then(module => module.InternetRestrictionPage)),
  'manage/setRestrictionWithdrawal': retryingLazy(() =>
    restrictions().then(module => module.WithdrawalRestrictionPage),
  ),
}
