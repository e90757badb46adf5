import { useCallback, useLayoutEffect } from 'react'
import { useSelector } from '@/core/store/hooks'
import { Text } from '@/i18n/localize'
import { HeaderBlock } from '@/ui/blocks/HeaderBlock'
import { TransferFrame } from '@/ui/frame/TransferFrame'
import { InfoText } from '@/ui/loader/InfoText'
import { FetchStatusView } from '@/ui/status/FetchStatusView'
import { c2aFrameActions } from './c2aFrameSlice'

/** The gateway's page for topping up an account from a card of another bank. */
export function CardToAccountFrame({ product: { id } }: { readonly product: { readonly id: string } }) {
  const gateway = useSelector(({ c2aFrame }) => c2aFrame)
  const { result, frameURL } = gateway.data
  const open = useCallback(
    () => void c2aFrameActions.fetch({ url: 'v1/transfers/best2pay/card2account', method: 'POST', data: { to: id } }),
    [id],
  )
  // Before the first paint, or the page of the previous account would be shown.
  useLayoutEffect(open, [open])
  return (
    <HeaderBlock header={<Text k="payments/c2a/header" />}>
      <FetchStatusView state={gateway} onReload={open}>
        {result === true && frameURL ? (
          <TransferFrame key={frameURL} source={frameURL} />
        ) : (
          <InfoText>
            <Text k="payments/c2a/notAvailable" />
          </InfoText>
        )}
      </FetchStatusView>
    </HeaderBlock>
  )
}
