/*
 * Drives an installed browser through WebDriver commands without a client library. `openEngine`
 * picks a starter, which launches the browser on a free port, retries until it answers, opens a
 * session and returns a `Driver` that can send commands and end the browser. WebKit is reached
 * over HTTP and Firefox over a raw socket, but both give back the bare result, so the helpers of
 * `openEngine` needn't know which one runs. Those that work on elements look them up again at each
 * attempt.
 */
import { type ChildProcess, spawn } from 'node:child_process'
import { once } from 'node:events'
import { mkdtempSync, rmSync, writeFileSync } from 'node:fs'
import { connect as connectTo, createServer, type Socket } from 'node:net'
import { tmpdir } from 'node:os'
import { setTimeout as wait } from 'node:timers/promises'

/** The commands of the WebDriver standard that the journeys need, with their HTTP paths. */
const paths = {
  Navigate: 'url',
  ExecuteScript: 'execute/sync',
  SetWindowRect: 'window/rect',
  ElementClick: 'element/:id/click',
  ElementSendKeys: 'element/:id/value',
}

interface Driver {
  /**
   * Firefox is sent the command's name and WebKit its path from `paths`.
   */
  readonly send: (command: keyof typeof paths, body: Readonly<Record<string, unknown>>) => Promise<unknown>
  readonly end: () => Promise<void>
}

const startTime = 30_000

/** Tries again until the browser answers. */
async function untilStarted<Result>(process: ChildProcess, attempt: () => Promise<Result>): Promise<Result> {
  for (const end = Date.now() + startTime; ; await wait(200)) {
    try {
      return await attempt()
    } catch (error) {
      if (Date.now() < end) continue
      // The caller has no `Driver` yet with which to end the browser, so it is ended here before
      // the last error goes out.
      stop(process)
      throw error
    }
  }
}

const freePort = () =>
  new Promise<number>(resolve => {
    // Port 0 lets the system choose. The number is handed out only once the server has closed,
    // because the browser has to listen there itself.
    const server = createServer().listen(0, '127.0.0.1', () => {
      const address = server.address()
      server.close(() => resolve(typeof address === 'object' ? (address?.port ?? 0) : 0))
    })
  })

/** In a group of its own, so that `stop` ends the processes of the browser with it. */
const start = (command: string, args: readonly string[], env: Record<string, string>) =>
  spawn(command, args, { stdio: 'ignore', detached: true, env: { ...process.env, LANG: 'ru_RU.UTF-8', ...env } })

function stop({ pid }: ChildProcess) {
  try {
    // A negative number signals the whole process group, which exists because `start` spawns
    // detached. There is no pid if the spawn failed, and the call throws if the group has already
    // gone.
    if (pid) process.kill(-pid)
  } catch {}
}

/** Speaks WebDriver over HTTP, as the standard says. */
async function startWebKit(): Promise<Driver> {
  const port = await freePort()
  // `-a` picks a free display number, and `-s` passes the size and colour depth of the virtual
  // screen. The windows of the journeys fit into it.
  const screen = ['-a', '-s', '-screen 0 1600x1400x24']
  const process = start('xvfb-run', [...screen, 'WebKitWebDriver', `--port=${port}`], {
    WEBKIT_DISABLE_SANDBOX_THIS_IS_DANGEROUS: '1',
  })
  const post = async (path: string, body: object) => {
    const answer = await fetch(`http://127.0.0.1:${port}/session${path}`, {
      method: 'POST',
      body: JSON.stringify(body),
    })
    const { value } = await answer.json()
    if (!answer.ok) throw new Error(`${value.error}: ${value.message}`)
    return value
  }
  // Asking for a session doubles as the test of whether the driver is up.
  const { sessionId } = await untilStarted(process, () => post('', { capabilities: {} }))
  return {
    // `id` moves from the body into the path: ElementClick with id 7 posts an empty object to
    // `element/7/click`. Paths without `:id` stay as they are.
    send: (command, { id, ...body }) => post(`/${sessionId}/${paths[command].replace(':id', String(id))}`, body),
    end: async () => stop(process),
  }
}

/** Firefox takes the same commands at a port of its own, as JSON behind its length. */
async function startFirefox(): Promise<Driver> {
  const port = await freePort()
  const profile = mkdtempSync(`${tmpdir()}/firefox-`)
  // The profile is new for each start and tells Firefox the port, so it must be written before the
  // launch.
  writeFileSync(`${profile}/user.js`, `user_pref('marionette.port', ${port});\n`)
  const process = start('firefox-esr', ['--headless', '--marionette', '--no-remote', '--profile', profile], {})
  const socket = await untilStarted(
    process,
    () =>
      new Promise<Socket>((resolve, reject) => {
        // Each attempt needs a new socket, as one that was refused can't be used again.
        const opened = connectTo(port, '127.0.0.1', () => resolve(opened)).on('error', reject)
      }),
  )
  const answers = new Map<number, (answer: readonly [error: { message: string } | null, result: unknown]) => void>()
  let received = Buffer.alloc(0)
  socket.on('data', data => {
    // A chunk may hold part of a message or several. The rest is kept as bytes, because the length
    // in front counts bytes, not characters.
    received = Buffer.concat([received, data])
    for (;;) {
      const start = received.indexOf(':') + 1
      // For `13:[1,3,null,{}]` the text starts at 3 and ends at 16. Without a colon `start` is 0,
      // and the loop waits for more data.
      const end = start + Number(received.subarray(0, start - 1))
      if (start === 0 || received.length < end) return
      // Replies are arrays, which `flat` unpacks. Firefox's greeting is an object, so it leaves
      // `number` undefined and wakes nobody.
      const [, number, error, result] = [JSON.parse(received.toString('utf8', start, end))].flat()
      received = received.subarray(end)
      answers.get(number)?.([error, result])
    }
  })
  let last = 0
  const send = async (command: string, body: object) => {
    last += 1
    const message = JSON.stringify([0, last, `WebDriver:${command}`, body])
    // The resolver is stored before the message is written, under the number that the reply will
    // repeat.
    const answer = new Promise<readonly [{ message: string } | null, unknown]>(resolve => answers.set(last, resolve))
    // A Cyrillic letter takes two bytes, so the length of the string would be too small.
    socket.write(`${Buffer.byteLength(message)}:${message}`)
    const [error, result] = await answer
    if (error) throw new Error(error.message)
    // Some results come wrapped in `value`. They are unwrapped here to match what the WebKit
    // driver returns.
    return typeof result === 'object' && result !== null && 'value' in result ? result.value : result
  }
  await send('NewSession', {})
  return {
    send,
    async end() {
      socket.destroy()
      stop(process)
      // The profile can be deleted only when Firefox no longer writes to it.
      await once(process, 'exit')
      rmSync(profile, { recursive: true, force: true, maxRetries: 5 })
    },
  }
}

const engines = { WebKit: startWebKit, Firefox: startFirefox }
export type EngineName = keyof typeof engines

/**
 * The key under which WebDriver hands over a reference to an element.
 */
const elementKey = 'element-6066-11e4-a52e-4f735466cecf'

/** Runs in the page: the last visible element that fits the selector and bears the name. */
function findNamed(selector: string, name: string) {
  const labelsOf = (element: Element) => [
    ...(element instanceof HTMLInputElement ? (element.labels ?? []) : []),
    ...(element
      .getAttribute('aria-labelledby')
      ?.split(' ')
      .map(id => document.getElementById(id)) ?? []),
  ]
  // A part of the name is enough, be it in the `aria-label`, the element's own text or a label's
  // text. Any white space, a non-breaking space too, counts as a plain one, so amounts can be
  // looked up as they are typed here.
  const isNamed = (element: Element) =>
    [element.ariaLabel, ...[element, ...labelsOf(element)].map(it => it?.textContent)].some(text =>
      text?.replace(/\s/g, ' ').includes(name),
    )
  return [...document.querySelectorAll(selector)].filter(it => it.getClientRects().length > 0 && isNamed(it)).at(-1)
}

/** Opens a real browser with one page. */
export async function openEngine(name: EngineName) {
  const { send, end } = await engines[name]()

  // The function travels as its source text, so it can't use variables from outside. Whatever it
  // needs goes through `args`, which has to survive JSON.
  const run = <Args extends readonly unknown[], Result>(script: (...args: Args) => Result, ...args: Args) =>
    send('ExecuteScript', { script: `return (${script})(...arguments)`, args }) as Promise<Result>

  /** Tries again while the element isn't there yet, moves or lies under something. */
  async function withElement(selector: string, label: string, act: (id: string) => Promise<unknown>) {
    for (const latest = Date.now() + startTime; ; await wait(200)) {
      // The lookup stands outside the `try`: an error from the script itself ends the search at
      // once, while a missing element or a failed action is tried again for up to 30 seconds.
      const found: object | null | undefined = await run(findNamed, selector, label)
      try {
        if (!found) throw new Error(`Not found: ${selector} "${label}"`)
        await act(Reflect.get(found, elementKey))
        return
      } catch (error) {
        if (Date.now() > latest) throw error
      }
    }
  }

  return {
    run,
    end,
    go: (url: string) => send('Navigate', { url }),
    resize: (width: number, height: number) => send('SetWindowRect', { width, height }),
    // With nothing to do, finding the element is already the success.
    see: (text: string, selector = 'body') => withElement(selector, text, async () => {}),
    click: (selector: string, label = '') => withElement(selector, label, id => send('ElementClick', { id })),
    type: (selector: string, label: string, text: string) =>
      withElement(selector, label, id => send('ElementSendKeys', { id, text })),
  }
}
