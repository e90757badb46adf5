import { ModuleNodes } from './ModuleFrame'
import { useHasFinanceBlocks, useModules } from './useModules'

const Notice = () => (
  <div className="ryx-pfm-notification" aria-live="polite">
    <ModuleNodes slots={useModules(['profile-update-notification'])} />
  </div>
)

/** Where the service tells that it is renewing the customer's data. It shows neither a wait nor a failure. */
export const PfmNotice = () => useHasFinanceBlocks() && <Notice />
