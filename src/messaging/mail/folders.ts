/*
 * Sorts letters into the folders of the mail page. Each letter is in exactly one: outgoing ones by
 * their direction, archived incoming ones in the archive even if they are favourites, and the rest
 * by the favourite mark.
 */
import type { PageAddress } from '@/core/address'
import type { TextKey } from '@/i18n/dictionary'
import { type BankMailLetter, isIncoming } from './letters'

interface Folder {
  readonly address: PageAddress
  readonly name: TextKey
  /**
   * An absent mark gives `undefined`, which `filter` takes as no.
   */
  readonly holds: (letter: BankMailLetter) => boolean | undefined
}

const isCurrent = (letter: BankMailLetter) => isIncoming(letter) && !letter.isArchive

export const folders: readonly Folder[] = [
  { address: '/mails/input', name: 'mails/inputHeader', holds: letter => isCurrent(letter) && !letter.isFavorite },
  { address: '/mails/favorite', name: 'mails/favoriteHeader', holds: letter => isCurrent(letter) && letter.isFavorite },
  { address: '/mails/archive', name: 'mails/archiveHeader', holds: letter => isIncoming(letter) && letter.isArchive },
  { address: '/mails/output', name: 'mails/outputHeader', holds: letter => !isIncoming(letter) },
]
