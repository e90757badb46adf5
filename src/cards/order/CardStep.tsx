/*
 * Puts together the first step of an order from blocks that appear according to the terms of the
 * card, the kind of order and the store. Credit orders get CreditConditions, the others get
 * DebitBlocks, and the remaining blocks are common to both. Of the program's requisite groups only
 * those of step 0 are drawn here; CardRequestForm draws the later ones itself.
 */
import { useSelector } from '@/core/store/hooks'
import { NotClearAttachedFileOnMount } from '@/forms/attachments/AttachmentsFormField'
import { groupsBySteps } from '@/forms/requisites/CreditProgramRequisiteGroups'
import { DynamicFieldGroup } from '@/forms/requisites/DynamicFieldsList'
import { ProductNeeded } from '@/products/pickers/ProductNeeded'
import { CardDeliveryBlock } from '../delivery/CardDeliveryBlock'
import { CardImageBlock } from './blocks/CardImageBlock'
import { CardInfoBlock, TermsLink } from './blocks/CardInfoBlock'
import { CardRequestSmsBlock } from './blocks/CardRequestSmsBlock'
import { CreditConditions } from './blocks/CreditConditions'
import { FirstPaysBlock } from './blocks/FirstPaysBlock'
import type { OrderProps } from './blocks/orderProps'
import { BlockPassReminderBlock, CodeWordField } from './blocks/secretFields'
import { CardAccountField, CardLimitsBlock, RestTransferField, ServiceSchemeField } from './blocks/servicingFields'
import { cardRequestForm } from './cardRequestSlice'
import { lacksCardAccount, presetRegionOf, showReminderBlock } from './orderSelectors'

/**
 * Used for every kind that is not credit, virtual cards included. The terms work in two
 * directions: the flags that begin with hide remove a block, so the picture and the limits appear
 * when these are unset, while the other flags must be set for their block to appear. An additional
 * card gets the account field even if accountRequired is unset.
 */
function DebitBlocks({ kind, card }: OrderProps) {
  const { terms } = card
  const hasReminder = useSelector(showReminderBlock)
  return (
    <>
      <FirstPaysBlock kind={kind} card={card} />
      {(terms.accountRequired || kind.parentCardId) && <CardAccountField kind={kind} card={card} />}
      {terms.serviceSchemeRequired && <ServiceSchemeField />}
      <TermsLink address={terms.tariffsLink} text="cards/tariffs" />
      {terms.enterAccountDebetAfterClose && <RestTransferField />}
      {!terms.hideUploadImageCard && <CardImageBlock />}
      {hasReminder && <BlockPassReminderBlock kind={kind} />}
      {!terms.hideLimitsOnClientForm && <CardLimitsBlock card={card} />}
      {terms.codeword && <CodeWordField />}
    </>
  )
}

/** The first step of an order: the information and the fields that follow from the terms of the chosen card. */
export function CardStep({ kind, card }: OrderProps) {
  const { terms, program, currencyIsoCode } = card
  const isRegionFixed = useSelector(state => presetRegionOf(state).isFixed)
  const lacksAccount = useSelector(state => lacksCardAccount(state, kind, card))
  // CardRequestSmsBlock is left out for an additional card even when the terms ask for it, and a
  // virtual card has no delivery block. A program without groups for step 0 simply adds no fields,
  // and the rest of the step stays.
  return (
    <>
      <ProductNeeded product={lacksAccount ? 'card' : undefined} currency={currencyIsoCode} />
      <TermsLink address={terms.link} text="cards/serviceTerms" />
      <CardInfoBlock kind={kind} card={card} />
      {!kind.isCredit && <DebitBlocks kind={kind} card={card} />}
      {terms.isCardInformation && !kind.parentCardId && <CardRequestSmsBlock kind={kind} card={card} />}
      {kind.isCredit && <CreditConditions card={card} />}
      <NotClearAttachedFileOnMount value>
        {groupsBySteps(program.requisiteGroups)[0]?.map(group => (
          <DynamicFieldGroup key={group.id} group={group} amountCurrency={currencyIsoCode} hideTitle />
        ))}
      </NotClearAttachedFileOnMount>
      {kind.cardKindId !== 'VIRTUAL' && (
        <CardDeliveryBlock
          form={cardRequestForm.of(kind.formCode)}
          owner="CARD_REQUEST"
          terms={terms}
          isCredit={kind.isCredit}
          isRegionFixed={isRegionFixed}
        />
      )}
    </>
  )
}
