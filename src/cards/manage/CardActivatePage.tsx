/*
 * Activates a card through a form without fields of its own; `ActivationForm` is exported apart
 * from its `ManageBlock` frame, so it can also be placed elsewhere.
 */
import type { CardProps } from '../cardProps'
import { CardOperationForm } from '../operation/CardOperationForm'
import { ManageBlock } from '../operation/ManageBlock'
import { activation } from './operations'

export const ActivationForm = ({ product }: CardProps) => (
  <CardOperationForm operation={activation(product.id)} submitText="cards/activate" />
)

export const CardActivatePage = (props: CardProps) => (
  <ManageBlock header="cards/activateCard">
    <ActivationForm {...props} />
  </ManageBlock>
)
