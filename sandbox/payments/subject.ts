/*
 * Joins the routes for rates, templates and trusted recipients with the settings and services that
 * belong to them. The public pattern covers GET requests for rates, while templates and recipients
 * are kept per customer. Only anna gets the demo templates.
 */
import type { Subject } from '../subject'
import { addDemoTemplates } from './demoTemplates'
import { rateRoutes } from './rateRoutes'
import { templateRoutes } from './templates'
import { transferTemplateRoutes } from './transferTemplates'
import { trustedRecipientRoutes } from './trustedRecipients'

export const payments: Subject = {
  routes: [rateRoutes, templateRoutes, transferTemplateRoutes, trustedRecipientRoutes],
  publicPaths: ['GET /v1/currencies/*'],
  demo: { anna: addDemoTemplates },
  configs: {
    rateConfig: { useCBRate: true },
    templatesInfo: { templatesShowedCount: 10 },
    tarvikbankConfig: { sourceDefault: true },
  },
  userServices: ['templateViewService', 'templateCreateService', 'templateEditService', 'templateDeleteService'],
}
