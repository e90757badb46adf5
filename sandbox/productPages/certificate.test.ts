/*
 * Orders certificates about an account, a card and a credit by delivery type 1 and checks that
 * each arrives as a PDF. After signing, the test asks for the order's details until attachments
 * appear, then looks up the file by the attachment's id.
 */
import { customerAt } from '@test/atSandbox'
import { expect, test, vi } from 'vitest'
import { createSandbox } from '../createSandbox'
import { uploadedFiles } from '../forms/files'

test.each([
  ['account-6605', '601'],
  ['card-4417', '604'],
  ['credit-5120', '607'],
])('a certificate about %s comes as a file in the window of its order', async (inquiryProductId, inquiryTypeId) => {
  const sandbox = createSandbox()
  sandbox.bank.documents.handling.delay = 0
  const anna = customerAt(sandbox)
  const order = { inquiryProductId, inquiryTypeId, delivery: { typeId: '1' } }
  await anna.sign(await anna.ask('POST', 'v1/inquiry', order))
  const { id } = sandbox.bank.documents.list[0] ?? expect.unreachable()
  // expect.unreachable throws while there are no attachments, which makes waitFor try again.
  const [file] = await vi.waitFor(async () => {
    const { attachments } = (await anna.ask('GET', `v1/serviceOperations/${id}`)) as { attachments?: { id: string }[] }
    return attachments ?? expect.unreachable()
  })
  const pdf = uploadedFiles(sandbox.bank, anna.customer).get(file?.id ?? '')
  expect(await pdf?.text()).toMatch(/^%PDF/)
})
