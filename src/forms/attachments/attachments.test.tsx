/*
 * Tests the attachment fields from the rules for files up to what the customer sees and hears. The
 * server is replaced by mocks of `apiClient.post`, while the store, the form and the dictionary
 * are the real ones. Both kinds of field pass through one scenario, which holds them to the same
 * behaviour although one keeps its files in the store and the other in a form.
 */
import { signInAtSandbox } from '@test/signedIn'
import { act, fireEvent, render, screen } from '@testing-library/react'
import userEvent from '@testing-library/user-event'
import { Provider } from 'react-redux'
import { beforeAll, beforeEach, expect, test, vi } from 'vitest'
import { apiClient } from '@/core/api/apiClient'
import { userActions } from '@/core/session/appSlice'
import { appStore, getState } from '@/core/store/store'
import { loadAllTexts } from '@/i18n/dictionary'
import { popupService } from '@/platform/dialogs/popupService'
import { BoundForm } from '../state/BoundForm'
import { anyField, declareForm } from '../state/declareForm'
import { AttachmentsField } from './AttachmentsField'
import { AttachmentsFormField } from './AttachmentsFormField'
import { attachmentActions, selectAttachments } from './attachmentsSlice'
import { type AttachmentSettings, refusalOf } from './checkFiles'
import { checkPicture } from './checkPicture'
import { FileInput } from './FileInput'

// The expectations below contain Russian texts, so the dictionary has to be there before the first
// render.
beforeAll(loadAllTexts)
// `void` drops the result, because Vitest would treat a returned function as a cleanup.
beforeEach(async () => void (await signInAtSandbox()))

/**
 * Sizes are in bytes, limits in megabytes: 0.5 becomes 524,288.
 */
const sized = (name: string, megabytes: number) => ({ name, size: megabytes * 1_048_576 })

// Three files of 1 MB meet a count of 3 and a total of 3 exactly, so reaching a limit is allowed.
// The first case also shows that letter case and a leading dot don't matter in extensions. An
// empty list and a count of 0 restrict nothing, and a file named just `pdf` has no extension.
// `a.exe` breaks two rules, and its size is the one reported. A text in `errors` replaces the
// usual key.
test.each<[AttachmentSettings, string, string | undefined]>([
  [{ fileExtensions: ['.pdf'], maxOneFileSize: 1, maxAllFilesSize: 3, count: 3 }, 'Scan.PDF', undefined],
  [{ fileExtensions: [], count: 0 }, 'any', undefined],
  [{ fileExtensions: ['PDF'] }, 'pdf', 'attachments/invalidExtension'],
  [{ fileExtensions: ['pdf'], maxOneFileSize: 0.5 }, 'a.exe', 'attachments/fileMaxSizeExceeded'],
  [{ maxAllFilesSize: 2.5, errors: { errorMaximumFileSizes: 'Много' } }, 'a.pdf', 'Много'],
  [{ count: 2 }, 'a.pdf', 'attachments/maxFileCountExceeded'],
])('two files of 1 MB beside a third, under %j as %s: %s', (settings, name, refusal) => {
  expect(refusalOf([sized(name, 1), sized(name, 1)], [sized('old.pdf', 1)], settings)).toBe(refusal)
})

const form = declareForm('Page')
const stored = { fileId: '1', name: 'справка.pdf', size: 1536 }

// The order of the mocked answers drives the test: the first upload fails, the second returns one
// stored file and one refused.
test.each([
  ['of a page', <AttachmentsField key="page" pageName="page" />],
  ['of a form', <AttachmentsFormField key="form" name={anyField('files')} />],
])('the field %s reports a failure, leaves out refused files, and can remove a file', async (_, field) => {
  const alert = vi.spyOn(popupService, 'showAlert').mockResolvedValue(true)
  vi.spyOn(apiClient, 'post')
    .mockRejectedValueOnce(new Error('No line'))
    .mockResolvedValue({ items: [stored, { name: 'virus.pdf', result: false, message: 'Вирус' }] })
  const { container } = render(
    <Provider store={appStore}>
      <BoundForm form={form}>{field}</BoundForm>
    </Provider>,
  )
  // A `change` event on the hidden input stands for the customer's choice. The container is only a
  // fallback for the type, since `querySelector` may give null.
  const choose = () =>
    fireEvent.change(container.querySelector('[type="file"]') ?? container, {
      target: { files: [new File(['a'], 'a.pdf')] },
    })
  choose()
  // The first failure must be reported before the second choice, or the two uploads would overlap.
  await vi.waitUntil(() => alert.mock.calls.length === 1)
  choose()
  const cancel = await screen.findByRole('button', { name: 'Удалить справка.pdf' })
  // A failed request is told by one key, refused files by a list of the server's messages.
  expect(alert.mock.calls.map(([options]) => options?.text)).toEqual(['attachments/uploadError', ['Вирус']])
  expect(container.querySelectorAll('.attachments__file')).toHaveLength(1)
  const heard = () => screen.getByRole('status').textContent?.trim()
  expect(heard()).toBe('Файл прикреплен: справка.pdf')
  // `act` lets React finish the update, so the list and the status can be read at once.
  act(() => cancel.click())
  expect(container.querySelectorAll('.attachments__file')).toHaveLength(0)
  expect(heard()).toBe('Файл удален: справка.pdf')
})

test('the answer to an upload is ignored after the sign-out', async () => {
  let answer = (_: unknown) => {}
  // The promise runs its executor at once, so `answer` is already the real `resolve` when the test
  // calls it.
  vi.spyOn(apiClient, 'post').mockReturnValue(new Promise(resolve => (answer = resolve)))
  const upload = attachmentActions.uploadAttachment(new FormData(), 'writeMail')
  // Signing out while the request is still open is the point of the test: the answer comes after
  // it and must leave the page's list empty.
  userActions.userSignOut()
  answer({ items: [stored] })
  await upload
  expect(selectAttachments(getState(), 'writeMail')).toEqual([])
})

test('JPG allows the type that cameras give their pictures', async () => {
  vi.stubGlobal('nativeBridge', { plugins: {} })
  // The file has no extension in its name, so only its content type can decide.
  const check = (type: string) => checkPicture(new File(['a'], 'a', { type }), ['JPG'], { minWidth: 100 })
  expect([await check('image/jpeg'), await check('image/png')]).toEqual([undefined, 'errorWrongType'])
})

test('the same file can be chosen again', async () => {
  const onFiles = vi.fn()
  const file = new File(['a'], 'a.pdf')
  render(<FileInput aria-label="Файл" onFiles={onFiles} />)
  await userEvent.upload(screen.getByLabelText('Файл'), file)
  // An input that still held the file would report no change for the same choice, and `onFiles`
  // would have one call instead of two.
  await userEvent.upload(screen.getByLabelText('Файл'), file)
  expect(onFiles.mock.calls).toEqual([[[file]], [[file]]])
})
