// Stands in for the finance service's library. It is served without a build and uses none of the client's code.
{
  // The browser sets document.currentScript only while the script itself first runs, so the
  // address is worked out here and not in load. A script at /api/partners/finance/static/build/…
  // gives /api/partners/finance/figures.
  const figuresAddress = document.currentScript.src.replace(/\/static\/.*/, '/figures')
  const goal = 500_000
  const budget = 90_000
  const noticeTime = 4000
  const kinds = { account: 'На счетах', card: 'На картах', deposit: 'Во вкладах' }

  const style = `
    .co { box-sizing: border-box; padding: 4px 0; font-size: 15px }
    .co:empty { display: none }
    .co h2 { margin: 12px 0 8px; font-size: 17px }
    .co p { margin: 8px 0; color: #5d6180; line-height: 1.45 }
    .co-row { display: flex; justify-content: space-between; align-items: center; gap: 16px; min-height: 36px }
    .co-row b { font-weight: 600; white-space: nowrap }
    .co button { width: 100%; min-height: 44px; padding: 0; border: 0; background: none; color: #0f23e1;
      font: inherit; text-align: left; cursor: pointer }
    .co-notice { padding: 12px 16px; border-radius: 12px; background: #1b1d33; color: #fff }
    .co progress { width: 100%; accent-color: #0f23e1 }`
  document.head.append(Object.assign(document.createElement('style'), { textContent: style }))

  function element(tag, properties, ...children) {
    const made = Object.assign(document.createElement(tag), properties)
    made.append(...children)
    return made
  }

  // The two defaults make a missing product and a product without a currency count as roubles. The
  // products of other banks come without one.
  const isRoubles = ({ currency = 'RUB' } = {}) => currency === 'RUB' || currency === 'RUR'
  const money = (sum, product) =>
    Number(sum).toLocaleString('ru-RU', { style: 'currency', currency: isRoubles(product) ? 'RUB' : product.currency })
  // Adds whole kopecks, because fractions would drift: '0.10' and '0.20' become 10 + 20 = 30, then
  // 0.3. A missing sum, such as an absent cashback, counts as 0.
  const total = sums => sums.reduce((all, sum) => all + Math.round(Number(sum ?? 0) * 100), 0) / 100
  const title = text => element('h2', {}, text)
  const note = text => element('p', {}, text)
  const link = (text, onclick) => element('button', { type: 'button', onclick }, text)
  const row = (name, value, onclick) =>
    element(onclick ? 'button' : 'div', { className: 'co-row', onclick }, name, element('b', {}, value))
  const progress = (name, value, max) => [
    row(name, money(value)),
    element('progress', { value, max, ariaLabel: name }),
    note(`из ${money(max)}`),
  ]
  const orNothing = rows => (rows.length > 0 ? rows : [note('За 30 дней ничего не было')])

  /** The parts of a module, for one product or for all products in roubles. */
  function partsOf({ products, movements }, id) {
    const product = products.find(one => one.id === id)
    // Without an id only rouble products are taken, since total would add different currencies as
    // if they were one. An id that matches nothing leaves the list empty.
    const chosen = id ? products.filter(one => one === product) : products.filter(isRoubles)
    // A payment by a card on an account names both products, so it is found under either id, and
    // once when both are chosen.
    const moves = movements.filter(move => chosen.some(one => move.products.includes(one.id)))
    // Only negative sums are spending, and the result is turned positive: '-100.00' and '50.00'
    // give 100. With nothing spent the minus makes -0, which would be printed with its sign, so it
    // is replaced by 0.
    const spent = category =>
      -total(moves.filter(move => move.sum < 0 && (!category || move.category === category)).map(move => move.sum)) || 0
    // A card on an account has the kind 'held', which is never asked for here, so its money isn't
    // added to the account's a second time.
    const held = kind => total(chosen.filter(one => one.kind === kind).map(one => one.rest))
    // A category with income alone has spent 0 and is filtered out. The rest go from the largest
    // spending down, which lets a short widget take the first few.
    const categories = [...new Set(moves.map(move => move.category))]
      .filter(spent)
      .sort((one, other) => spent(other) - spent(one))
    return {
      product,
      funds: () => Object.entries(kinds).map(([kind, name]) => row(name, money(held(kind)))),
      // Without a count, slice takes the whole list, as the full report needs.
      spending: count => orNothing(categories.slice(0, count).map(name => row(name, money(spent(name), product)))),
      history: () =>
        orNothing(
          moves
            .slice(0, 15)
            .map(({ date, category, sum }) =>
              row(`${new Date(date).toLocaleDateString('ru-RU')} · ${category}`, money(sum, product)),
            ),
        ),
      goal: () => progress('Подушка безопасности', held('deposit'), goal),
      budget: () => progress('Потрачено за 30 дней', spent(), budget),
      advice: () => [
        note(`Откладывайте десятую часть трат${spent() > 0 ? `: это ${money(spent() / 10)} в месяц` : ''}.`),
      ],
      cashback: () => [row('Начислено за 30 дней', money(total(moves.map(move => move.cashback))))],
      banks: () => [...new Set(products.map(one => one.bank ?? 'Тарвикбанк'))].map(name => row(name, 'подключен')),
    }
  }

  // The keys are menu names without their 'client_' prefix, as pageOf returns them.
  const pages = {
    overview: (parts, open) => [
      title('Ваши деньги'),
      ...parts.funds(),
      link('На что они уходят', () => open('reports')),
    ],
    reports: parts => [title('Траты за 30 дней'), ...parts.spending()],
    trans: parts => [title('Движение денег'), ...parts.history()],
    budgets: parts => [title('Бюджет на месяц'), ...parts.budget()],
    goals: parts => [title('На что вы копите'), ...parts.goal()],
    profiles: parts => [title('Ваши банки'), ...parts.banks()],
    suggestions: parts => [title('Совет месяца'), ...parts.advice()],
    offers: () => [title('Акции партнеров'), row('Кофейни у дома', '5 %'), row('Книжные магазины', '3 %')],
    cashback: parts => [title('Возврат за покупки'), ...parts.cashback()],
  }

  const pageOf = params => (params.main_menu ?? params.menu ?? '').replace('client_', '')
  // An unknown page, or the empty name that pageOf gives when there is no menu, shows the
  // overview.
  const main = ({ parts, page, open }) => (pages[page] ?? pages.overview)(parts, open)

  // Modules by the name that the client asks for. Each returns the nodes to show, and draw puts
  // them in place of the earlier ones.
  const modules = {
    main,
    'mobile-main': view => [link('Разделы', () => view.host.toggleMenu()), ...main(view)],
    'profile-update-notification'({ figures }) {
      // With no nodes the module's element stays empty, and the style hides it.
      if (!figures.isRenewing) return []
      const notice = element('div', { className: 'co-notice' }, 'Обновляем данные ваших банков…')
      setTimeout(() => notice.remove(), noticeTime)
      return [notice]
    },
    accounts({ figures, params, navigate }) {
      // The bank's own products carry no bank name, so only those found elsewhere are listed. The
      // kind 'card' becomes the products type 'cards' for the page that opens.
      const rows = figures.products
        .filter(({ bank, kind }) => bank && kind === params.account_type)
        .map(({ id, kind, bank, name, rest }) =>
          row(`${bank} · ${name}`, money(rest), () =>
            navigate('account-details', { account: id, products_type: `${kind}s` }),
          ),
        )
      return rows.length > 0 ? rows : [note('В других банках ничего не найдено')]
    },
    'account-details': ({ parts: { product } }) =>
      product ? [title(product.name), row(product.bank ?? 'Тарвикбанк', money(product.rest, product))] : [],
    'transactions-history': ({ parts }) => [title('Движение денег'), ...parts.history()],
    'reports-account-category': ({ parts }) => [title('Траты за 30 дней'), ...parts.spending(5)],
    'goal-for-account': ({ toPage }) => [toPage('На что вы копите', 'goals')],
    'all-funds': ({ parts, toPage }) => [...parts.funds(), toPage('Обзор финансов', 'overview')],
    'reports-mini-category': ({ parts, toPage }) => [...parts.spending(3), toPage('Весь отчет', 'reports')],
    'goals-mini': ({ parts, toPage }) => [...parts.goal(), toPage('На что вы копите', 'goals')],
    'suggestions-widget': ({ parts, toPage }) => [...parts.advice(), toPage('Совет месяца', 'suggestions')],
  }

  // One module on the page. Its element stays the same for its whole life, while load fetches the
  // figures and draw fills the element from them and from the last page of the trail.
  function createModule(sessionToken, host, name, params = {}, integration = {}) {
    const node = element('div', { className: 'co' })
    const listeners = new Map()
    // An event has one listener, the latest that was set. Without a listener the event is dropped.
    const tell = (event, value) => listeners.get(event)?.(value)
    // Leaves the move to another page to the client's '*' handler, and does nothing if none was
    // given.
    const navigate = (...target) => integration.navigation?.['*']({}, ...target)
    const toPage = (text, page) => link(text, () => navigate('main', { main_menu: `client_${page}` }))
    // The pages opened inside the module, with the shown one last. It keeps at least one page,
    // because navigateBack stops at the first.
    let trail = [pageOf(params)]
    let figures

    function draw() {
      const open = page => {
        trail.push(page)
        draw()
      }
      const parts = partsOf(figures, params.account)
      node.replaceChildren(
        ...modules[name]({ figures, parts, params, host, navigate, toPage, open, page: trail.at(-1) }),
      )
    }

    // A failed request, a refused session, a module listed as broken and an error while drawing
    // all end in 'notAvailable'. 'ready' is told after the nodes are in place.
    async function load() {
      try {
        const answer = await fetch(figuresAddress, { headers: { 'X-Finance-Session': sessionToken } })
        if (!answer.ok) throw new Error('The session is unknown')
        figures = await answer.json()
        if (figures.broken.includes(name)) throw new Error('The module is out of order')
        draw()
        tell('ready')
      } catch (error) {
        tell('notAvailable', error.message)
      }
    }

    // False means that there was no earlier page, and nothing has been redrawn.
    function navigateBack() {
      if (trail.length < 2) return false
      trail.pop()
      draw()
      return true
    }

    // The answer is awaited before any event is told, so listeners that the caller adds right
    // after getting this object miss nothing.
    void load()
    return {
      node,
      isReady: false,
      receiveMsg: (event, callback) => listeners.set(event, callback),
      // A method other than navigateBack gets a fixed list of page names as its answer.
      runMethod: async method => (method === 'navigateBack' ? navigateBack() : ['suggestions', 'cashback']),
      changeTo(_, next) {
        // A new place starts a new trail, so going back doesn't lead to pages opened before the
        // change. The figures are fetched again as well.
        trail = [pageOf(next)]
        tell('notReady')
        void load()
      },
      // An answer that arrives later may still be drawn into the detached element, but nobody is
      // told of it.
      destroy() {
        listeners.clear()
        node.remove()
      },
    }
  }

  globalThis.loadCO = sessionToken => {
    // Shared by the modules loaded through this object. They look a method up when it is used, so
    // toggleMenu may be exported after 'mobile-main' is loaded, but before its button is pressed.
    const host = {}
    return {
      sessionToken,
      exportMethod(name, method) {
        host[name] = method
      },
      // There are only Russian texts.
      setLanguage() {},
      isBrowserSupported: () => typeof Element.prototype.replaceChildren === 'function',
      // A name that isn't among the modules gives undefined instead of an object.
      loadModule: (name, ...more) => (name in modules ? createModule(sessionToken, host, name, ...more) : undefined),
      loadNotSupportedModule: () => ({
        node: element('div', { className: 'co' }, note('Этот браузер не поддерживается')),
        isReady: true,
        receiveMsg() {},
      }),
    }
  }
}
