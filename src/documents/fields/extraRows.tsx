/*
 * Makes rows whose value is a component or a link rather than a plain field. Each function returns
 * a finished `HistoryItem` and leaves the decision about showing it to `check`, which is why logos
 * and tips are built even for documents they don't suit. Some go through `makeRow`, others write
 * the row out themselves.
 */
import type { ReactNode } from 'react'
import type { Address } from '@/core/address'
import { SwitchField } from '@/forms/fields/SwitchField'
import { localize, type TextLike } from '@/i18n/localize'
import { SbpLogo } from '@/icons/brands/SbpLogo'
import { VisaIcon } from '@/icons/brands/VisaIcon'
import { modalActions } from '@/platform/modal/modalSlice'
import { navigation } from '@/platform/navigation'
import { StyledLink } from '@/ui/blocks/StyledLink'
import { SafeHtml } from '@/ui/SafeHtml'
import type { DocumentFields } from '../documentRecords'
import { fpsLogoDocTypes, isVisaDocType } from '../documentTypes'
import { type HistoryItem, HistoryItemId } from '../rows'
import { FpsHistoryTip } from './FpsHistoryTip'
import { makeRow, type RowOptions } from './makeRow'

/** A consent that the customer has given, as a switch that can't be changed. */
const GivenConsent = ({ text, isHtml }: { readonly text: ReactNode; readonly isHtml: boolean }) => {
  // Only a string can be put in as HTML. Other nodes become an ordinary label even when `isHtml`
  // is set.
  const label = typeof text === 'string' && isHtml ? { labelHtml: text } : { labelText: <span>{text}</span> }
  return <SwitchField id="consent" value readOnly textAlignJustify smallText {...label} />
}

interface InnerLink {
  readonly name?: TextLike
  readonly check?: unknown
  readonly value?: ReactNode
  readonly link?: ReactNode
  /** The page that the link opens. */
  readonly path?: Address
  /** Shows `link` as plain text. */
  readonly simple?: boolean
}

interface ExternalLink {
  readonly name: ReactNode
  readonly path: Address
  readonly check?: unknown
  readonly modifiers?: HistoryItem['modifiers']
}

interface Reason {
  readonly name?: TextLike
  readonly value?: string | undefined
  /** Typed by the customer, not chosen from the list. */
  readonly isCustom?: unknown
  readonly check?: unknown
}

/**
 * For links in a modal window: it is closed first, then the page changes.
 */
function leaveWindow(path: Address) {
  modalActions.closeModal()
  navigation.move(path)
}

/** Rows for consents, links and logos, and `custom` for what only one kind of document has. */
export const extraRows = {
  custom: (
    value: ReactNode,
    name?: TextLike,
    description?: ReactNode,
    tags?: readonly HistoryItemId[],
  ): HistoryItem => ({ ...makeRow(name, value, value, { tags }), description }),

  // A reason the customer typed is wrapped in the "other reason" text, while the raw value is
  // still passed beside it. The caller's `check` travels in the options.
  reason: ({ name, value, isCustom, check }: Reason): HistoryItem =>
    makeRow(name, isCustom && value ? localize('history/otherReason', value) : value, value, { check }),

  offer({ offer }: DocumentFields, options?: RowOptions): HistoryItem {
    const { needApprove, text } = offer ?? {}
    // Terms that need approval get the switch even without a text. Otherwise a text is shown as
    // HTML, and with neither there is no value.
    const value = needApprove ? <GivenConsent text={text ?? ''} isHtml /> : text && <SafeHtml html={text} />
    return makeRow('history/offer', value, needApprove || text, options)
  },

  agreement: ({ text, isHtml = false }: { readonly text: ReactNode; readonly isHtml?: boolean }): HistoryItem => ({
    name: true,
    value: <GivenConsent text={text} isHtml={isHtml} />,
    check: text,
  }),

  // `path` matters only when `simple` is false, since plain text opens nothing. Without a `link`
  // the row gets no linked child.
  linkInner({ name, check, value, link, path = '/main', simple = true }: InnerLink): HistoryItem {
    const linked = simple ? link : <StyledLink onClick={() => leaveWindow(path)}>{link}</StyledLink>
    return { ...makeRow(name, value, check), children: link && linked }
  },

  externalLink: ({ name, path, check, modifiers }: ExternalLink): HistoryItem => ({
    name: true,
    value: <StyledLink to={path}>{name}</StyledLink>,
    check,
    modifiers,
  }),

  base64Image: (value: string | undefined, name?: TextLike): HistoryItem =>
    makeRow(name, value, value, { id: HistoryItemId.BASE64 }),

  // Goes by `type`, not `docType`, so a document that carries only `docType` fails the check.
  logoFPS: ({ type }: DocumentFields): HistoryItem => ({
    name: ' ',
    value: <SbpLogo className="ryx-sbp__logo ryx-sbp__logo--full" />,
    check: type !== undefined && fpsLogoDocTypes.includes(type),
  }),

  logoVisa: ({ type }: DocumentFields): HistoryItem => ({
    name: ' ',
    value: <VisaIcon className="ryx-visa__logo" />,
    check: isVisaDocType(type),
  }),

  // Hidden unless asked for: `tipFPS()` gives a row whose `check` is false.
  tipFPS: (show = false, text?: ReactNode): HistoryItem => ({
    name: ' ',
    value: <FpsHistoryTip text={text} />,
    check: show,
  }),
}
