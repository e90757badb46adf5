/*
 * Asks the bank for a card's full number or its code and shows the answer in an alert. Both
 * requests go through `showSecret`, which handles the loader, a failed request and a change of
 * customer, while the caller's `read` turns a good reply into what is shown. The code's reply may
 * also carry the number of requests left, which is written back to the list of cards, so that the
 * card's details can use it.
 */
import type { ReactNode } from 'react'
import { apiClient } from '@/core/api/apiClient'
import { path } from '@/core/api/path'
import { dataIds } from '@/core/data/dataIds'
import { selectData } from '@/core/data/dataSlice'
import { updateData } from '@/core/data/fetchData'
import { sameCustomer } from '@/core/store/reset'
import { getState } from '@/core/store/store'
import type { TextKey } from '@/i18n/dictionary'
import { localize, Text } from '@/i18n/localize'
import { cardNumberFull } from '@/i18n/numbers/productNumbers'
import { popupService } from '@/platform/dialogs/popupService'
import { AppLoader } from '@/platform/loader/appLoader'
import { selectCards } from '@/products/cardModel'

interface SecretReply {
  readonly result?: boolean
  readonly messages?: readonly string[]
  readonly cardNumber?: string
  readonly cvv2Code?: string
  readonly attemptsRemaining?: number
}

/** A dialog's text is kept in the state and in the action log, so the secret is passed inside a function. */
const Secret = ({ draw }: { readonly draw: () => ReactNode }) => draw()

/**
 * A failed request becomes an undefined reply, so it ends in the same alert as a refusal. The
 * bank's own messages are preferred there, and the `failure` text stands in when there are none.
 */
async function showSecret(url: string, title: TextKey, failure: TextKey, read: (reply: SecretReply) => ReactNode) {
  // Taken before the request, so that it can be compared after the wait. If another customer has
  // come meanwhile, the reply is dropped and neither shown nor stored. The loader is hidden before
  // that check, or it would stay on the screen.
  const isSameCustomer = sameCustomer()
  AppLoader.showPageLoader()
  const reply = await apiClient.get<SecretReply | undefined>(url).catch(() => undefined)
  void AppLoader.hidePageLoader()
  if (!isSameCustomer()) return

  // `read` runs once, here, and not inside `draw`, which runs whenever `Secret` renders. For the
  // code it also updates the store, and that must not happen during rendering.
  const shown = reply?.result && read(reply)
  const refusal = reply?.messages?.length ? reply.messages : localize(failure)
  void popupService.showAlert({ title: localize(title), text: shown ? <Secret draw={() => shown} /> : refusal })
}

export const getCardNumberFull = (cardId: string) =>
  showSecret(path`v1/cards/${cardId}/fullNumber`, 'cards/fullCardNumberLabel', 'cards/fullCardNumberFail', reply =>
    cardNumberFull(reply.cardNumber?.replace(/\s/g, '')),
  )

/**
 * Puts the new count into a copy of this one card and leaves the other cards as they are. The
 * field with the code in `detailBlocks` takes its hint and its link from this count.
 */
function keepAttempts(cardId: string, cvv2ReceiveAttemptsRemaining: number) {
  const list = selectCards(getState()).data.map(card =>
    card.id === cardId ? { ...card, cvv2ReceiveAttemptsRemaining } : card,
  )
  updateData(dataIds.CARDS, { list })
}

/** Where the bank doesn't count the requests, none left means nothing. */
function requestsLeft(left: number | undefined) {
  // With 2 left the text names the 2. With 0 left it says that this was the last time, provided
  // that the setting is enabled. An undefined count, or 0 without the setting, gives the text
  // without a limit.
  if (left) return <Text k="cards/cardCVVInfoMessageWithLimit" args={[left]} />
  const areCounted = selectData(dataIds.CONFIGS)(getState()).cardInfo?.receiveCVV2Limit?.enabled
  const isLast = areCounted && left === 0
  return <Text k={isLast ? 'cards/cardCVVInfoMessageLast' : 'cards/cardCVVInfoMessageWithoutLimit'} />
}

export const getCardCVV = (cardId: string) =>
  showSecret(
    path`v1/cards/${cardId}/cvv2`,
    'cards/cardCVVLabel',
    'cards/cardCVVFail',
    ({ cvv2Code, attemptsRemaining: left }) => {
      // Zero has to be stored too, since it is what closes the link to the code, so the test is
      // for undefined and not for a falsy value.
      if (left !== undefined) keepAttempts(cardId, left)
      return (
        <>
          <p>
            <strong>
              <Text k="cards/cardCVVValueMessage" args={[cvv2Code]} />
            </strong>
          </p>
          <p>{requestsLeft(left)}</p>
        </>
      )
    },
  )
