/*
 * Plays the card processor's page on which a customer confirms or refuses an operation. GET shows
 * the question, and its form posts back to the same address. The answer is stored in the bank's
 * confirmation as isPagePassed, and the page then tells the client the outcome by message.
 */
import { html, raw } from 'hono/html'
import type { Bank } from '../bank'
import type { Routes } from '../subject'

type Markup = ReturnType<typeof html>

const style = `
  body { margin: 0; padding: 32px 24px; font: 16px/1.4 system-ui, sans-serif; text-align: center; color: #1c2430 }
  h1 { font-size: 20px }
  form { display: grid; gap: 12px; max-width: 280px; margin: 24px auto 0 }
  button { min-height: 44px; border: 1px solid #1c2430; border-radius: 6px; font: inherit; background: #fff; cursor: pointer }
  button[value="passed"] { color: #fff; background: #1c2430 }`

export const partnerPage = (title: string, content: Markup) => html`<!doctype html>
<html lang="ru">
<meta charset="utf-8"><meta name="viewport" content="width=device-width"><title>${title}</title>
<style>${raw(style)}</style>
<main><h1>${title}</h1>${content}</main>
</html>`

const page = (content: Markup) => partnerPage('3-D Secure', content)

const question = html`<p>Банк, выпустивший карту, просит подтвердить операцию.</p>
<form method="post">
  <button name="outcome" value="passed">Подтвердить операцию</button>
  <button name="outcome" value="refused">Отказаться</button>
</form>`

/**
 * The page speaks only when its parent sends 'secure3d'. String() is needed because html leaves
 * out booleans; with it the script gets the literal true or false.
 */
const outcome = (result: boolean) => html`<p>Возвращаемся в банк…</p>
<script>
  addEventListener('message', ({ data, source }) => {
    if (data === 'secure3d' && source === parent) parent.postMessage({ result: ${String(result)} }, '*')
  })
</script>`

/** The card processor's page. The client asks it for the outcome at each load; it replies after the customer's answer. */
export function securePageRoutes(routes: Routes, bank: Bank) {
  routes.on(['GET', 'POST'], '/acs/:token', async context => {
    const confirmation = bank.confirmations.get(context.req.param('token'))
    context.header('Cache-Control', 'no-store')
    // An unknown token, or a confirmation whose next step is not the redirect, gets a negative
    // outcome instead of a question.
    if (confirmation?.steps[0] !== 'redirect') return context.html(page(outcome(false)))
    if (context.req.method === 'GET') return context.html(page(question))
    const isPagePassed = (await context.req.parseBody()).outcome === 'passed'
    // A changed copy replaces the confirmation under the same token, so whoever needs the result
    // must look it up again.
    bank.confirmations.set(confirmation.token, { ...confirmation, isPagePassed })
    return context.html(page(outcome(isPagePassed)))
  })
}
