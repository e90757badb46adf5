/*
 * Renders read-only facts about the client: the device id, the interface version, the app version
 * and, in the native app, a release date. The row of the device id has a link that copies the id
 * and reports the outcome in an alert. The page has no state of its own, only a ref to the element
 * that shows the id, which the copying needs.
 */
import { useRef } from 'react'
import { dataIds } from '@/core/data/dataIds'
import { selectData } from '@/core/data/dataSlice'
import { globals } from '@/core/globals'
import { ports } from '@/core/ports'
import { useSelector } from '@/core/store/hooks'
import { serverDate } from '@/i18n/dates/format'
import { localize, Text } from '@/i18n/localize'
import { device } from '@/platform/device/device'
import { popupService } from '@/platform/dialogs/popupService'
import { HeaderBlock } from '@/ui/blocks/HeaderBlock'
import { InfoPad } from '@/ui/details/InfoPad'
import { Page } from '@/ui/page/Page'

declare module '@/core/data/configs' {
  interface Configs {
    readonly appInfo?: { readonly appDateRelease?: string }
  }
}

/**
 * Both outcomes of the clipboard promise become a boolean, so a refused copy ends in the error
 * alert and not in a rejected promise.
 */
async function copy(element: HTMLElement, deviceId: string) {
  const isCopied = await device.copyToClipboard(element, deviceId).then(
    () => true,
    () => false,
  )
  await popupService.showAlert({
    title: localize(isCopied ? 'popup/success' : 'popup/error'),
    text: localize(isCopied ? 'user/deviceIdCopiedSuccess' : 'user/deviceIdCopiedFailure'),
  })
}

/** Shows the device and the build of the client, which the bank's support may ask for. */
export function SystemInfoPage() {
  // Falsy outside the native app or without a configured date, and then the row of the release
  // date is left out.
  const released = useSelector(state => state.app.native && selectData(dataIds.CONFIGS)(state).appInfo?.appDateRelease)
  const shownId = useRef<HTMLSpanElement>(null)
  const deviceId = ports.getDeviceId()
  const link = {
    text: <Text k="user/deviceIdCopy" />,
    // The ref is null until the span is mounted, and a click does nothing then.
    onClick: () => shownId.current && copy(shownId.current, deviceId),
  }
  return (
    <Page>
      <HeaderBlock>
        <ul>
          <InfoPad item={{ name: <Text k="user/deviceId" />, value: <span ref={shownId}>{deviceId}</span>, link }} />
          <InfoPad item={{ name: <Text k="user/uiVersion" />, value: globals.productVersion }} />
          <InfoPad item={{ name: <Text k="user/appVersion" />, value: globals.version }} />
          {released && <InfoPad item={{ name: <Text k="user/appReleaseDate" />, value: serverDate(released) }} />}
        </ul>
      </HeaderBlock>
    </Page>
  )
}
