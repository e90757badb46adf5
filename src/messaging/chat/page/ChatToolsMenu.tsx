/*
 * Offers the extra actions of a chat in a modal window opened by a round button. One state value
 * says which view is shown: the menu, the operator's rating or the form for sending the dialog by
 * email. The menu rows switch to the other two views, and each of those hands its result to the
 * given `tools` and then closes the window.
 */
import { useState } from 'react'
import { useSelector } from '@/core/store/hooks'
import { mergeModifiers } from '@/core/utils/classNames'
import { SendEmailForm } from '@/documents/SendEmailForm'
import { Text, useTranslator } from '@/i18n/localize'
import { EmailIcon } from '@/icons/contacts/EmailIcon'
import { FavouriteIcon } from '@/icons/controls/FavouriteIcon'
import { MoreIcon } from '@/icons/controls/MoreIcon'
import { rowTile } from '@/icons/tiles/tile'
import { Button } from '@/ui/button/Button'
import { ListRow } from '@/ui/list/ListRow'
import { ModalTitle } from '@/ui/modal/AnimatedModal'
import { ModalContainer } from '@/ui/modal/ModalContainer'
import type { ChatTools } from '../adapters/ChatAdapter'

const stars = [1, 2, 3, 4, 5]
const ratingPicture = rowTile(FavouriteIcon)
const emailPicture = rowTile(EmailIcon)
/**
 * The keys name the views and also form the type of the state below, so a new view starts with an
 * entry here; the values are the window's titles and the labels of the menu rows.
 */
const titles = { menu: 'chat/chat', rating: 'chat/rateOperator', email: 'chat/sendDialogToEmail' } as const

function Rating({ onRate }: { readonly onRate: (rate: number) => void }) {
  // Without an operator the button is disabled and its text says why, though the stars can still
  // be tapped.
  const hasOperator = useSelector(({ webim }) => webim.operator !== null)
  // Zero means that no star has been tapped. With 4, the stars 1 to 4 are drawn as active, but
  // just the fourth counts as pressed. The choice is lost when this view closes, because the
  // component is unmounted.
  const [rated, rate] = useState(0)
  return (
    <>
      <div className="ryx-chat__stars">
        {stars.map(star => (
          <button
            key={star}
            type="button"
            className={`ryx-round-button ${mergeModifiers('ryx-chat__star', star <= rated && 'active')}`}
            aria-label={String(star)}
            aria-pressed={star === rated}
            onClick={() => rate(star)}
          >
            <FavouriteIcon width={32} />
          </button>
        ))}
      </div>
      <Button disabled={!hasOperator} onClick={() => onRate(rated)}>
        <Text k={hasOperator ? 'chat/rateOperator' : 'chat/noOperator'} />
      </Button>
    </>
  )
}

export function ChatToolsMenu({ tools }: { readonly tools: ChatTools }) {
  // Undefined means closed. The window's title and content both follow from this value, so they
  // cannot disagree.
  const [shown, show] = useState<keyof typeof titles>()
  const close = () => show(undefined)
  return (
    <>
      <button
        type="button"
        className="ryx-round-button"
        aria-label={useTranslator()('chat/tools')}
        aria-haspopup="dialog"
        onClick={() => show('menu')}
      >
        <MoreIcon />
      </button>
      <ModalContainer isOpen={shown !== undefined} onRequestClose={close}>
        <ModalTitle>{shown && <Text k={titles[shown]} />}</ModalTitle>
        {shown === 'menu' && (
          <ul>
            <ListRow picture={ratingPicture} title={<Text k={titles.rating} />} onClick={() => show('rating')} />
            <ListRow picture={emailPicture} title={<Text k={titles.email} />} onClick={() => show('email')} />
          </ul>
        )}
        {shown === 'rating' && (
          <Rating
            onRate={rate => {
              // The window closes at once, without waiting for the outcome of the call.
              tools.rateOperator(rate)
              close()
            }}
          />
        )}
        {shown === 'email' && (
          <SendEmailForm
            placeholder="address/emailPrompt"
            buttonText="chat/sendDialog"
            onSend={address => {
              tools.sendDialogToEmail(address)
              close()
            }}
          />
        )}
      </ModalContainer>
    </>
  )
}
