/*
 * Draws one chat message as a row. The message's `type` selects a body component from a map, and
 * every body receives the same props as the row, so the button callback passes through untouched
 * to the one body that uses it. Below the body comes a note with the operator's name and, once the
 * message is confirmed, its time. Apart from the loading state of a picture, nothing is kept here.
 */
import { type ComponentType, memo, useState } from 'react'
import { mergeModifiers } from '@/core/utils/classNames'
import { dayjs } from '@/i18n/dates/dayjs'
import { TIME_ONLY_WITHOUT_SECONDS } from '@/i18n/dates/patterns'
import { useTranslator } from '@/i18n/localize'
import { OutsideLink } from '@/ui/text/OutsideLink'
import type { ChatMessage } from '../adapters/chatMessage'

export type OnButton = (chatId: string, buttonId: string) => unknown

interface MessageProps {
  readonly message: ChatMessage
  readonly onButton: OnButton
}

/**
 * `text` may be one string or a list of strings and links; wrapping it in an array and flattening
 * makes both a list. A missing text gives an empty paragraph.
 */
const Words = ({ message: { text = '' } }: MessageProps) => (
  <p className="ryx-chat-message__text">
    {[text].flat().map((part, place) =>
      typeof part === 'string' ? (
        part
      ) : (
        // biome-ignore lint/suspicious/noArrayIndexKey: the parts have no ids
        <OutsideLink key={place} href={part.url}>
          {part.linkText}
        </OutsideLink>
      ),
    )}
  </p>
)

function Picture({ message: { url, thumbUrl, imageWidth, imageHeight } }: MessageProps) {
  // Becomes a CSS modifier of the picture; 'failed' also switches the alternative text to the
  // download error.
  const [state, setState] = useState<'loading' | 'loaded' | 'failed'>('loading')
  const translate = useTranslator()
  return (
    <OutsideLink href={url}>
      <img
        className={mergeModifiers('ryx-chat-message__picture', state)}
        src={thumbUrl ?? url}
        width={imageWidth}
        height={imageHeight}
        referrerPolicy="no-referrer"
        alt={translate(state === 'failed' ? 'common/downloadError' : 'chat/attachment')}
        onLoad={() => setState('loaded')}
        onError={() => setState('failed')}
      />
    </OutsideLink>
  )
}

/**
 * The link shows the address when the text is empty or is a list of parts.
 */
const AttachedFile = ({ message: { url, text } }: MessageProps) => (
  <OutsideLink href={url}>{(typeof text === 'string' && text) || url}</OutsideLink>
)

function Buttons({ message: { keyboard, currentChatID = '' }, onButton }: MessageProps) {
  // Once an answer exists, all the buttons are disabled and the chosen one stays marked: with the
  // answer 'b' to 'a' and 'b', neither can be tapped and 'b' is pressed.
  const chosen = keyboard?.keyboardResponse?.buttonID
  return keyboard?.buttons?.map(({ id, text }) => (
    <button
      key={id}
      type="button"
      className={mergeModifiers('ryx-chat-message__button', id === chosen && 'selected')}
      aria-pressed={id === chosen}
      disabled={chosen !== undefined}
      onClick={() => onButton(currentChatID, id)}
    >
      {text}
    </button>
  ))
}

const bodies = new Map<string, ComponentType<MessageProps>>(
  Object.entries({
    text: Words,
    sending: Words,
    formatted: Words,
    image: Picture,
    file: AttachedFile,
    buttons: Buttons,
  }),
)

export const ChatMessageRow = memo((props: MessageProps) => {
  const { type, sender, isSystem, operator, confirmed, timestamp } = props.message
  // A type that is not in the map leaves the body out, but the note is still drawn.
  const Body = bodies.get(type)
  const author = [operator?.firstname, operator?.lastname].filter(Boolean).join(' ')
  return (
    <div className={mergeModifiers('ryx-chat-message', isSystem ? 'system' : sender ? 'in' : 'out')}>
      {Body && <Body {...props} />}
      <p className="ryx-chat-message__note">
        {author && <span>{author}</span>}
        {confirmed && <span>{dayjs(timestamp).format(TIME_ONLY_WITHOUT_SECONDS)}&nbsp;✓</span>}
      </p>
    </div>
  )
})
