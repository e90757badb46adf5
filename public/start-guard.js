// biome-ignore-all lint/complexity lint/style lint/suspicious/noVar: old browsers have to read this file as well
// Greets the customer while the client is on its way, and says so when the client can't start. It has to work when
// nothing else has arrived, so it needs no other file.
;(function () {
  // Milliseconds, so the note about a slow start comes after twenty seconds.
  var slow = 20000
  var page = document.getElementById('application')

  // Without one of these the client doesn't start or loses its look.
  function isTooOld() {
    // The look-behind is passed as a string because a literal would be a syntax error in an old
    // browser. The whole file would then fail, and nothing could catch it.
    try {
      new RegExp('(?<!a)b')
    } catch (_error) {
      return true
    }
    return !Array.prototype.toSorted || !matchMedia('(width >= 0px)').matches || !CSS.supports('selector(:has(a))')
  }

  if (isTooOld()) {
    // The return ends the guard here: no greeting is drawn, no listeners are added and
    // showStartFailure doesn't exist.
    window.isTooOld = true
    document.body.appendChild(document.createElement('script')).src = '/old-browser.js'
    return
  }

  function element(tag, style, text) {
    var made = document.createElement(tag)
    made.style.cssText = style
    if (text) made.textContent = text
    return made
  }

  // Replaces everything in the client's element and returns the cover, so that a message can be
  // added to it. The greeting and the messages both begin this way.
  function splash() {
    var cover = element(
      'div',
      'position:fixed;inset:0;display:grid;align-content:center;justify-items:center;gap:16px;padding:24px;' +
        'text-align:center;color:#fff;font:400 16px/1.45 "Onest Variable",system-ui,sans-serif;' +
        'background:linear-gradient(160deg,#1d36ff 0%,#0f23e1 45%,#0a1799 100%)'
    )
    cover.appendChild(
      element(
        'div',
        'display:grid;place-items:center;width:44px;height:44px;border-radius:14px;background:#fff;color:#0f23e1;' +
          'font-size:24px;font-weight:650;line-height:1',
        'Т'
      )
    )
    page.replaceChildren(cover)
    return cover
  }

  function tell(title, text, detail) {
    // The new cover pushes the greeting out of the document. From then on isWaiting() is false, so
    // later errors don't replace the first message.
    var cover = splash()
    cover.setAttribute('role', 'alert')
    cover.appendChild(element('h1', 'margin:16px 0 0;font-size:22px;font-weight:650;line-height:1.25', title))
    cover.appendChild(element('p', 'margin:0;max-width:340px;text-wrap:balance', text))
    if (detail) {
      cover.appendChild(
        element('p', 'margin:0;max-width:340px;font-size:13px;opacity:.82;overflow-wrap:anywhere', detail)
      )
    }
    var retry = element(
      'button',
      'min-height:54px;margin-top:8px;padding:0 32px;border:0;border-radius:16px;background:#fff;color:#0f23e1;' +
        'font:inherit;font-weight:600;cursor:pointer',
      'Повторить'
    )
    retry.onclick = function () {
      location.reload()
    }
    cover.appendChild(retry)
  }

  var cover = splash()
  function isWaiting() {
    // The greeting leaves the document when the client draws itself or a message is shown, so no
    // separate flag is needed.
    return cover.isConnected
  }

  // It doesn't ask whether the greeting is still there, so a direct call replaces whatever is on
  // the page.
  window.showStartFailure = function (reason) {
    // Takes an error, a string or nothing. "Uncaught Error: no settings" becomes "no settings",
    // while "Uncaught TypeError: x" keeps its "TypeError: x". An empty result leads to the advice
    // about the connection.
    var detail = String((reason && reason.message) || reason || '').replace(/^Uncaught (Error: )?/, '')
    var advice = detail
      ? 'Попробуйте ещё раз. Если ошибка повторится, обратитесь в банк.'
      : 'Проверьте подключение к интернету и попробуйте ещё раз.'
    tell('Не удалось открыть приложение', advice, detail)
  }

  // A script that fails to load sends an event that doesn't bubble, so the listener has to work in
  // the capture phase. Such an event has no message. A picture that fails has none either, and
  // isn't a script, so it is ignored.
  addEventListener(
    'error',
    function (event) {
      var isMissingScript = event.target && event.target.tagName === 'SCRIPT'
      if (isWaiting() && (isMissingScript || event.message)) window.showStartFailure(event.message)
    },
    true
  )
  // Failures inside promises don't reach the listener above.
  addEventListener('unhandledrejection', function (event) {
    if (isWaiting()) window.showStartFailure(event.reason)
  })
  setTimeout(function () {
    if (isWaiting()) tell('Загрузка идёт дольше обычного', 'Подождите ещё немного или попробуйте ещё раз.')
  }, slow)
})()
