/*
 * Joins the confirmation routes, the printed documents and two public path patterns into one
 * subject.
 */
import type { Subject } from '../subject'
import { confirmationRoutes } from './confirmations'
import { printedDocuments } from './printedDocuments'

export const documents: Subject = {
  routes: [confirmationRoutes],
  files: [printedDocuments],
  publicPaths: ['ALL /v1/confirm/*', 'ALL /v1/offers/*'],
}
