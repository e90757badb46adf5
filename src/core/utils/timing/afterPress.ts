/** In milliseconds. The click comes a moment after the finger is lifted; after a drag there is none. */
const clickDelay = 50

/** What runs when the press ends; undefined while nothing is pressed. */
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
 * Runs at once or, during a press, after its click. A message that appeared earlier would move the button away from
 * under the finger.
 */
export function afterPress(run: () => void) {
  if (waiting) waiting.push(run)
  else run()
}
