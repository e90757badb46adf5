import { ModuleNodes } from './ModuleFrame'
import { useHasFinanceBlocks, useModules } from './useModules'

const Notice = () => (
  <div className="ryx-pfm-notification" aria-live="polite">
    <ModuleNodes slots={useModules(['profile-update-notification'])} />
  </div>
)

/** The finance service's message that it is updating the customer's data. It has no loader and shows no failure. */
export const PfmNotice = () => useHasFinanceBlocks() && <Notice />
