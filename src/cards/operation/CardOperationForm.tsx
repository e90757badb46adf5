import { type ReactNode, useLayoutEffect } from 'react'
import { useQuestion } from '@/core/api/useQuestion'
import { dataIds } from '@/core/data/dataIds'
import { selectData } from '@/core/data/dataSlice'
import { fetchStatuses } from '@/core/store/fetchStatus'
import { useSelector } from '@/core/store/hooks'
import { getIn } from '@/core/utils/paths'
import { CommissionBlock } from '@/documents/commission/CommissionBlock'
import { useOfferCheck } from '@/documents/offer/useOfferCheck'
import { OfferAgreementField } from '@/forms/fields/OfferAgreementField'
import { BoundForm } from '@/forms/state/BoundForm'
import { SubmitButton } from '@/forms/state/SubmitButton'
import type { TextKey } from '@/i18n/dictionary'
import { Text } from '@/i18n/localize'
import { localizeText } from '@/i18n/translate'
import { ProductAction } from '@/productPages/ProductAction'
import type { CardRecord } from '@/products/productRecords'
import { Tips } from '@/ui/blocks/Tips'
import { type CardOperation, formOf, operationPath, sendCardOperation } from './cardOperation'

/** The values that the operation's form holds for its card. */
export const useOperationValues = <Values extends object>(operation: CardOperation<Values>) =>
  useSelector(formOf(operation).values)

interface OperationBodyProps<Values extends object> {
  readonly operation: CardOperation<Values>
  /** Given on a route: the form is then a page with this title and card. */
  readonly page?: { readonly title: TextKey; readonly card: CardRecord } | false | undefined
  readonly submitText?: TextKey
  readonly canSend?: boolean
  /** Which of the bank's answers is shown. Without it, both the fee and the offer. */
  readonly shows?: 'offer' | 'nothing'
  /** Shows the fee even if it is zero. */
  readonly showsZeroFee?: boolean
  readonly hint?: string | false | undefined
  /** Replaces the button that sends the form. */
  readonly buttons?: (submit: ReactNode) => ReactNode
  readonly children?: ReactNode
}

/** The operation's fields, its fee, its terms and the button. */
function OperationBody<Values extends object>(props: OperationBodyProps<Values>) {
  const { operation, page, submitText = 'common/submit', canSend = true, shows, buttons = submit => submit } = props
  const { kind } = operation
  const values = useOperationValues(operation)
  const { commission, commissionStatus } = useSelector(({ cards }) => cards[kind.fee])
  const card = useSelector(selectData(dataIds.CARDS)).find(({ id }) => id === operation.cardId)

  const offerData = operation.offerData(values)
  const { offer } = useOfferCheck(offerData && { url: `${operationPath(operation)}/offer`, data: offerData }, kind)
  // Clears the fee, which may belong to another card.
  useLayoutEffect(() => kind.asker.forget(), [kind])

  const awaitsConsent = shows !== 'nothing' && offer.needApprove && !getIn(values, 'offerSwitcher')
  const feeData = operation.isGated && awaitsConsent ? undefined : operation.feeData(values)
  useQuestion(kind.asker, feeData && { url: `${operationPath(operation)}/commission`, data: feeData })
  const isAnswered = commissionStatus === fetchStatuses.FETCHED || commissionStatus === fetchStatuses.FETCH_ERROR
  const awaitsFee = feeData !== undefined && !isAnswered
  const awaitsOffer = offerData !== undefined && !offer.isFetched && !offer.hasFailed

  const submit = (
    <SubmitButton disabled={!canSend} isBusy={shows !== 'nothing' && (awaitsFee || awaitsOffer)}>
      <Text k={submitText} />
    </SubmitButton>
  )
  return (
    <ProductAction
      isOnRoute={Boolean(page)}
      title={page ? localizeText(page.title) : undefined}
      product={page ? page.card : undefined}
      footer={buttons(submit)}
    >
      {props.children}
      {!shows && <CommissionBlock commission={commission} displayWhenZeroAmount={props.showsZeroFee} payer={card} />}
      {shows !== 'nothing' && <OfferAgreementField data={offer} />}
      {props.hint && <Tips text={props.hint} />}
    </ProductAction>
  )
}

interface CardOperationFormProps<Values extends object> extends OperationBodyProps<Values> {
  /** Later changes of these are taken over, except in fields that the customer has changed. */
  readonly initialValues?: Partial<Values>
  /** Called in place of sending, if the values need no request. */
  readonly insteadOfSending?: (() => void) | undefined
}

/** The frame of the form of every operation on a card. The operation's own fields are its children. */
export function CardOperationForm<Values extends object>({
  initialValues,
  insteadOfSending,
  ...body
}: CardOperationFormProps<Values>) {
  const { operation } = body
  return (
    <BoundForm<Values>
      form={formOf(operation)}
      className={body.page ? 'ryx-page' : 'ryx-form'}
      initialValues={initialValues}
      enableReinitialize
      keepDirtyOnReinitialize
      onSubmit={insteadOfSending ?? (values => sendCardOperation(operation, values))}
    >
      <OperationBody {...body} />
    </BoundForm>
  )
}
