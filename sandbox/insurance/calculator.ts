/*
 * Serves a small Russian page, its script and a resizing helper under three GET routes. The page
 * lists the query parameters it received, and its script reports the page's height to the window
 * that embeds it. The helper is for that embedding window, where it sets the least size of a
 * chosen frame.
 */
import { html } from 'hono/html'
import type { Routes } from '../subject'

/**
 * The html template escapes each name and value, so markup in a parameter is shown as text.
 */
const page = (parameters: Readonly<Record<string, string>>) => html`<!doctype html>
<html lang="ru">
  <meta charset="utf-8">
  <meta name="viewport" content="width=device-width, initial-scale=1">
  <title>Калькулятор КАСКО</title>
  <body style="margin: 0; font-family: system-ui, sans-serif; overflow-wrap: anywhere">
    <main style="display: flow-root; padding: 16px">
      <h1>Калькулятор КАСКО</h1>
      <p>На этом месте настоящий банк показывает страницу страховой компании. Она получила:</p>
      <ul>${Object.entries(parameters).map(([name, value]) => html`<li>${name} = ${value}</li>`)}</ul>
      <button type="button" style="min-height: 44px; font: inherit">Добавить водителя</button>
    </main>
    <script src="kasko/page.js"></script>
  </body>
</html>`

/**
 * A ResizeObserver also fires when observing begins, so the parent learns the first height before
 * any driver is added.
 */
const pageScript = `const main = document.querySelector('main')
let drivers = 0
document.querySelector('button').onclick = () => {
  const driver = main.appendChild(document.createElement('p'))
  driver.textContent = 'Водитель ' + ++drivers
  driver.style.cssText = 'padding: 48px 16px; background: #f2f3fa'
}
new ResizeObserver(() => parent.postMessage({ frameHeight: main.offsetHeight }, '*')).observe(main)`

/**
 * The selector must match an element that already exists, or reading style throws. Sizes are bare
 * numbers: 300 becomes 300px.
 */
const resizer = `window.iFrameResize = ({ minWidth, minHeight }, selector) =>
  Object.assign(document.querySelector(selector).style, { minWidth: minWidth + 'px', minHeight: minHeight + 'px' })`

const script = { 'Content-Type': 'text/javascript; charset=utf-8' }

/** Stands in for an insurer's calculator and for the script that comes with it. */
export function calculatorRoutes(routes: Routes) {
  routes.get('/partners/kasko', context => context.html(page(context.req.query())))
  routes.get('/partners/kasko/page.js', context => context.body(pageScript, 200, script))
  routes.get('/partners/kasko/resizer.js', context => context.body(resizer, 200, script))
}
