/*
 * Shows a single finance module in a titled card. The hook that loads it runs in the inner
 * component, so the widget holds no module unless finance blocks are offered.
 */
import type { TextKey } from '@/i18n/dictionary'
import { Text } from '@/i18n/localize'
import { HeaderBlock } from '@/ui/blocks/HeaderBlock'
import { ModuleFrame } from './ModuleFrame'
import type { ModuleName } from './moduleNames'
import { navigationParams } from './pfmPages'
import { useHasFinanceBlocks, useModules } from './useModules'

interface PfmWidgetProps {
  readonly title: TextKey
  readonly moduleName: ModuleName
}

function Widget({ title, moduleName }: PfmWidgetProps) {
  // The width is text in both cases: reports-mini-category gets 'auto', any other module, such as
  // goals-mini, '325'.
  const slots = useModules([moduleName], {
    moduleParams: { width: moduleName === 'reports-mini-category' ? 'auto' : '325' },
    integrationParams: navigationParams,
    notSupportedModuleSize: 'small',
  })
  return (
    <HeaderBlock header={<Text k={title} />} className="ryx-pfm-widget">
      <ModuleFrame slots={slots} />
    </HeaderBlock>
  )
}

/** One small module on the main page. */
export const PfmWidget = (props: PfmWidgetProps) => useHasFinanceBlocks() && <Widget {...props} />
