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

/** The status of a card whose holder can be added to the trusted recipients. */
const offeringStatus = 'tarvikFakeStatus'

interface TrustedRecipientHeaderProps {
  readonly page: PaymentPage
  /** The bank's status of the recipient. */
  readonly status: string | undefined
  /** At least one of these fields has to be filled in and valid. */
  readonly validFields: readonly string[]
  /** The number of the card that is picked as the target. */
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
    // A picked card has a row of its own, and its hidden digits were typed as a secret.
    const shared = transferRows(requestData).filter(({ id }) => id !== 'number' || !cardNumber)
    openTrustedAddition({
      fieldsInfo: [...shared, ...fieldsInfo],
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

/** Shown above the recipient's field, with a button that adds the recipient to the trusted ones. */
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
