import { HistoryHeader } from './HistoryHeader'
import { OperationsList } from './OperationsList'

export const OperationsPage = () => <OperationsList formName="OperationsPage" beside={<HistoryHeader />} />
