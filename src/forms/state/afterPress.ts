/** The click of a tap follows the finger after a moment, and after a drag there is none. */
const clickDelay = 50

/** What waits for the end of a press; nothing while there is none. */
let waiting: (() => void)[] | undefined

function release() {
  const runs = waiting ?? []
  waiting = undefined
  for (const run of runs) run()
}

addEventListener(
  'pointerdown',
  () => {
    waiting ??= []
  },
  true,
)
for (const type of ['pointerup', 'pointercancel']) addEventListener(type, () => setTimeout(release, clickDelay), true)
addEventListener('click', release)

/**
 * Runs at once, or when what is being pressed has got its click. A message that came up before would move the button
 * away from under the finger.
 */
export function afterPress(run: () => void) {
  if (waiting) waiting.push(run)
  else run()
}
