/*
 * Renders the foot of the chat: the operator's typing line and a form for text, files and photos.
 * The text lives in local state, and each change is also passed to useTypingReports, which limits
 * how often onTyping is called. Submitting hands the text to onSend, whose answer decides whether
 * the field is emptied. Files and photos bypass the text and go to onFile by their address.
 */
import { type FormEvent, useEffect, useRef, useState } from 'react'
import { FileInput } from '@/forms/attachments/FileInput'
import { Text, useTranslator } from '@/i18n/localize'
import { ArrowRightIcon } from '@/icons/controls/ArrowRightIcon'
import { AttachIcon } from '@/icons/documents/AttachIcon'
import { CameraIcon } from '@/icons/settings/CameraIcon'
import type { ChatTools } from '../adapters/ChatAdapter'
import { ChatToolsMenu } from './ChatToolsMenu'
import { addressForChat, photoForChat } from './chatFiles'

const typingPause = 500

interface ChatInputBarProps {
  readonly operatorTyping: boolean
  readonly tools: ChatTools | undefined
  /** Returns whether the text was sent. */
  readonly onSend: (text: string) => Promise<boolean>
  readonly onTyping: (text: string) => unknown
  readonly onFile: (address: string) => unknown
}

/** Reports the first key at once, and the whole text after a pause. */
function useTypingReports(report: (text: string) => unknown) {
  const timer = useRef<ReturnType<typeof setTimeout>>(undefined)
  // Leaving the page drops a report that is still waiting.
  useEffect(() => () => clearTimeout(timer.current), [])
  return (text: string) => {
    // No timer means that no typing is under way. Keys at 0, 200 and 400 ms give a report at 0 and
    // another at 900, with the last text.
    if (timer.current === undefined) report(text)
    clearTimeout(timer.current)
    timer.current = setTimeout(() => {
      // Without this reset, the first key after a pause would no longer be reported at once.
      timer.current = undefined
      report(text)
    }, typingPause)
  }
}

export function ChatInputBar({ operatorTyping, tools, onSend, onTyping, onFile }: ChatInputBarProps) {
  const translate = useTranslator()
  const [text, setText] = useState('')
  const [isSending, setSending] = useState(false)
  const chooser = useRef<HTMLInputElement>(null)
  const reportTyping = useTypingReports(onTyping)

  async function send(event: FormEvent) {
    event.preventDefault()
    // Submitting again during a sending does nothing, so a text isn't sent twice. A text of spaces
    // alone is refused, but any other goes out with its spaces.
    if (isSending || !text.trim()) return
    setSending(true)
    // Compares with the field's present text, not the one from the submit: if "Привет" was sent
    // and "Привет и ещё" stands there now, it stays.
    if (await onSend(text)) setText(now => (now === text ? '' : now))
    setSending(false)
  }
  // No address means that there is nothing to send, as for a file that is too large.
  const sendFile = (address: string | undefined) => address && onFile(address)

  return (
    <div className="ryx-chat__foot">
      <p role="status" className="ryx-chat__typing">
        {operatorTyping && <Text k="chat/operatorTyping" />}
      </p>
      <div className="ryx-chat__bar">
        <form onSubmit={send}>
          <button
            type="button"
            className="ryx-round-button"
            aria-label={translate('attachments/chooseFile')}
            onClick={() => chooser.current?.click()}
          >
            <AttachIcon />
          </button>
          <FileInput ref={chooser} onFiles={([file]) => addressForChat(file).then(sendFile)} />
          <button
            type="button"
            className="ryx-round-button"
            aria-label={translate('chat/takePhoto')}
            onClick={() => photoForChat().then(sendFile)}
          >
            <CameraIcon />
          </button>
          <input
            className="ryx-chat__input"
            aria-label={translate('chat/enterMessage')}
            placeholder={translate('chat/enterMessage')}
            autoComplete="off"
            enterKeyHint="send"
            value={text}
            onChange={({ target }) => {
              setText(target.value)
              reportTyping(target.value)
            }}
          />
          {text && (
            <button
              type="submit"
              id="sendMessageBtn"
              className="ryx-round-button ryx-chat__send"
              aria-label={translate('common/send')}
              aria-busy={isSending}
            >
              <ArrowRightIcon />
            </button>
          )}
        </form>
        {!text && tools && <ChatToolsMenu tools={tools} />}
      </div>
    </div>
  )
}
