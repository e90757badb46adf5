/*
 * Checks with fake timers that quietRequest sends one question after a pause and hands over only
 * the newest answer. The local server keeps each promise open until a test settles it by its
 * question, and taken records what the caller receives.
 */
import { afterEach, beforeEach, expect, test, vi } from 'vitest'
import { quietRequest } from './quietRequest'

beforeEach(() => void vi.useFakeTimers())
afterEach(() => void vi.useRealTimers())

/** A server that answers each question when it is told to. */
function server() {
  const waiting = new Map<string, (answer: string | Error) => void>()
  const taken: (string | undefined)[] = []
  const request = quietRequest({
    send: (question: string) =>
      new Promise<string>((resolve, reject) => {
        waiting.set(question, answer => (typeof answer === 'string' ? resolve(answer) : reject(answer)))
      }),
    take: answer => taken.push(answer),
  })
  const answer = async (question: string, text: string | Error = question) => {
    waiting.get(question)?.(text)
    // Moving by 0 ms lets the callbacks of the settled promise finish, so taken is up to date
    // afterwards.
    await vi.advanceTimersByTimeAsync(0)
  }
  return { ...request, answer, taken, asked: () => [...waiting.keys()] }
}

test('one question goes out, half a second after the last letter', () => {
  const { ask, asked } = server()
  for (const text of ['1', '10', '100']) {
    ask(text)
    // Each ask restarts the wait of 500 ms, so stopping 1 ms short three times sends nothing.
    vi.advanceTimersByTime(499)
  }
  expect(asked()).toEqual([])
  vi.advanceTimersByTime(1)
  expect(asked()).toEqual(['100'])
})

test('an answer counts only while its question is the newest', async () => {
  const { ask, cancel, answer, taken } = server()
  ask('old')
  vi.advanceTimersByTime(500)
  ask('new')
  // The question was already sent, but asking "new" took a newer turn, so this answer is dropped.
  await answer('old')
  expect(taken).toEqual([])
  vi.advanceTimersByTime(500)
  await answer('new')
  expect(taken).toEqual(['new'])

  ask('failing')
  vi.advanceTimersByTime(500)
  await answer('failing', new Error())
  expect(taken).toEqual(['new', undefined])

  ask('withdrawn')
  vi.advanceTimersByTime(500)
  // This calls take at once, which adds the second undefined; the late answers add nothing.
  ask(undefined)
  await answer('withdrawn')
  ask('left')
  vi.advanceTimersByTime(500)
  cancel()
  await answer('left')
  expect(taken).toEqual(['new', undefined, undefined])
})
