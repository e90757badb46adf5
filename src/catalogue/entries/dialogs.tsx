/*
 * Opens popups through `popupService`: alerts from a table, a question, a prompt, three alerts at
 * once and one that counts down. The service shows the popups, so this component only starts them.
 * Answers to the question and the prompt come back as promises and end up in one line of text
 * below the examples.
 */
import { useState } from 'react'
import { type PopupOptions, popupService } from '@/platform/dialogs/popupService'
import { Button } from '@/ui/button/Button'
import { type CatalogueEntry, Example, Examples } from '../Example'

/**
 * `text` takes one string or an array of lines, and an empty object leaves everything to the
 * defaults.
 */
const alerts: Readonly<Record<string, PopupOptions>> = {
  'an alert with the default texts': {},
  'a success': { iconType: 'success', title: 'popup/success', text: 'Карта •• 4417 разблокирована' },
  'an error with several lines': {
    iconType: 'error',
    title: 'popup/error',
    text: ['Перевод не выполнен.', 'Превышен дневной лимит: 150 000 ₽. Остаток на сегодня — 1 200,50 ₽.'],
  },
  'a long text': { text: 'Условия обслуживания счета изменятся с 1 марта. '.repeat(40) },
}

/**
 * Each click gets its own counter, popup and timer. The text starts at 5, the ticks show 4, 3, 2
 * and 1, and the fifth tick brings the counter to 0 and closes the popup.
 */
function countDown() {
  let seconds = 5
  // A function, so that each call reads the current `seconds`; a plain string would stay at 5.
  const text = () => `Баланс обновится через ${seconds} с`
  const alert = popupService.showAlert({ iconType: 'process', text: text() })
  const timer = setInterval(() => {
    seconds -= 1
    if (seconds > 0) popupService.updatePopup(alert, { text: text() })
    else {
      // Without this the interval would go on below zero and ask to close the same popup every
      // second.
      clearInterval(timer)
      popupService.closePopup(alert)
    }
  }, 1000)
}

function Dialogs() {
  const [answer, setAnswer] = useState('')
  // A rejected promise is taken as a cancellation, whatever its reason. A result of `true` reads
  // 'Ответ: true', and a typed text appears as it was given. Since both examples write to the same
  // state, the later answer replaces the earlier.
  const tell = (promise: Promise<string | true>) =>
    promise.then(
      given => setAnswer(`Ответ: ${given}`),
      () => setAnswer('Отмена'),
    )
  return (
    <Examples>
      {Object.entries(alerts).map(([name, options]) => (
        <Example key={name} name={name}>
          <Button classModifiers="second" onClick={() => popupService.showAlert(options)}>
            Показать
          </Button>
        </Example>
      ))}
      <Example name="a question">
        <Button
          classModifiers="second"
          onClick={() =>
            tell(
              popupService.showConfirm({
                title: 'Заблокировать карту?',
                text: 'Платежи по карте •• 4417 остановятся сразу. Разблокировать её можно здесь же.',
                confirm: 'Заблокировать',
              }),
            )
          }
        >
          Спросить
        </Button>
      </Example>
      <Example name="a line of text">
        <Button
          classModifiers="second"
          onClick={() => tell(popupService.showPrompt({ title: 'Название шаблона', text: 'Как назвать шаблон?' }))}
        >
          Спросить
        </Button>
      </Example>
      <Example name="three that wait for each other">
        <Button
          classModifiers="second"
          onClick={() => {
            // The calls follow one another without waiting for an answer, so putting the three in
            // a queue is left to the service.
            for (const text of ['Первое', 'Второе', 'Третье']) popupService.showAlert({ text })
          }}
        >
          Показать
        </Button>
      </Example>
      <Example name="a countdown that closes itself">
        <Button classModifiers="second" onClick={countDown}>
          Показать
        </Button>
      </Example>
      <p aria-live="polite">{answer}</p>
    </Examples>
  )
}

export const dialogsEntry: CatalogueEntry = { title: 'popupService', Component: Dialogs }
