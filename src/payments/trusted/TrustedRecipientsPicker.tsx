/*
 * Lets the customer search the recipients that were handed over in the modal's data and pick one.
 * The search text and the switch are read from the page's entry in the store and written back
 * through `transferCommonActions`, so each change renders the list anew. A pick goes to the page's
 * form as an event, and the modal closes.
 */
import { useSelector } from '@/core/store/hooks'
import { SearchBar } from '@/forms/fields/SearchBar'
import { SwitchField } from '@/forms/fields/SwitchField'
import { Text, useTranslator } from '@/i18n/localize'
import { groupedNumber } from '@/i18n/numbers/productNumbers'
import { PersonIcon } from '@/icons/settings/PersonIcon'
import { rowTile } from '@/icons/tiles/tile'
import { modalActions } from '@/platform/modal/modalSlice'
import { ListRow } from '@/ui/list/ListRow'
import { InfoText } from '@/ui/loader/InfoText'
import { ModalTitle } from '@/ui/modal/AnimatedModal'
import { selectPaymentEntry } from '../page/pageEntrySlice'
import { transferCommonActions } from '../transferCommonActions'
import type { TrustedRecipient } from '../trustedRecipients'
import { findTrusted, type TrustedChoice } from './trustedChoice'
import './trusted.css'

const PersonTile = rowTile(PersonIcon)

/**
 * Shows one recipient, with a line for each detail that has a value. A recipient without a name
 * gets a general title.
 */
function Row({ recipient, onPick }: { readonly recipient: TrustedRecipient; readonly onPick: () => void }) {
  const translate = useTranslator()
  const { name, confirmed } = recipient
  // Replaces the boolean by a word. A plain false would be dropped by the filter below, and the
  // line about confirmation would be missing for just those recipients who aren't confirmed.
  const values = { ...recipient, confirmed: translate(confirmed ? 'common/yes' : 'common/no') }
  // The array sets the order of the lines. A recipient with no `inn` shows number, bic and
  // confirmed.
  const lines = (['number', 'inn', 'bic', 'confirmed'] as const).filter(line => values[line])
  return (
    <ListRow
      picture={PersonTile}
      title={
        name
          ? translate('trustedPaymentsRecipients/receiver', name)
          : translate('trustedPaymentsRecipients/receiver/empty')
      }
      text={lines.map(line => (
        <span key={line} className="ryx-trusted__line">
          {translate(`trustedPaymentsRecipients/${line}`)}: {groupedNumber(values[line] ?? '')}
        </span>
      ))}
      onClick={onPick}
    />
  )
}

function Choice({ pageId, recipients, onSetTrustedRecipient }: TrustedChoice) {
  // Kept under `pageId` and not in local state, so closing the modal doesn't in itself reset them,
  // and pages don't share a search.
  const { trustedRecipientsSearchText: text, trustedRecipientsOnlyConfirmedSwitcher: onlyConfirmed } = useSelector(
    state => selectPaymentEntry(state, pageId),
  )
  const found = findTrusted(recipients, text, onlyConfirmed)
  // The event that fills the form is sent first, so the page's own callback runs after it. That
  // callback is optional.
  const pick = (recipient: TrustedRecipient) => {
    transferCommonActions.setTrustedRecipient(pageId, recipient)
    onSetTrustedRecipient?.(recipient)
    modalActions.closeModal()
  }
  return (
    <div className="ryx-trusted">
      <ModalTitle>
        <Text k="trustedPaymentsRecipients/header" />
      </ModalTitle>
      <SearchBar value={text} onChange={typed => transferCommonActions.setTrustedRecipientsSearchText(pageId, typed)} />
      <SwitchField
        switch
        id="onlyConfirmed"
        value={onlyConfirmed}
        labelText="trustedPaymentsRecipients/approvedOnly"
        onSwitch={() => transferCommonActions.setTrustedRecipientsOnlyConfirmedSwitcher(pageId, !onlyConfirmed)}
      />
      {found.length > 0 ? (
        <ul>
          {found.map(recipient => (
            <Row key={recipient.id} recipient={recipient} onPick={() => pick(recipient)} />
          ))}
        </ul>
      ) : (
        <InfoText>
          <Text k="trustedPaymentsRecipients/notFound" />
        </InfoText>
      )}
    </div>
  )
}

/**
 * Separate from `Choice`, whose selector needs a `pageId`. With no choice, or one with no
 * recipients, nothing is rendered; a search without matches is handled inside `Choice`, which then
 * shows a message.
 */
export function TrustedRecipientsPicker() {
  const choice = useSelector(({ modal }) => modal.data?.trusted)
  return choice?.recipients.length ? <Choice {...choice} /> : null
}
