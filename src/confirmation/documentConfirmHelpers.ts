/*
 * Derives from a stored document which confirmation it still needs, and from that the texts, CSS
 * class and request path for it. `getConfirmAction` makes the decision; some helpers take its
 * result, others take the document and call it themselves.
 */
import type { OperationDocument } from '@/documents/operationRecords'
import { localizeText } from '@/i18n/translate'

/**
 * These names are also the keys of the text tables and the endings of the CSS class and the path,
 * so renaming one changes all of them.
 */
type ConfirmAction = 'sign' | 'fraud'
type StoredDocument = Pick<Partial<OperationDocument>, 'status' | 'actions' | 'needConfirmFA'>

/**
 * What a document in progress still needs: the customer's signature, or their confirmation that they are the one who
 * pays.
 */
function getConfirmAction({ status, actions, needConfirmFA }: StoredDocument): ConfirmAction | undefined {
  if (status !== 'inprogress') return undefined
  // Signing goes first: a document with both `canSign` and `needConfirmFA` yields "sign". With
  // `needConfirmFA` alone it yields "fraud", and `getUrl` gives "v1/confirm/doc/fraud".
  if (actions?.canSign) return 'sign'
  return needConfirmFA ? 'fraud' : undefined
}

const { alias } = localizeText
const statusOf = alias({ sign: 'history/status/confirm/sign', fraud: 'history/status/confirm/fraud' })
const buttonOf = alias({ sign: 'history/button/sign', fraud: 'history/button/fraud' })
const fullButtonOf = alias({ sign: 'history/button/sign_full', fraud: 'history/button/fraud_full' })
const titleOf = alias({ sign: 'history/confirm/title/sign', fraud: 'history/confirm/title/fraud' })

/** Without an action every text is empty. */
export const documentConfirmHelpers = {
  getConfirmAction,
  getOperationStatusClass: (action: ConfirmAction | undefined) => (action ? `confirm_${action}` : ''),
  getOperationStatus: (action: ConfirmAction | undefined) => statusOf(action),
  getButtonTitle: (action: ConfirmAction | undefined) => buttonOf(action),
  getButtonTitleFull: (document: StoredDocument) => fullButtonOf(getConfirmAction(document)),
  getDocTitle: (document: StoredDocument) => titleOf(getConfirmAction(document)),
  getUrl(document: StoredDocument) {
    const action = getConfirmAction(document)
    return action ? `v1/confirm/doc/${action}` : ''
  },
}
