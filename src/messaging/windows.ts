/*
 * Adds the mail window to the window table. Its code is loaded by import() when content is called,
 * with closeMailWindow as its onClose.
 */
import type { WindowTable } from '@/platform/modal/windows'
import { closeMailWindow } from './mail/closeMailWindow'

declare module '@/platform/modal/windows' {
  interface WindowPages {
    readonly mail: 'MAIL_DETAILS' | 'WRITE_MAIL' | 'MAILS_MUST_READ' | 'NEWS_DETAILS'
  }
}

export const messagingWindows = {
  mail: { content: () => import('./mail/window/MailModal').then(module => module.MailModal), onClose: closeMailWindow },
} satisfies WindowTable
