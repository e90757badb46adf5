/**
 * Safari gives a pressed button, link or tick the focus only if it has a tabindex. Otherwise what lies around it gets
 * it, so that lists and calendars would close under the mouse and windows would not know what to give the focus back to.
 */
export function focusWhatIsPressed() {
  const prepare = ({ target }: MouseEvent) => {
    if (!(target instanceof Element)) return
    const pressed = target.closest('label')?.control ?? target.closest('button, a[href], input')
    if (pressed && !pressed.hasAttribute('tabindex')) pressed.setAttribute('tabindex', '0')
  }
  document.addEventListener('mousedown', prepare, true)
}
