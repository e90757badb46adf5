/*
 * Shows the finance service's accounts module for one kind of product, under a header for that
 * kind. The loading hook sits in the inner component, so no module is held here unless finance
 * blocks are offered.
 */
import { Text } from '@/i18n/localize'
import { HeaderBlock } from '@/ui/blocks/HeaderBlock'
import { ModuleFrame } from './ModuleFrame'
import { navigationParams } from './pfmPages'
import { useHasFinanceBlocks, useModules } from './useModules'

/**
 * Each key is also sent to the module as account_type: card picks pfm/otherBankCards and asks for
 * card.
 */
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
    integrationParams: navigationParams,
  })
  return (
    <HeaderBlock header={<Text k={headers[productType]} />}>
      <ModuleFrame slots={slots} empty={<Text k="products/notFound" />} />
    </HeaderBlock>
  )
}

/** The customer's products of the same kind in other banks. Shown below a list of products. */
export const PfmAccountsModule = (props: PfmAccountsModuleProps) => useHasFinanceBlocks() && <OtherBanks {...props} />
