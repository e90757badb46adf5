/*
 * Checks the text files of this folder as data, without naming them, so a new file is covered as
 * soon as it is added. The glob leaves out the tests and `all.ts`, and the default exports are
 * flattened into one list that the tests filter for offenders.
 */
import { expect, test } from 'vitest'
import { readMarkup } from '../markup'

const areas = import.meta.glob<Readonly<Record<string, string>>>(['./*.ts', '!./all.ts', '!./*.test.ts'], {
  eager: true,
  import: 'default',
})
const entries = Object.entries(areas).flatMap(([file, texts]) =>
  Object.entries(texts).map(([key, text]) => ({ file, key, text })),
)

test('every key is in one file only', () => {
  // For a repeated key the Map keeps the last file, so the entry from the earlier file no longer
  // matches and is reported with its file name.
  const fileOf = new Map(entries.map(({ key, file }) => [key, file]))
  expect(entries.filter(({ key, file }) => fileOf.get(key) !== file)).toEqual([])
})

test('texts with markup are well-formed', () => {
  const marked = entries.filter(({ text }) => /<\/?\w/.test(text))
  // Without this check the test would also pass if the pattern matched nothing.
  expect(marked).not.toEqual([])
  // A text that can't be read as markup is returned as a text.
  expect(marked.filter(({ text }) => typeof readMarkup(text) === 'string')).toEqual([])
})

test('no text mixes numbered and running placeholders', () => {
  expect(entries.filter(({ text }) => /%[sr]\d/.test(text) && /%[sr](?!\d)/.test(text))).toEqual([])
})
