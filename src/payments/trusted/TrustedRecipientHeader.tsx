import { dataIds } from '@/core/data/dataIds'
import { selectData } from '@/core/data/dataSlice'
import { fetchData } from '@/core/data/fetchData'
import { useSelector } from '@/core/store/hooks'
import { selectForm } from '@/forms/state/formSlice'
import { Text } from '@/i18n/localize'
import { Button } from '@/ui/button/Button'
import type { PaymentPage } from '../page/paymentPage'
import { isTrusted } from './isTrusted'
import { openTrustedAddition, type TrustedAddition, transferRows } from './trustedAddition'
import './trusted.css'

/** With this word about a card the bank offers to trust its holder. */
const offeringStatus = 'tarvikFakeStatus'

interface TrustedRecipientHeaderProps {
  readonly page: PaymentPage
  /** What the bank has said of the recipient. */
  readonly status: string | undefined
  /** One of these has to be filled in rightly. */
  readonly validFields: readonly string[]
  /** Of the card that is picked as the target. */
  readonly cardNumber?: string | undefined
  /** Called at the tap. Returns the page's own rows, its part of the request and what follows the addition. */
  readonly getAddModalData: () => Partial<Omit<TrustedAddition, 'requestData'>> & {
    readonly requestData: Omit<TrustedAddition['requestData'], 'docTypeOperation'>
  }
}

function TrustedButton({ page, validFields, cardNumber, getAddModalData }: TrustedRecipientHeaderProps) {
  const docType = useSelector(state => page.getTrustedRecipientType?.(page.form.values(state), state))
  const { values: formValues = {}, syncErrors: errors = {} } =
    useSelector(state => selectForm(state, page.form.name)) ?? {}
  const trustedRecipients = useSelector(selectData(dataIds.TRUSTED_RECIPIENTS))
  if (!docType) return null
  if (isTrusted({ formValues, errors, pageId: page.id, docType, cardNumber, trustedRecipients }))
    return <Text k="payments/isTrusted" />

  const add = () => {
    const { fieldsInfo = [], params, ...own } = getAddModalData()
    const requestData = { docTypeOperation: docType, ...own.requestData }
    const onSuccess = () => {
      params?.onSuccess?.()
      void fetchData([{ id: dataIds.TRUSTED_RECIPIENTS, forced: true }])
    }
    openTrustedAddition({
      fieldsInfo: [...transferRows(requestData), ...fieldsInfo],
      requestData,
      params: { onSuccess },
    })
  }
  return (
    <Button
      classModifiers="third"
      disabled={!validFields.some(name => formValues[name] && !errors[name])}
      onClick={add}
    >
      <Text k="payments/addToTrusted" />
    </Button>
  )
}

/** Stands over the recipient's field, with the way to make him a trusted one. */
export function TrustedRecipientHeader(props: TrustedRecipientHeaderProps) {
  const { actions, trustedRecipientEnable } = useSelector(selectData(dataIds.USER))
  if (props.status !== offeringStatus) return null
  return (
    <div className="ryx-trusted-header">
      <Text k="payments/receiver" />
      {trustedRecipientEnable && actions?.canAddTrustedRecipients && <TrustedButton {...props} />}
    </div>
  )
}
