/*
 * Checks how class names are joined and how modifiers are built from a base class.
 */
import { expect, test } from 'vitest'
import { mergeClasses, mergeModifiers } from './classNames'

test('classes are joined in order, unwanted parts are skipped', () => {
  // An object's keys count only when their values are truthy, so `e: 0` drops out.
  expect(mergeClasses('a', null, ['b', false, 'c'], undefined, '', { d: true, e: 0, f: 'yes' })).toBe('a b c d f')
  expect(mergeClasses()).toBe('')
})

test('a modifier follows the base class', () => {
  expect(mergeModifiers('ryx-form__star', 'valid')).toBe('ryx-form__star ryx-form__star--valid')
  expect(mergeModifiers('ryx-modal', null)).toBe('ryx-modal')
  expect(mergeModifiers('ryx-modal', ['wide', ''], false, 'mail')).toBe('ryx-modal ryx-modal--wide ryx-modal--mail')
})
