import { Text } from '@/i18n/localize'
import { HeaderBlock } from '@/ui/blocks/HeaderBlock'
import { ModuleFrame } from './ModuleFrame'
import { navigating } from './pfmPages'
import { useHasFinanceBlocks, useModules } from './useModules'

const headers = {
  account: 'pfm/otherBankAccounts',
  card: 'pfm/otherBankCards',
  credit: 'pfm/otherBankCredits',
  deposit: 'pfm/otherBankDeposits',
} as const

interface PfmAccountsModuleProps {
  readonly productType: keyof typeof headers
}

function OtherBanks({ productType }: PfmAccountsModuleProps) {
  const slots = useModules(['accounts'], {
    moduleParams: { width: 670, account_type: productType },
    integrationParams: navigating,
  })
  return (
    <HeaderBlock header={<Text k={headers[productType]} />}>
      <ModuleFrame slots={slots} empty={<Text k="products/notFound" />} />
    </HeaderBlock>
  )
}

/** Shows below a list of products those of the same kind that the customer has in other banks. */
export const PfmAccountsModule = (props: PfmAccountsModuleProps) => useHasFinanceBlocks() && <OtherBanks {...props} />
