import { path } from '@/core/api/path'
import { dataIds } from '@/core/data/dataIds'
import { selectData } from '@/core/data/dataSlice'
import { useSelector } from '@/core/store/hooks'
import { Text } from '@/i18n/localize'
import type { ProductProps } from '@/productPages/productKinds'
import { getStatusClassName } from '@/products/helpers/productStatus'
import type { CreditRecord } from '@/products/productRecords'
import { HeaderBlock } from '@/ui/blocks/HeaderBlock'
import { InfoPad } from '@/ui/details/InfoPad'
import { documentUrls } from '@/ui/documents/documentUrls'
import { detailBlocks } from './detailBlocks'

interface CreditDetailsProps extends ProductProps<CreditRecord> {
  /** In a sheet, which is a card itself. */
  readonly plain?: boolean
}

export function CreditDetails({ product, plain }: CreditDetailsProps) {
  const configs = useSelector(selectData(dataIds.CONFIGS))
  const isOnPhone = useSelector(({ app }) => app.native || app.mobile)
  const print = {
    href: documentUrls.printUrl(path`credits/${product.id}`),
    text: <Text k={isOnPhone ? 'common/printVersion' : 'common/print'} />,
    printIcon: true,
  }
  return detailBlocks(product, configs).map(({ header, rows }) => (
    <HeaderBlock
      key={header}
      plain={plain}
      header={<Text k={header} />}
      link={header === 'credits/detailedInfo' && print}
    >
      <ul>
        {rows.map(([name, value]) => (
          <InfoPad
            key={name}
            item={{
              name: <Text k={name} />,
              value,
              modifiers: name === 'credits/creditStatus' && getStatusClassName(product),
            }}
          />
        ))}
      </ul>
    </HeaderBlock>
  ))
}
