/*
 * Lists bank services in pages of nine rows, each row a link to the request for that service. Both
 * exported components draw the same `ServiceRows` and differ in the `choose` function they pass.
 * The catalogue page filters by the `type` in its address, the product's window by what the
 * product allows. The product's id goes into the link, so that the request form can start with
 * that product.
 */
import { useState } from 'react'
import { addressOf } from '@/core/address'
import { dataIds } from '@/core/data/dataIds'
import { selectData } from '@/core/data/dataSlice'
import { useSelector } from '@/core/store/hooks'
import { photo } from '@/i18n/details'
import { Text } from '@/i18n/localize'
import { BankServicesIcon } from '@/icons/actions/BankServicesIcon'
import { EmailIcon } from '@/icons/contacts/EmailIcon'
import { MessageIcon } from '@/icons/contacts/MessageIcon'
import { rowTile } from '@/icons/tiles/tile'
import { type BankService, requestPath } from '@/navigation/bankServices'
import { useQuery } from '@/platform/routerAdapter'
import type { ProductRecord } from '@/products/productRecords'
import { HeaderBlock } from '@/ui/blocks/HeaderBlock'
import { RequireData } from '@/ui/data/RequireData'
import { ListRow } from '@/ui/list/ListRow'
import { PagedRows } from '@/ui/list/PagedRows'
import { ServiceMarks } from '@/ui/list/ServiceMarks'
import { InfoText } from '@/ui/loader/InfoText'
import { Page } from '@/ui/page/Page'
import { servicesOfKind, servicesOfProduct } from './bankServiceSelectors'

const pictures = { email: rowTile(EmailIcon), sms: rowTile(MessageIcon), usual: rowTile(BankServicesIcon) }

/**
 * The name is tested before the image, so a service with "SMS" in its name gets the message tile
 * even if the bank has sent a picture for it. The usual tile is the last resort.
 */
function pictureOf({ name = '', image }: BankService) {
  if (name.includes('E-mail')) return pictures.email
  if (name.includes('SMS')) return pictures.sms
  const own = photo({ mimeType: image?.mimeType, photo: image?.image })
  return own ? <img className="ryx-row__picture" src={own} alt="" /> : pictures.usual
}

interface ServiceRowsProps {
  readonly choose: (all: readonly BankService[]) => readonly BankService[]
  readonly productId?: string
}

function ServiceRows({ choose, productId }: ServiceRowsProps) {
  // `choose` runs on the selected list, outside the selector. It returns a new array each time,
  // which inside the selector would look like a change whenever the store changes.
  const services = choose(useSelector(selectData(dataIds.BANK_SERVICES)))
  // The position in the list is local state, so it starts from the beginning again when the list
  // is mounted anew.
  const [offset, setOffset] = useState(0)
  const row = (service: BankService) => (
    <ListRow
      key={service.id}
      picture={pictureOf(service)}
      title={
        <>
          {service.name}
          <ServiceMarks {...service} />
        </>
      }
      to={addressOf(`/${requestPath(service)}`, { productId })}
    />
  )
  return (
    <RequireData types={[dataIds.BANK_SERVICES]}>
      <PagedRows
        rows={services}
        draw={shown => <ul className="ryx-rows--lined">{shown.map(row)}</ul>}
        empty={
          <InfoText>
            <Text k="services/list/empty" />
          </InfoText>
        }
        pageSize={9}
        value={offset}
        onChange={setOffset}
      />
    </RequireData>
  )
}

/** The services that the bank offers, each with a link to its request. */
export function BankServicesList() {
  // Without `type` in the address the query gives null, and `servicesOfKind` then keeps all
  // services.
  const query = useQuery()
  return (
    <Page>
      <HeaderBlock>
        <ServiceRows choose={all => servicesOfKind(all, query.get('type'))} />
      </HeaderBlock>
    </Page>
  )
}

/** The services for one product, in its window. */
export const ProductBankServices = ({ product }: { readonly product: ProductRecord }) => (
  <HeaderBlock header={<Text k="user/bankServices" />}>
    <ServiceRows choose={all => servicesOfProduct(all, product)} productId={product.id} />
  </HeaderBlock>
)
