/*
 * Opens the closing form in two ways. DepositClosePage gets its deposit as a property;
 * DepositCloseRoute reads an id from the item parameter of the address, waits for the deposits and
 * looks it up. Both end in DepositCloseForm, under different form names.
 */
import { dataIds } from '@/core/data/dataIds'
import { selectData } from '@/core/data/dataSlice'
import { useSelector } from '@/core/store/hooks'
import { Text } from '@/i18n/localize'
import { getQueryParamFromLocation } from '@/platform/urlHelpers'
import type { ProductProps } from '@/productPages/productKinds'
import { useLastKnown } from '@/productPages/useLastKnown'
import type { DepositRecord } from '@/products/productRecords'
import { HeaderBlock } from '@/ui/blocks/HeaderBlock'
import { RequireData } from '@/ui/data/RequireData'
import { InfoText } from '@/ui/loader/InfoText'
import { Page } from '@/ui/page/Page'
import { DepositCloseForm } from './DepositCloseForm'
import { depositCloseForm } from './depositCloseSlice'

export const DepositClosePage = ({ product }: ProductProps<DepositRecord>) => (
  <HeaderBlock header={<Text k="deposits/close" />}>
    <DepositCloseForm deposit={product} form={depositCloseForm.of(product.id)} />
  </HeaderBlock>
)

function NamedDeposit({ id }: { readonly id: string | null }) {
  // The deposit may leave the list while the result of its closing is still shown.
  const deposit = useLastKnown(useSelector(selectData(dataIds.DEPOSITS)).find(one => one.id === id))
  // The prefix separates this form from the one above: for deposit-2741 the names are
  // depositClosedeposit-2741 and deposit-2741, so neither draft overwrites the other. A null id
  // matches no deposit and leads to the message.
  return deposit ? (
    <DepositCloseForm deposit={deposit} form={depositCloseForm.of(`depositClose${deposit.id}`)} isOnRoute />
  ) : (
    <Page>
      <InfoText>
        <Text k="products/missing" />
      </InfoText>
    </Page>
  )
}

/** Closes the deposit that the address names. */
export function DepositCloseRoute() {
  const id = useSelector(({ routing }) => getQueryParamFromLocation(routing.location, 'item'))
  // The key remounts NamedDeposit when the address names another deposit, so the last known one
  // cannot linger under a new id.
  return (
    <RequireData types={[dataIds.DEPOSITS]}>
      <NamedDeposit key={id} id={id} />
    </RequireData>
  )
}
