import { setTimeout as wait } from 'node:timers/promises'
import axe from 'axe-core'
import type { Page, Request } from 'playwright-core'

/** React may wait 300 ms before it shows a page whose code has just arrived. */
const quietTime = 350
const longestUnrest = 30_000

/** The bank answers these only when it has news. */
const isWatch = (request: Request) => /\/api\/(events|v1\/omni\/onchangeList)/.test(request.url())

const wcag22aa = ['wcag2a', 'wcag2aa', 'wcag21a', 'wcag21aa', 'wcag22aa']

declare global {
  var lastChange: number
}

function watchChanges() {
  globalThis.lastChange = Date.now()
  const note = () => {
    globalThis.lastChange = Date.now()
  }
  new MutationObserver(note).observe(document.body, { childList: true, subtree: true })
}

function isStill(time: number) {
  const isEnding = ({ playState, effect }: Animation) =>
    playState === 'running' && effect?.getComputedTiming().endTime !== Number.POSITIVE_INFINITY
  const isCovered = document.querySelector('.app-loader--ready:not(.app-loader--hidden)')
  return !isCovered && Date.now() - globalThis.lastChange >= time && !document.getAnimations().some(isEnding)
}

function shownKeys() {
  const labels = ['aria-label', 'placeholder', 'title', 'alt'].flatMap(name =>
    [...document.querySelectorAll(`[${name}]`)].map(element => element.getAttribute(name)),
  )
  // biome-ignore lint/performance/useDomNodeTextContent: it runs the texts of neighbours together
  const words = [document.body.innerText, ...labels].join(' ').split(/[\s«»"(),]+/)
  // A key begins with a small letter: "SMS/Push" is a title.
  return words.filter(word => /^[a-z]\w*(\/[\w-]+)+[.:!?]?$/.test(word))
}

/** A phone's browser widens its window to fit the content, so the width is given. Only carousels may scroll. */
function excessWidth(width: number) {
  const excess = [...document.querySelectorAll('main')].map(main => main.scrollWidth - main.clientWidth)
  return Math.max(document.documentElement.scrollWidth - width, ...excess)
}

async function violations(tags: string[]) {
  const engine: typeof axe = Reflect.get(globalThis, 'axe')
  const found = await engine.run({ runOnly: tags, resultTypes: ['violations'] })
  return found.violations.flatMap(({ id, nodes }) =>
    nodes.map(
      ({ target, failureSummary }) => `${id} at ${target.join(' ')}: ${failureSummary?.split('\n')[1]?.trim()}`,
    ),
  )
}

/** Watches a loaded client for faults that no page may have. */
export async function inspect(page: Page) {
  const heard: string[] = []
  const running = new Set<Request>()
  let lastAnswer = Date.now()
  const end = (request: Request) => {
    if (running.delete(request)) lastAnswer = Date.now()
  }
  page.on('request', request => isWatch(request) || running.add(request))
  page.on('requestfinished', end)
  page.on('requestfailed', end)
  page.on('response', response => {
    if (response.status() === 404) heard.push(`unknown request: ${new URL(response.url()).pathname}`)
  })
  page.on('pageerror', error => heard.push(`script error: ${error}`))
  // What an error boundary has caught is only logged.
  page.on('console', message => {
    const isOfScript = message.type() === 'error' && !message.text().startsWith('Failed to load resource')
    if (isOfScript) heard.push(`script error: ${message.text().split('\n')[0]}`)
  })
  await page.evaluate(axe.source)
  await page.evaluate(watchChanges)

  async function rest() {
    const start = Date.now()
    const isQuiet = () => running.size === 0 && Date.now() - Math.max(start, lastAnswer) >= quietTime
    while (!(isQuiet() && (await page.evaluate(isStill, quietTime)))) {
      if (Date.now() - start > longestUnrest) {
        heard.push(`never at rest ${[...running].map(request => new URL(request.url()).pathname).join(' ')}`)
        running.clear()
        return
      }
      await wait(50)
    }
  }

  return {
    /** Ends when nothing is fetched, drawn or moving any more. */
    rest,

    /** What is wrong with the page on show, and what went wrong since the last call. */
    async findings(): Promise<string[]> {
      const keys = await page.evaluate(shownKeys)
      const excess = await page.evaluate(excessWidth, page.viewportSize()?.width ?? 0)
      const barriers = await page.evaluate(violations, wcag22aa)
      const seen = [
        ...keys.map(key => `text key: ${key}`),
        ...(excess > 0 ? [`sideways scrolling: ${excess} px`] : []),
        ...barriers.map(barrier => `accessibility: ${barrier}`),
      ]
      return [...new Set([...heard.splice(0), ...seen])]
    },
  }
}
