/*
 * Shows a person as a row with the name, a smaller line and a round-up of the name to its first
 * capital letter as the picture.
 */
import type { ReactNode } from 'react'
import { RowContent } from '@/ui/list/ListRow'
import '@/forms/phoneBook/phoneBook.css'
import './PhoneRecipient.css'

interface PhoneRecipientProps {
  readonly name: string
  /** The smaller line under the name. */
  readonly text: ReactNode
}

/**
 * The letter is hidden from screen readers, as the title already gives the name. An empty name
 * leaves it blank.
 */
export const PhoneRecipient = ({ name, text }: PhoneRecipientProps) => (
  <div className="ryx-phone-recipient">
    <RowContent
      picture={
        <span className="ryx-contact-avatar" aria-hidden="true">
          {name.charAt(0).toUpperCase()}
        </span>
      }
      title={name}
      text={text}
    />
  </div>
)
