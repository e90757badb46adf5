/*
 * Puts a dialog in the confirmation state that offers a PIN change or a way out. It takes its
 * content from here in full, texts and buttons alike, and asks the server nothing.
 */
import { confirmationSlice } from '@/confirmation/confirmationSlice'
import { localize, Text } from '@/i18n/localize'
import { localizeText } from '@/i18n/translate'
import { modalActions } from '@/platform/modal/modalSlice'
import { Button } from '@/ui/button/Button'
import type { CardProps } from '../cardProps'
import { openCard } from '../window/openCard'

/** Offers to change a forgotten PIN, since that needs no new card. */
export function showChangePinWarning({ product: card, isOnRoute }: CardProps) {
  const close = () => confirmationSlice.closeConfirmationDialog()
  // Closes the dialog first, so it does not stay open over the PIN page. On a route the card's
  // window has to be opened at that page; elsewhere it is enough to switch the modal's page.
  const changePin = () => {
    close()
    if (isOnRoute) openCard(card.id, 'manage/changePin')
    else modalActions.setPage('manage/changePin', { forceRedirect: true })
  }
  // The buttons are given as elements with their own handlers, so the token stays empty: neither
  // handler uses it.
  confirmationSlice.showConfirmationDialog({
    params: {
      type: 'doc',
      title: localize('cards/reissue/reissueStatement'),
      isQuestionnaireStepNeeded: true,
      questionnaireButtons: (
        <>
          <Button onClick={changePin} text={<Text k="cards/reissue/changePin" />} />
          <Button classModifiers="third" onClick={close} text={<Text k="common/close" />} />
        </>
      ),
    },
    response: {
      confirm: { confirmType: 'questionnaire', confirmToken: '' },
      messages: [localizeText('cards/reissue/changePinText'), localizeText('cards/reissue/changePinNote')],
    },
  })
}
