import { folded } from '@/core/utils/search/search'
import type { Option, OptionGroup } from '../pickers/list/useOptionKeys'
import type { ContactEntry } from './contactsSlice'

export interface ContactRow extends Option {
  readonly entry: ContactEntry
  readonly letter: string
  /** The text that is searched. */
  readonly text: string
}

const { compare } = new Intl.Collator('ru')

/** The rows of the phone book by their names, made once and not at every typed letter. */
export const contactRows = (entries: readonly ContactEntry[]): readonly ContactRow[] =>
  entries
    .map(entry => {
      const { id, displayName: title, phone } = entry
      const [letter = ''] = title
      return {
        id,
        title,
        entry,
        letter: letter.toUpperCase(),
        text: folded(`${title} ${phone.value} 8${phone.value.slice(2)}`),
      }
    })
    .toSorted((one, other) => compare(one.title, other.title))

/** The rows with one of the searched words, by their first letters. The customer's own number comes first. */
export function contactGroups(rows: readonly ContactRow[], searchText: string): readonly OptionGroup<ContactRow>[] {
  const words = folded(searchText.trim()).split(/\s+/)
  const groups = new Map<string, ContactRow[]>()
  for (const row of rows) {
    if (!words.some(word => row.text.includes(word))) continue
    const name = row.entry.isMyNymber ? ' ' : row.letter
    const group = groups.get(name)
    if (group) group.push(row)
    else groups.set(name, [row])
  }
  return [...groups]
    .map(([name, rows]) => ({ name: name.trim(), rows }))
    .toSorted((one, other) => compare(one.name, other.name))
}
