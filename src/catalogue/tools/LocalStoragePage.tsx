/*
 * Lists the keys of the browser's local storage and lets the user view, write and remove their
 * values as plain text. Choosing a key fills the form, and saving or removing works on the key
 * that the form holds then, chosen or typed. Both read the storage again before they report
 * success and refresh the list.
 */
import { useState } from 'react'
import { safeStorage } from '@/core/storage/webStorage'
import { InputField } from '@/forms/fields/InputField'
import { BoundForm } from '@/forms/state/BoundForm'
import { declareForm } from '@/forms/state/declareForm'
import { SubmitButton } from '@/forms/state/SubmitButton'
import { popupService } from '@/platform/dialogs/popupService'
import { HeaderBlock } from '@/ui/blocks/HeaderBlock'
import { Button } from '@/ui/button/Button'
import { ListRow } from '@/ui/list/ListRow'
import { Page } from '@/ui/page/Page'

const form = declareForm<Readonly<Record<'name' | 'value', string>>>('LocalStoragePage')
/**
 * Passed as a function, so this line doesn't touch `localStorage` itself: access can throw where
 * the browser blocks it.
 */
const storage = safeStorage(() => localStorage)

const tell = (title: string, text: string) => void popupService.showAlert({ title, text })
const refuse = (text: string) => tell('Ошибка', text)

/**
 * Changes both fields together, so that the value shown belongs to the key that a save would
 * overwrite.
 */
function choose(name: string) {
  form.change('name', name)
  form.change('value', storage.read(name))
}

/** The texts of the local storage, unchanged. */
export function LocalStoragePage() {
  // React calls `storage.keys` once, for the first render. Later changes show only through
  // `setList`.
  const [list, setList] = useState(storage.keys)

  function save({ name = '', value = '' }) {
    if (!name) return refuse('Элемент не выбран')
    storage.write(name, value)
    // The value is compared with what is really stored, so a write that didn't take is reported
    // and the list stays as it was.
    if (storage.read(name) !== value) return refuse('Новое значение не было сохранено')
    tell('Сохранено', 'Новое значение сохранено')
    setList(storage.keys())
  }

  async function remove() {
    // This button doesn't submit the form, so the key is read from the form directly, before the
    // question is asked.
    const { name } = form.values()
    if (!name) return refuse('Элемент не выбран')
    const question = {
      title: 'Удаление из localStorage',
      text: 'Вы действительно хотите удалить выбранный элемент?',
      confirm: 'Удалить',
    }
    if (!(await popupService.askYesOrNo(question))) return
    storage.remove(name)
    if (storage.read(name)) return refuse('Не удалось удалить значение')
    tell('Удаление', 'Элемент успешно удалён из локального хранилища')
    setList(storage.keys())
  }

  return (
    <BoundForm form={form} className="ryx-page" onSubmit={save}>
      <Page>
        <InputField name={form.fields.name} labelText={<span>Ключ</span>} />
        <InputField name={form.fields.value} labelText={<span>Значение</span>} multiline />
        <SubmitButton>Сохранить</SubmitButton>
        <Button classModifiers="second" onClick={remove}>
          Удалить
        </Button>
        <HeaderBlock header="Локальное хранилище">
          <ul>
            {list.map(name => (
              <ListRow key={name} title={name} onClick={() => choose(name)} />
            ))}
          </ul>
        </HeaderBlock>
      </Page>
    </BoundForm>
  )
}
