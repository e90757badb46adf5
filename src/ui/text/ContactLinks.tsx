/*
 * Builds mail and phone links whose href is put together from plain contact data. Inside the
 * native shell a link may open in a new target, since the app's own view shows the page.
 */
import type { AnchorHTMLAttributes, ReactNode } from 'react'
import { PhoneIcon } from '@/icons/contacts/PhoneIcon'
import { isIOS, isNative } from '@/platform/device/platform'
import { dialledNumber } from './addresses'

interface MailtoLinkProps extends AnchorHTMLAttributes<HTMLAnchorElement> {
  readonly email: string
  readonly subject?: string
  readonly children: ReactNode
}

/**
 * Attributes are spread after rel but before href and target, so a caller can replace only the
 * first. Children arrive through the same spread. The subject "A & B" becomes
 * "?subject=A%20%26%20B"; an empty one adds nothing.
 */
export const MailtoLink = ({ email, subject, ...attributes }: MailtoLinkProps) => (
  <a
    rel="noopener noreferrer"
    {...attributes}
    href={`mailto:${email}${subject ? `?subject=${encodeURIComponent(subject)}` : ''}`}
    target={isNative() && isIOS() ? '_blank' : undefined}
  />
)

interface PhoneLinkProps {
  readonly phone: string
  /** Shows the icon in place of the number. */
  readonly withIcon?: boolean
}

/**
 * With the icon the number is not on screen, so aria-label carries it as written, while href holds
 * the dialled form.
 */
export const PhoneLink = ({ phone, withIcon = false }: PhoneLinkProps) => (
  <a
    href={`tel:${dialledNumber(phone)}`}
    target={isNative() ? '_blank' : undefined}
    rel="noopener noreferrer"
    aria-label={withIcon ? phone : undefined}
  >
    {withIcon ? <PhoneIcon /> : phone}
  </a>
)
