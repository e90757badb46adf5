/*
 * Describes the routes of the mail folders and of the pages for withdrawing documents. The folders
 * share one page and differ in path, title and gate, while each withdrawal page has its own loader
 * and takes its document from `:docId`.
 */
import type { TextKey } from '@/i18n/dictionary'
import type { Gate, PageLoader, RouteSection } from '@/navigation/types'
import { always, letters, service } from './gates'
import { pageHeader, route } from './route'

const mailsPage: PageLoader = () => import('@/messaging/mail/MailsPage').then(module => module.MailsPage)

/**
 * The `const` type parameter keeps the exact path, such as `mails/output`, in the type of the
 * route, where a plain `string` would lose it.
 */
const folder = <const Path extends string>(path: Path, title: TextKey, gate: Gate) =>
  route(path, title, gate, mailsPage, {
    noAuth: true,
    pageClass: 'ryx-page-mails',
    headerConfig: pageHeader('mails/header', '/bankServicesListMobile'),
  })

/**
 * One object is both the root and the first child, so the two can't drift apart. Its gate is
 * `always`, while the other folders need one of the two services in `letters`.
 */
const inbox = folder('mails/input', 'mails/inbox', always)

export const mailSection = {
  subMenuHeader: 'mails/header',
  root: inbox,
  children: [
    inbox,
    folder('mails/output', 'mails/outbox', letters),
    folder('mails/favorite', 'mails/favorite', letters),
    folder('mails/archive', 'mails/archiveHeader', letters),
  ],
} satisfies RouteSection

/**
 * Used for documents and statements. The route `recallFPS/:docId` doesn't depend on it.
 */
const withdrawal = service('withdrawService')

const recallPage: PageLoader = () =>
  import('@/history/recall/DocumentRecallPage').then(module => module.DocumentRecallPage)

/**
 * The export is called `RecallFpsRoute`, unlike its module, so the name can't be derived from the
 * path as in the neighbouring loaders.
 */
const recallFpsPage: PageLoader = () => import('@/history/recall/RecallFpsPage').then(module => module.RecallFpsRoute)
const recallStatementPage: PageLoader = () =>
  import('@/history/recall/RecallStatementPage').then(module => module.RecallStatementPage)

/** The pages on which the customer withdraws documents. */
export const recallSections = [
  {
    subMenuHeader: 'withdraw/withdraw',
    root: route('recall/:docId', 'withdraw/withdraw', withdrawal, recallPage, {
      headerConfig: pageHeader('withdraw/withdraw', null),
    }),
  },
  {
    subMenuHeader: 'withdraw/withdrawFPS',
    root: route('recallFPS/:docId', 'withdraw/withdrawFPS', always, recallFpsPage),
  },
  {
    subMenuHeader: 'withdraw/withdrawStatement',
    root: route('withdraws/:docId', 'withdraw/withdrawStatement', withdrawal, recallStatementPage, {
      pageClass: 'ryx-withdraws-page',
      headerConfig: pageHeader('withdraw/withdrawStatement', null),
    }),
  },
] satisfies RouteSection[]
