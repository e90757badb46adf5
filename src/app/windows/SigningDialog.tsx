import { ConfirmationDialog } from '@/confirmation/dialog/ConfirmationDialog'
import { OperationResultPage } from '@/history/result/OperationResultPage'

/** The two travel in one download, so that a signed document never lacks its result. */
export const SigningDialog = () => <ConfirmationDialog resultPage={OperationResultPage} />
