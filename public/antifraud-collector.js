// Stands in for the collector of an outside service against fraud. A bank that uses one puts its script in this file's
// place; the script's own element carries the domain and the campaign of the bank's settings.
;(() => {
  const session = Array.from(crypto.getRandomValues(new Uint8Array(16)), byte => byte.toString(16).padStart(2, '0'))
  globalThis.antifraudCollector = { getSession: () => session.join('') }
})()
