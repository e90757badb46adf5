import { ConfirmationDialog } from '@/confirmation/dialog/ConfirmationDialog'
import { OperationResultPage } from '@/history/result/OperationResultPage'

/** Both are in one download, so that the result can always be shown after the signature. */
export const SigningDialog = () => <ConfirmationDialog resultPage={OperationResultPage} />
