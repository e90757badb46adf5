import { OperationsList } from './OperationsList'

export const PayedChargesPage = () => <OperationsList formName="PayedChargesPage" />
