/*
 * Lets the customer allow or forbid one use of a card. One component serves the three exported
 * pages, which differ only in their `restriction` key: it selects the title, the card's flag and
 * the operation that is sent.
 */
import { RadioGroup } from '@/forms/choices/RadioGroup'
import { Text } from '@/i18n/localize'
import type { CardProps } from '../cardProps'
import { CardOperationForm, useOperationValues } from '../operation/CardOperationForm'
import { ManageBlock } from '../operation/ManageBlock'
import { cardRestrictionKinds, type RestrictionKind, restrictionChange } from './restrictions'

/**
 * The codes are booleans because the picked one becomes `enable` as it is and is compared strictly
 * with the card's flag.
 */
const choices = [
  { code: true, label: <Text k="common/allow" /> },
  { code: false, label: <Text k="common/disallow" /> },
]

function CardSetRestrictionPage({ product: card, restriction }: CardProps & { readonly restriction: RestrictionKind }) {
  const { field, title } = cardRestrictionKinds[restriction]
  const operation = restrictionChange(card, restriction)
  const { enable } = useOperationValues(operation)
  // The form starts from this state and can be sent only with the opposite one. For a use now
  // allowed, `current` is true, so only `enable` false can be sent; an undefined `enable` never
  // can.
  const current = Boolean(card[field])
  return (
    <ManageBlock header={title} back="manage/restrictions">
      <CardOperationForm
        operation={operation}
        initialValues={{ enable: current }}
        submitText="common/change"
        canSend={enable === !current}
      >
        <RadioGroup name={operation.kind.form.fields.enable} labelText={title} items={choices} required />
      </CardOperationForm>
    </ManageBlock>
  )
}

export const AbroadRestrictionPage = (props: CardProps) => <CardSetRestrictionPage {...props} restriction="abroad" />
export const InternetRestrictionPage = (props: CardProps) => (
  <CardSetRestrictionPage {...props} restriction="internet" />
)
export const WithdrawalRestrictionPage = (props: CardProps) => (
  <CardSetRestrictionPage {...props} restriction="withdraw" />
)
