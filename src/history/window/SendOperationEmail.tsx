/*
 * Shows an e-mail form for an operation's printed document, with a link back to the details page.
 * The typed address goes to `historyActions` along with the operation's id and the kind of record.
 */
import { SendEmailForm } from '@/documents/SendEmailForm'
import { localize, Text, type TextLike } from '@/i18n/localize'
import { modalActions } from '@/platform/modal/modalSlice'
import { HeaderBlock } from '@/ui/blocks/HeaderBlock'
import { historyActions } from '../historyActions'
import type { OperationPageProps } from './operationPageProps'
import './windowForms.css'

interface SendOperationEmailProps extends OperationPageProps {
  /**
   * Replaces the usual heading when a caller needs different words.
   */
  readonly title?: TextLike
}

/** Has the bank send the printed document by e-mail. */
export const SendOperationEmail = ({
  data: { id = '' },
  entityType,
  title = 'history/sendOperationToEmail',
}: SendOperationEmailProps) => (
  <HeaderBlock
    className="ryx-operation-form"
    header={localize.textPropsPrepare(title)}
    link={{ text: <Text k="history/details" />, onClick: () => modalActions.setPage('details') }}
  >
    <SendEmailForm onSend={email => historyActions.sendOperationByEmail(entityType, id, email)} />
  </HeaderBlock>
)
