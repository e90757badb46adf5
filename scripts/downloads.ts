import { realpathSync } from 'node:fs'

/**
 * Code that is wanted together, in the order in which a customer comes to need it. Each download takes the named files
 * and all that they import and no earlier one has. Left to itself the bundler makes a file of every icon that two
 * pages share, and a slow line carries six files at a time.
 */
const downloads = {
  base: ['app/start/plugPorts.ts'],
  start: ['app/start/bootstrapMain.tsx'],
  customer: ['app/start/customerCode.ts', 'confirmation/flow/processConfirmation.ts'],
  banners: ['products/banners/BannersArea.tsx'],
  home: ['app/shell/Frame.tsx', 'home/MainPage.tsx'],
  operations: ['history/list/OperationsPage.tsx', 'history/operation/OperationDetailsWindow.tsx'],
  signing: ['app/windows/SigningDialog.tsx'],
  payments: ['payments/page/PaymentPageBase.tsx'],
}

/** A file that has moved fails the build. */
export const downloadGroups = (sources: string) =>
  Object.entries(downloads).map(([name, files], index) => {
    const paths = files.map(file => realpathSync(`${sources}/${file}`))
    return { name, priority: 100 - index, test: (id: string) => paths.includes(id) }
  })
