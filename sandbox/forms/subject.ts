/*
 * Brings together what forms need: uploads and dictionaries among the bank's routes, attached
 * files among its files, and an outside page that stands for another company. The consent text is
 * given to the client as configuration.
 */
import { html } from 'hono/html'
import type { Routes, Subject } from '../subject'
import { attachedFiles, uploadRoutes } from './files'
import { placeRoutes } from './places'

/** A partner's page that shows the query of its address, such as the outcome of a payment for a shop. */
const outsidePage = (given: Readonly<Record<string, string>>) => html`<!doctype html>
<html lang="ru">
  <meta charset="utf-8">
  <meta name="viewport" content="width=device-width, initial-scale=1">
  <title>Партнер банка</title>
  <main style="font-family: system-ui, sans-serif; padding: 16px">
    <h1>Партнер банка</h1>
    <p>На этом месте настоящий банк показывает страницу другой компании.</p>
    ${Object.entries(given).map(([name, value]) => html`<p><b>${name}</b>: ${value}</p>`)}
  </main>
</html>`

/**
 * Hono's html tag escapes the query's names and values, so markup in an address is shown as text.
 */
const outsideParty = (routes: Routes) =>
  void routes.get('/partners/page', context => context.html(outsidePage(context.req.query())))

export const forms: Subject = {
  routes: [uploadRoutes, placeRoutes],
  files: [attachedFiles],
  partners: [outsideParty],
  configs: {
    tarvikbankConfig: {
      consentBki: 'Я разрешаю Тарвикбанку запросить мою кредитную историю в бюро кредитных историй.',
    },
  },
}
