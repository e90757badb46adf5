/*
 * Shows the chat as a full page: a header with a back button, the messages, the input bar and an
 * alert for errors. The page picks the chat service from the store's state, and one `Conversation`
 * per mounted chat turns that service into a snapshot of messages. The list and the input bar draw
 * the snapshot and send the visitor's actions back through the conversation's methods. Opening
 * starts in an effect after the first render, and unmounting leaves the service.
 */
import { useEffect, useState, useSyncExternalStore } from 'react'
import { useSelector } from '@/core/store/hooks'
import { mergeModifiers } from '@/core/utils/classNames'
import { localize, Text, useTranslator } from '@/i18n/localize'
import { ChevronLeftIcon } from '@/icons/controls/ChevronLeftIcon'
import { backButton } from '@/navigation/backButton'
import { AppLoader } from '@/platform/loader/appLoader'
import { ModalTitle } from '@/ui/modal/AnimatedModal'
import { CenteredModal } from '@/ui/modal/CenteredModal'
import type { ChatService } from '../adapters/ChatAdapter'
import { livetexChatService } from '../adapters/livetexChatService'
import { webimChatService } from '../adapters/webimChatService'
import { ChatConfig } from '../ChatConfig'
import { webimActions } from '../chatSlices'
import { ChatInputBar } from './ChatInputBar'
import { ChatMessageList } from './ChatMessageList'
import { Conversation } from './Conversation'
import './chat.css'

/**
 * The error in the store is what opens this alert, so closing it has to reset the error to null.
 */
function ErrorAlert() {
  const error = useSelector(({ webim }) => webim.error)
  return (
    <CenteredModal open={Boolean(error)} onClose={() => webimActions.setError(null)}>
      <ModalTitle>{localize.serverKey(error ?? '')}</ModalTitle>
    </CenteredModal>
  )
}

function OpenChat({ service }: { readonly service: ChatService }) {
  // The initializer runs once per mount, so later renders keep the same messages and the same
  // `watch` function; a new one would make React subscribe again.
  const [conversation] = useState(() => new Conversation(service))
  // `read` returns the same object until the conversation replaces it, as React requires of a
  // snapshot.
  const { operatorTyping, ...list } = useSyncExternalStore(conversation.watch, conversation.read)
  useEffect(() => {
    // `open` catches a failed start itself, so the page loader is finished in that case too.
    void conversation.open().then(() => AppLoader.finishPageLoading())
    return () => service.leave()
  }, [conversation, service])
  return (
    <>
      <ChatMessageList {...list} loadMore={conversation.loadMore} onButton={conversation.sendKeyboardRequest} />
      <ChatInputBar
        operatorTyping={operatorTyping}
        tools={service.tools}
        onSend={conversation.sendMessage}
        onTyping={conversation.typingMessage}
        onFile={conversation.sendFile}
      />
    </>
  )
}

/** The chat of the phone's app. Its route exists only while a chat service is available. */
export function ChatPage() {
  const service = useSelector(state =>
    new ChatConfig(state).isAvaliableLiveTex ? livetexChatService : webimChatService,
  )
  const isTyping = useSelector(({ app }) => app.isKeyboardOpened)
  // Serves as the `key` of the open chat: a sign-in or sign-out remounts it, which leaves the
  // service and begins a conversation with an empty list.
  const isSignedIn = useSelector(({ app }) => app.userIsAuthorized)
  const translate = useTranslator()
  return (
    <div className={mergeModifiers('ryx-chat', isTyping && 'bottom-bound')}>
      <header className="ryx-chat__head">
        <button
          type="button"
          className="ryx-round-button"
          aria-label={translate('common/back')}
          onClick={() => backButton.goBack()}
        >
          <ChevronLeftIcon />
        </button>
        <h1>
          <Text k="chat/chatWithBank" />
        </h1>
      </header>
      <OpenChat key={String(isSignedIn)} service={service} />
      <ErrorAlert />
    </div>
  )
}
