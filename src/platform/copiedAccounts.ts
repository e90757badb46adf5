const grouped = /\b(\d{5}) (\d{3}) (\d) (\d{6}) (\d{5})\b/g

function selectedText(): string {
  const { activeElement } = document
  if (!(activeElement instanceof HTMLInputElement)) return getSelection()?.toString() ?? ''
  const { value, selectionStart, selectionEnd } = activeElement
  return value.slice(selectionStart ?? 0, selectionEnd ?? 0)
}

/** Pages show the numbers of accounts in groups, which the forms of other banks may refuse: copies have none. */
export function copyAccountsUngrouped() {
  document.addEventListener('copy', event => {
    const text = selectedText()
    const plain = text.replace(grouped, '$1$2$3$4$5')
    if (event.defaultPrevented || plain === text) return
    event.clipboardData?.setData('text/plain', plain)
    event.preventDefault()
  })
}
