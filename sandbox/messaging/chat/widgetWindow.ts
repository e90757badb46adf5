/*
 * Builds the chat window that the widget scripts share and connects it to a Talk. A sent text goes
 * to the Talk, whose events redraw the log or change the status line. open, close and
 * changeVisitor share host, talk and visitor: host is set only while the window is open, and talk
 * outlives it, so that a reopened window shows the same conversation.
 */
import { button, element } from '../../phone/dialogs'
import { type Message, Talk } from './operator'

const styles = `
  section { position: fixed; right: 12px; bottom: 12px; z-index: 1000; display: grid; grid-template: auto 1fr auto auto / 100%;
    width: min(360px, 100vw - 24px); height: min(520px, 80vh); border-radius: 12px; overflow: hidden;
    font: 15px/1.35 system-ui, sans-serif; color: #222; background: #fff; box-shadow: 0 8px 40px #0005 }
  header, form { display: flex; align-items: center; justify-content: space-between; gap: 8px; padding: 8px 12px }
  header { color: #fff; background: #2d6a4f }
  button, input { min-height: 36px; font: inherit }
  input { flex: 1; min-width: 0 }
  div { padding: 0 12px; overflow: auto }
  small { min-height: 20px; padding: 0 12px }
  p { width: fit-content; max-width: 80%; padding: 6px 10px; border-radius: 10px; overflow-wrap: anywhere; background: #eee }
  p.own { margin-left: auto; background: #d8f3dc }
  img { max-width: 100% }`

/** The window of a service's web widget. Nothing of it is on the page until it is opened. */
export function widgetWindow(title: string) {
  let host: HTMLElement | undefined
  let talk: Talk | undefined
  let visitor = { id: `guest-${Date.now()}`, name: '' }
  // Created once and moved into each new window, so the Talk can write to it even while none is
  // open.
  const log = element('div', { role: 'log' })
  const status = element('small')

  const row = ({ sender, text = '', url }: Message) =>
    element('p', { className: sender ? '' : 'own' }, url ? element('img', { src: url, alt: text }) : text)
  function draw() {
    log.replaceChildren(...(talk?.history(100) ?? []).map(row))
    log.scrollTop = log.scrollHeight
  }
  const tell = (text: string) => status.replaceChildren(text)

  function close() {
    host?.remove()
    host = undefined
  }

  function open() {
    if (host) return
    // Passing no onDelete tells Talk that this window has neither buttons nor deletions.
    talk ??= new Talk(`${title}:${visitor.id}`, visitor.name, {
      onMessage: draw,
      onTyping: isTyping => tell(isTyping ? 'Оператор печатает…' : ''),
      onBan: () => tell('Вы заблокированы'),
    })
    const field = element('input', { ariaLabel: 'Сообщение', required: true, autocomplete: 'off' })
    const onsubmit = (event: Event) => {
      event.preventDefault()
      if (talk?.send({ text: field.value })) field.value = ''
      else tell('Сообщение не отправлено')
      // onMessage reports the operator's messages only, so the visitor's own needs this call.
      draw()
    }
    const head = element('header', {}, title, button('Закрыть', close))
    const form = element('form', { onsubmit }, field, element('button', {}, 'Отправить'))
    host = document.body.appendChild(element('div'))
    // The shadow root keeps the bare tag selectors of the styles away from the page.
    host
      .attachShadow({ mode: 'open' })
      .append(element('style', {}, styles), element('section', { ariaLabel: title }, head, log, status, form))
    // Drawn after joining the page, since a detached log has no height to scroll.
    draw()
    field.focus()
  }

  /** Without a name the visitor is a new guest. */
  function changeVisitor(name = '') {
    close()
    // Otherwise a running timer of the old talk would show its typing status to the next visitor.
    talk?.end()
    talk = undefined
    tell('')
    visitor = { id: name || `guest-${Date.now()}`, name }
  }

  return { open, close, changeVisitor }
}
