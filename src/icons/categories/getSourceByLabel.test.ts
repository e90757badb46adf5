/*
 * Checks the label lookup by component identity, covering word endings, letter case, a leading
 * space and the fallback.
 */
import { expect, test } from 'vitest'
import { ConsumerCreditPicture, HomePicture, TravelPicture } from './categoryPictures'
import { getSourceByLabel } from './getSourceByLabel'

test('a category keeps its picture however the server words it, and a new one gets the common picture', () => {
  expect(getSourceByLabel('Путешествия')).toBe(TravelPicture)
  expect(getSourceByLabel('Потребительский кредит')).toBe(ConsumerCreditPicture)
  expect(getSourceByLabel(' для дома, офиса')).toBe(HomePicture)
  // Neither label holds a known stem, so both reach one cached tile.
  expect(getSourceByLabel('Зоотовары')).toBe(getSourceByLabel('Прочее'))
})
