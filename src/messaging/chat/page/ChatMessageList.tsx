/*
 * Shows the conversation as a log, with day headers and a mark above the first new message. While
 * there is more history, a placeholder at the top calls loadMore when it comes into sight. A new
 * last message takes the view to the bottom, while older ones added in front don't.
 */
import { Fragment, useEffect, useLayoutEffect, useRef } from 'react'
import { useToday } from '@/core/utils/useToday'
import { Text, useTranslator } from '@/i18n/localize'
import type { ChatMessage } from '../adapters/chatMessage'
import { ChatMessageRow, type OnButton } from './ChatMessageRow'
import { dateHeaderOf } from './messageList'

interface ChatMessageListProps {
  readonly messages: readonly ChatMessage[]
  readonly firstNewId?: string | undefined
  readonly hasMore: boolean
  readonly loadMore: () => unknown
  readonly onButton: OnButton
}

/** Loads older messages when it becomes visible. */
function OlderMessages({ loadMore }: Pick<ChatMessageListProps, 'loadMore'>) {
  const mark = useRef<HTMLDivElement>(null)
  // An observer also reports once when it starts, so a placeholder already in sight loads at once.
  // The list's length is its key: each added page mounts it afresh, and loading goes on while it
  // stays visible.
  useEffect(() => {
    const sight = new IntersectionObserver(entries => entries.some(one => one.isIntersecting) && loadMore())
    if (mark.current) sight.observe(mark.current)
    return () => sight.disconnect()
  }, [loadMore])
  return <div ref={mark} className="ryx-chat__spinner" />
}

/** Laid out from its bottom, so that older messages are added without moving the visible ones. */
export function ChatMessageList({ messages, firstNewId, hasMore, loadMore, onButton }: ChatMessageListProps) {
  useToday()
  const scroller = useRef<HTMLDivElement>(null)
  const lastId = messages.at(-1)?.id
  // Position 0 is the bottom in this reversed layout. Depending on the last id alone keeps the
  // reader's place when older messages arrive.
  useLayoutEffect(() => {
    if (lastId && scroller.current) scroller.current.scrollTop = 0
  }, [lastId])
  return (
    <div
      ref={scroller}
      role="log"
      aria-label={useTranslator()('chat/chat')}
      // biome-ignore lint/a11y/noNoninteractiveTabindex: the keyboard has to scroll it
      tabIndex={0}
      className="ryx-chat__scroller"
    >
      <div className="ryx-chat__messages">
        {hasMore && <OlderMessages key={messages.length} loadMore={loadMore} />}
        {messages.map((message, place) => {
          // The first message has no predecessor, so it gets a header.
          const day = dateHeaderOf(message, messages[place - 1])
          return (
            <Fragment key={message.id}>
              {message.id === firstNewId && (
                <p className="ryx-chat__new">
                  <Text k="chat/newMessages" />
                </p>
              )}
              {day && <h2 className="ryx-chat__day">{day}</h2>}
              <ChatMessageRow message={message} onButton={onButton} />
            </Fragment>
          )
        })}
      </div>
    </div>
  )
}
