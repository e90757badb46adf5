import { beforeEach, expect, it, vi } from 'vitest'

const iPhone = 'Mozilla/5.0 (iPhone; CPU iPhone OS 17_2 like Mac OS X)'
const pixel = 'Mozilla/5.0 (Linux; Android 14; Pixel 8)'
const huawei = 'Mozilla/5.0 (Linux; Android 12; HUAWEI P50)'

const open = vi.fn()
beforeEach(() => {
  open.mockReset()
  vi.resetModules()
})

it.each([
  [iPhone, ['store', 'apple'], 'apple'],
  [pixel, ['store', 'apple'], 'store'],
  [pixel, ['store', 'apple', 'gallery'], 'store'],
  [huawei, ['store', 'apple', 'gallery'], 'gallery'],
  [huawei, ['store'], undefined],
])('after the alert %s opens its own link of %o', async (userAgent, apps, opened) => {
  vi.stubGlobal('nativeBridge', { isReady: true, plugins: { browser: { open } } })
  vi.stubGlobal('navigator', { userAgent, maxTouchPoints: 5 })
  const addresses = apps.map(app => `https://${app}.example/`)
  const { popupService } = await import('./popupService')
  const { popupActions } = await import('./popupSlice')
  const { initStore, getState } = await import('@/core/store/store')
  const { rootReducer } = await import('@/app/rootReducer')
  const { textLinkify } = await import('@/ui/text/Linkify')
  const { apiClient } = await import('@/core/api/apiClient')
  initStore({ reducer: rootReducer, server: apiClient })

  const message = `Обновите приложение: ${addresses.map(address => `<a href="${address}">здесь</a>`).join(' или ')}`
  const told = popupService.showAlertLogin({ text: textLinkify.linkifyText(message) })
  expect(open).not.toHaveBeenCalled()
  const { popup } = getState()
  popupActions.closePopup(popup.id)
  popup.onSuccess?.(popup)
  await told
  expect(open.mock.calls).toEqual(opened ? [[`https://${opened}.example/`, '_system']] : [])
})
