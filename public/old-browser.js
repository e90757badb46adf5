// biome-ignore-all lint/complexity/useArrowFunction lint/style/useTemplate: old browsers know neither
// Stands in for the client in browsers that can't run it. They know only the language of their own time.
;(function () {
  // The page itself names the oldest versions that will do, so they are not repeated here.
  var oldest = document.querySelector('[data-oldest]').getAttribute('data-oldest')
  // Each row holds the name to show, the ending of the icon's class and the address. The name in
  // lower case is also the key to the version, so it has to match the page's attribute. The ending
  // needs a rule of its own in the styles below; for Edge it is "ie".
  var browsers = [
    ['Chrome', 'chrome', 'https://www.google.com/chrome/'],
    ['Opera', 'opera', 'https://www.opera.com/'],
    ['Firefox', 'firefox', 'https://www.mozilla.org/firefox/'],
    ['Yandex', 'yandex', 'https://browser.yandex.ru/'],
    ['Safari', 'safari', 'https://www.apple.com/safari/'],
    ['Edge', 'ie', 'https://www.microsoft.com/edge'],
  ]
  var styles =
    'body{margin:0;background:#f2f3fa;color:#15172c;font:16px/1.45 Arial,sans-serif;text-align:center}' +
    '.oldB{max-width:760px;margin:0 auto;padding:48px 24px}' +
    '.oldB-title h1{color:#0f23e1;font-size:28px}.oldB-title p{margin:16px 0}' +
    '.oldB-recommend-item{display:inline-block;width:200px;margin:8px;padding:16px 0;border-radius:20px;' +
    'background:#fff;color:#15172c;text-decoration:none}' +
    '.oldB-recommend-subtitle{color:#5d6180;font-size:13px}' +
    '.oldB-recommend-icon{width:44px;height:44px;margin:12px auto 0;border-radius:22px;background:#0f23e1}' +
    '.oldB-recommend-icon__chrome{background:#1a9c4b}.oldB-recommend-icon__opera{background:#d3142f}' +
    '.oldB-recommend-icon__firefox{background:#e66000}.oldB-recommend-icon__yandex{background:#fc3f1d}' +
    '.oldB-recommend-icon__safari{background:#1b88ca}.oldB-recommend-icon__ie{background:#0a5bb5}'

  // The text goes in as a text node, so it is never read as markup. Without text the element stays
  // empty, as the icons and the containers need it.
  function element(tag, className, text) {
    var made = document.createElement(tag)
    made.className = className
    if (text) made.appendChild(document.createTextNode(text))
    return made
  }

  var sheet = document.createElement('style')
  sheet.appendChild(document.createTextNode(styles))
  document.getElementsByTagName('head')[0].appendChild(sheet)

  var advice =
    'Наш сайт создан с использованием современных технологий — это делает его быстрым и удобным для пользования. ' +
    'Рекомендуем обновить браузер для оптимальной работы с сайтом, просто и безопасно.'
  var title = element('div', 'oldB-title')
  title.appendChild(element('h1', '', 'Ваш браузер безнадежно устарел'))
  title.appendChild(element('p', '', advice))

  var recommended = element('div', 'oldB-recommend')
  browsers.forEach(function (browser) {
    var link = element('a', 'oldB-recommend-item')
    link.href = browser[2]
    link.appendChild(element('div', 'oldB-recommend-title', browser[0]))
    // Takes the digits and dots that directly follow the name: "chrome" followed by 120 gives 120,
    // and 16.4 is kept whole. Every browser in the list needs an entry in the attribute, since
    // without one there is no match to read from and the script stops before the page is shown.
    var version = new RegExp(browser[0].toLowerCase() + '([\\d.]+)').exec(oldest)[1]
    link.appendChild(element('div', 'oldB-recommend-subtitle', 'Версия ' + version))
    link.appendChild(element('div', 'oldB-recommend-icon oldB-recommend-icon__' + browser[1]))
    recommended.appendChild(link)
  })

  var page = element('div', 'oldB')
  page.appendChild(title)
  page.appendChild(recommended)
  var client = document.getElementById('application')
  // The client's element stays in the document but takes up no width, and the advice is put in
  // front of it. This comes last, so the page appears complete.
  client.style.width = 0
  client.parentNode.insertBefore(page, client)
})()
