/*
 * Checks how a failed first attempt to share goes on: a refusal for want of a fresh tap leads to a
 * question and a second attempt, a closed sheet to neither.
 */
import { expect, test, vi } from 'vitest'
import { popupService } from '@/platform/dialogs/popupService'
import { shareDocument } from './shareDocument'

const report = {
  url: 'https://bank.example/report',
  name: 'report.pdf',
  title: 'history/share/title',
  failure: 'history/share/err/text',
} as const

test.each([
  ['a tap that is too long ago is asked for again', 'NotAllowedError', 1],
  ['a closed sheet is no failure', 'AbortError', 0],
])('%s', async (_, reason, questions) => {
  // Only the first call is rejected; a second one succeeds.
  const share = vi.fn(async () => {}).mockRejectedValueOnce(new DOMException('', reason))
  vi.stubGlobal('navigator', { share })
  vi.stubGlobal('fetch', async () => new Response('%PDF'))
  const ask = vi.spyOn(popupService, 'askYesOrNo').mockResolvedValue(true)
  await shareDocument(report)
  expect(ask).toHaveBeenCalledTimes(questions)
  expect(share).toHaveBeenCalledTimes(questions + 1)
})
