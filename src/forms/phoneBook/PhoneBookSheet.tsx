/*
 * Shows the contacts from the store in a modal with a search field and reports the number of the
 * picked row. The stored list becomes sorted rows, the search text narrows these to groups, and
 * `useOptionKeys` ties the search field and the list together for the keyboard. The sheet neither
 * fetches nor closes itself after a pick: both are up to its owner.
 */
import { useId, useMemo } from 'react'
import { fetchStatuses } from '@/core/store/fetchStatus'
import { useSelector } from '@/core/store/hooks'
import { Text, useTranslator } from '@/i18n/localize'
import { phone } from '@/i18n/numbers/phones'
import { TarvikbankIcon } from '@/icons/brands/TarvikbankIcon'
import { nativePlugins } from '@/platform/device/nativeBridge'
import { RowContent } from '@/ui/list/ListRow'
import { ModalTitle } from '@/ui/modal/AnimatedModal'
import { ModalContainer } from '@/ui/modal/ModalContainer'
import { SearchBar } from '../fields/SearchBar'
import { FieldTiesContext } from '../frame/fieldTies'
import { OptionList } from '../pickers/list/OptionList'
import { useOptionKeys } from '../pickers/list/useOptionKeys'
import { type ContactRow, contactGroups, contactRows } from './contactGroups'
import { contactsActions } from './contactsSlice'
import '../pickers/PickerSheet.css'

function ContactLine({ row: { entry, letter } }: { readonly row: ContactRow }) {
  const translate = useTranslator()
  // The plugin may turn the photo's address into one that the page can load. Without the plugin,
  // or without its answer, the address is used as it is, and a contact without a photo gets its
  // letter.
  const photo = entry.photo && (nativePlugins().files?.toPageAddress?.(entry.photo) ?? entry.photo)
  return (
    <div className="ryx-row__inner">
      <RowContent
        picture={
          <span className="ryx-row__picture ryx-contact-avatar" aria-hidden="true">
            {photo ? <img src={photo} alt="" /> : letter}
          </span>
        }
        title={entry.displayName}
        text={phone(entry.phone.value)}
      />
      {entry.isClient && (
        <span className="ryx-contact-mark" role="img" aria-label={translate('phoneBook/client')}>
          <TarvikbankIcon width={24} height={24} />
        </span>
      )}
    </div>
  )
}

/**
 * No row is ever marked as chosen, since the sheet isn't told what the field holds. This function
 * and `draw` stand outside of the component, so they are the same at each render.
 */
const isChosen = () => false
const draw = (row: ContactRow) => <ContactLine row={row} />

interface PhoneBookSheetProps {
  readonly onPick: (phone: string) => void
  readonly onClose: () => void
}

export function PhoneBookSheet({ onPick, onClose }: PhoneBookSheetProps) {
  const { list, searchText } = useSelector(state => state.contacts)
  // Folding and sorting the whole phone book depends on the list alone, so a typed letter only
  // repeats the grouping below.
  const rows = useMemo(() => contactRows(list.data), [list.data])
  const groups = useMemo(() => contactGroups(rows, searchText), [rows, searchText])
  // A row is one number and not one person, so the number can be handed on without a further
  // question.
  const keys = useOptionKeys({ groups, isChosen, searchText, onPick: ({ entry }) => onPick(entry.phone.value) })
  const titleId = useId()
  // The status comes first: before the fetch has ended, an empty list doesn't mean an empty phone
  // book. "notFound" is left for a book that has rows, none of which match the search.
  const emptyReason = list.status !== fetchStatuses.FETCHED ? 'loading' : rows.length === 0 ? 'empty' : 'notFound'

  const header = () => (
    <div className="ryx-picker__header">
      <ModalTitle>
        <span id={titleId}>
          <Text k="phoneBook/header" />
        </span>
      </ModalTitle>
      {rows.length > 0 && (
        <SearchBar
          id={keys.searchId}
          value={searchText}
          placeholderText="components/contactsSearchBar/placeholder"
          list={keys.search}
          onChange={text => contactsActions.search(text)}
          onKeyDown={keys.onKeyDown}
        />
      )}
    </div>
  )
  return (
    // The search field must not get the ids of the field that has opened it.
    <FieldTiesContext value={{}}>
      <ModalContainer isOpen onRequestClose={onClose} toY={30} classModifiers={['picker', 'long']} modalHeader={header}>
        {groups.length === 0 && (
          <p role="status" className="ryx-picker__result">
            <Text k={`phoneBook/${emptyReason}`} />
          </p>
        )}
        {rows.length > 0 && (
          <OptionList keys={keys} groups={groups} isChosen={isChosen} draw={draw} aria-labelledby={titleId} />
        )}
      </ModalContainer>
    </FieldTiesContext>
  )
}
