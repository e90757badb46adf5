/*
 * Overrides single settings of the loaded build, which must itself be complete, since importing
 * globals already throws if a required one is missing.
 */
import { expect, it } from 'vitest'
import { globals, readBuildSettings } from './globals'

it('stops with the name of a setting that is not set, and accepts false and empty texts', () => {
  expect(readBuildSettings({ ...globals, deploy: false, design: '' })).toMatchObject({ deploy: false, design: '' })
  expect(() => readBuildSettings({ ...globals, appLinkHost: undefined })).toThrow(
    'Important global variable not defined: appLinkHost',
  )
})
