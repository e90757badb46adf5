import type { RouteDefinition, RouteSection } from '@/navigation/types'
import { historySection, pfmModuleSection, pfmSection, statementSection } from './history'
import { mailSection, recallSections } from './mail'
import {
  accountsSection,
  brokerageSections,
  cardsSection,
  creditsSection,
  depositsSection,
  insuranceSection,
} from './products'
import { servicesSection } from './services'
import { settingsSection } from './settings'
import { developerRoutes, fpsSubscribe, startRoutes } from './start'
import { qrSection, transfersSection } from './transfers'

const entries = [
  ...startRoutes,
  cardsSection,
  accountsSection,
  creditsSection,
  depositsSection,
  qrSection,
  servicesSection,
  transfersSection,
  statementSection,
  historySection,
  pfmSection,
  insuranceSection,
  ...brokerageSections,
  settingsSection,
  mailSection,
  ...recallSections,
  pfmModuleSection,
  fpsSubscribe,
  ...developerRoutes,
]

/** Every page of the client. Where two routes match an address or a link, the first one counts. */
export const routeTable: readonly (RouteDefinition | RouteSection)[] = entries

type Rows<Entry> = Entry extends { readonly root: infer Root }
  ? Root | (Entry extends { readonly children: readonly (infer Child)[] } ? Child : never)
  : Entry

declare module '@/core/address' {
  interface KnownPages {
    /** The path of any row. A helper that makes rows has to keep the type of its path, as `route` does. */
    readonly path: Rows<(typeof entries)[number]>['path']
  }
}
