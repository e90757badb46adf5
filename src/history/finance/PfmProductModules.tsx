import { useSelector } from '@/core/store/hooks'
import { Text } from '@/i18n/localize'
import { HeaderBlock } from '@/ui/blocks/HeaderBlock'
import { ModuleFrame, ModuleMessage } from './ModuleFrame'
import type { ModuleName } from './moduleNames'
import { navigationParams } from './pfmPages'
import { useHasFinanceBlocks, useModules } from './useModules'

interface PfmProductModulesProps {
  /** The product's id at the finance service. */
  readonly productId: string
  readonly moduleNames: readonly ModuleName[]
  /** The modules fill a window of their own and need no card around them. */
  readonly isProductPFM?: boolean
}

function Modules({ productId, moduleNames, isProductPFM = false }: PfmProductModulesProps) {
  const slots = useModules(moduleNames, { moduleParams: { account: productId }, integrationParams: navigationParams })
  const isSupported = useSelector(({ PFM }) => PFM.isBrowserSupported)
  return (
    <HeaderBlock plain={isProductPFM}>
      {isSupported ? (
        <ModuleFrame slots={slots} />
      ) : (
        <ModuleMessage>
          <Text k="pfm/moduleNotSupported" />
        </ModuleMessage>
      )}
    </HeaderBlock>
  )
}

/** The finance service's modules about one product. */
export const PfmProductModules = (props: PfmProductModulesProps) => useHasFinanceBlocks() && <Modules {...props} />
