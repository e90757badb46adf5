import styles from './phone.css?inline'

type Child = Node | string

export function element<Tag extends keyof HTMLElementTagNameMap>(
  tag: Tag,
  properties: Partial<HTMLElementTagNameMap[Tag]> = {},
  ...children: readonly Child[]
): HTMLElementTagNameMap[Tag] {
  const made = Object.assign(document.createElement(tag), properties)
  made.append(...children)
  return made
}

export const button = (text: string, onclick: () => void, className = '') =>
  element('button', { type: 'button', onclick, className }, text)

let root: ShadowRoot | undefined

/** Beside the body and with styles of its own, so that no window of the client covers or silences it. */
export function phoneLayer(): ShadowRoot {
  if (root) return root
  const host = document.documentElement.appendChild(element('div'))
  for (const type of ['keydown', 'click', 'focusin']) host.addEventListener(type, event => event.stopPropagation())
  root = host.attachShadow({ mode: 'open' })
  root.append(element('style', {}, styles))
  return root
}

/** A dialog of the phone. It gives what its content has answered, or nothing when it was cancelled. */
export function ask<Answer>(
  title: string,
  content: (answer: (value: Answer) => void) => readonly Child[],
  cancelText = 'Отмена',
): Promise<Answer | undefined> {
  return new Promise(resolve => {
    const end = (value?: Answer) => {
      dialog.close()
      dialog.remove()
      resolve(value)
    }
    const dialog = element(
      'dialog',
      { ariaLabel: title, onclose: () => end() },
      element('h2', {}, title),
      ...content(end),
      button(cancelText, () => end(), 'plain'),
    )
    phoneLayer().append(dialog)
    dialog.showModal()
  })
}

export interface Sample<Answer> {
  readonly name: string
  readonly text: string
  readonly answer: Answer
}

/** In place of the camera's picture: what it would read is typed, or taken from a table. */
export const askScan = <Answer>(
  title: string,
  label: string,
  samples: readonly Sample<Answer>[],
  read: (text: string) => Answer,
) =>
  ask<Answer>(title, answer => {
    const field = element('input', { required: true, autocomplete: 'off' })
    const onsubmit = (event: Event) => {
      event.preventDefault()
      answer(read(field.value.trim()))
    }
    const rows = samples.map(sample =>
      element(
        'button',
        { type: 'button', className: 'sample', onclick: () => answer(sample.answer) },
        sample.name,
        element('small', {}, sample.text),
      ),
    )
    return [
      element('form', { onsubmit }, element('label', {}, label, field), element('button', {}, 'Считать')),
      ...rows,
    ]
  })
