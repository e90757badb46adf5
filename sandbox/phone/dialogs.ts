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

/** A layer outside the body, with its own styles, so that the client's windows neither cover nor disable it. */
export function phoneLayer(): ShadowRoot {
  if (root) return root
  const host = document.documentElement.appendChild(element('div'))
  for (const type of ['keydown', 'click', 'focusin']) host.addEventListener(type, event => event.stopPropagation())
  root = host.attachShadow({ mode: 'open' })
  root.append(element('style', {}, styles))
  return root
}

/** Shows a dialog of the phone. Resolves to the answer, or to undefined if it was cancelled. */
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

/** Stands in for scanning with the camera: the text is typed or chosen from a list. */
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
