import type { ComponentType, ReactNode } from 'react'
import { dataIds } from '@/core/data/dataIds'
import { selectData } from '@/core/data/dataSlice'
import { useSelector } from '@/core/store/hooks'
import { isRecord } from '@/core/utils/paths'
import { SubmitButton } from '@/forms/state/SubmitButton'
import type { OperationPageProps } from '@/history/window/operationPageProps'
import type { TextKey } from '@/i18n/dictionary'
import { Text } from '@/i18n/localize'
import { getQueryParamFromLocation } from '@/platform/urlHelpers'
import type { ProductProps } from '@/productPages/productKinds'
import type { CreditRecord } from '@/products/productRecords'
import { HeaderBlock } from '@/ui/blocks/HeaderBlock'
import { RequireData } from '@/ui/data/RequireData'
import { InfoText } from '@/ui/loader/InfoText'
import { Page } from '@/ui/page/Page'
import type { RepaymentProps } from './sendRepayment'
import './repayment.css'

interface RepaymentFrameProps {
  /** Shown in a window. On a route the header already names the page. */
  readonly title: TextKey
  readonly isOnRoute: boolean | undefined
  /** No values could make the repayment possible, so it can't be sent. */
  readonly isImpossible: boolean
  readonly children: ReactNode
}

/** The fields of a repayment and their button, as a page or as a card in a window. */
export function RepaymentFrame({ title, isOnRoute, isImpossible, children }: RepaymentFrameProps) {
  const button = (
    <SubmitButton disabled={isImpossible}>
      <Text k="common/continue" />
    </SubmitButton>
  )
  return isOnRoute ? (
    <Page footer={button}>{children}</Page>
  ) : (
    <HeaderBlock header={<Text k={title} />}>
      <div className="ryx-form">
        {children}
        {button}
      </div>
    </HeaderBlock>
  )
}

interface WithCreditProps extends Omit<RepaymentProps, 'product'> {
  readonly creditId: string | undefined
  readonly page: ComponentType<RepaymentProps>
}

function FoundCredit({ creditId, page: Content, ...props }: WithCreditProps) {
  const product = useSelector(state => selectData(dataIds.CREDITS)(state).find(({ id }) => id === creditId))
  if (product) return <Content key={product.id} product={product} {...props} />
  const missing = (
    <InfoText>
      <Text k="products/missing" />
    </InfoText>
  )
  return props.isOnRoute ? <Page>{missing}</Page> : missing
}

/** For pages that know only the credit's id. Without the credit no form is shown. */
const WithCredit = (props: WithCreditProps) => (
  <RequireData types={[dataIds.CREDITS]}>
    <FoundCredit {...props} />
  </RequireData>
)

/**
 * A page that pays towards one credit is shown in three places: in the credit's window, on a route and in a fast
 * payment.
 */
export const hostsOf = (Content: ComponentType<RepaymentProps>) => ({
  InWindow({ product }: ProductProps<CreditRecord>) {
    const formData = useSelector(({ modal }) => modal.pageParams.formData)
    return <Content product={product} formData={isRecord(formData) ? formData : undefined} />
  },
  OnRoute() {
    const creditId = useSelector(({ routing }) => getQueryParamFromLocation(routing.location, 'item'))
    return <WithCredit creditId={creditId || undefined} page={Content} isOnRoute />
  },
  InOperation: ({ data }: OperationPageProps) => <WithCredit creditId={data.creditId} page={Content} formData={data} />,
})
