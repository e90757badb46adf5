import type { CardProps } from '../cardProps'
import { CardOperationForm } from '../operation/CardOperationForm'
import { ManageBlock } from '../operation/ManageBlock'
import { activation } from './operations'

export const CardActivatePage = ({ product }: CardProps) => (
  <ManageBlock header="cards/activateCard">
    <CardOperationForm operation={activation(product.id)} submitText="cards/activate" />
  </ManageBlock>
)
