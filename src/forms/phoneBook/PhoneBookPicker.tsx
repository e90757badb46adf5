/*
 * Draws a button that opens the sheet of contacts and hands the picked number to the owner of the
 * field. The sheet opens before the contacts are read and takes them from the store, so it can
 * show that they are loading.
 */
import { type MouseEvent, useState } from 'react'
import { useTranslator } from '@/i18n/localize'
import { PersonIcon } from '@/icons/settings/PersonIcon'
import { isNative } from '@/platform/device/platform'
import { contactsActions } from './contactsSlice'
import { fetchContacts } from './fetchContacts'
import { PhoneBookSheet } from './PhoneBookSheet'
import './phoneBook.css'

interface PhoneBookPickerProps {
  /** Gets "+7" and ten digits. */
  readonly onPickPhone: (phone: string) => void
}

/** The button at the end of a field that fills it from the phone's contacts. A browser has none. */
export function PhoneBookPicker({ onPickPhone }: PhoneBookPickerProps) {
  const [isOpen, setOpen] = useState(false)
  const translate = useTranslator()
  // This return must stay below the hooks, which have to run in the same order at each render.
  if (!isNative()) return null

  const open = async (event: MouseEvent) => {
    event.stopPropagation()
    // The search text lives in the store and outlasts the sheet, so it is emptied at each opening.
    contactsActions.search('')
    setOpen(true)
    // `false` means that reading failed, and the sheet would have nothing to show.
    if (!(await fetchContacts())) setOpen(false)
  }
  const pick = (phone: string) => {
    onPickPhone(phone)
    setOpen(false)
  }
  return (
    <>
      <button type="button" className="ryx-form__end" aria-label={translate('phoneBook/header')} onClick={open}>
        <PersonIcon />
      </button>
      {isOpen && <PhoneBookSheet onPick={pick} onClose={() => setOpen(false)} />}
    </>
  )
}
