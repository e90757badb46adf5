/*
 * Makes up the directory of banks and serves it, together with this bank's own branches.
 * `makeBanks` joins a few special banks, the entries of `bankDirectory` and generated names into
 * one list. The list is built on first need and then kept in `banks`, which `findBank` and the
 * `/v1/bics` route share.
 */
import { bankDirectory } from '@/products/banks/bankDirectory'
import type { BankRecord } from '@/products/banks/bankInfo'
import type { Routes } from '../subject'

const count = 3000

const places =
  `Абаканский Алтайский Амурский Ангарский Астраханский Байкальский Балтийский Беломорский Брянский Валдайский
Верхнекамский Владимирский Волжский Вологодский Воронежский Вятский Донской Енисейский Заволжский Ивановский Иркутский
Камский Карельский Кольский Костромской Кубанский Курский Ладожский Ленский Липецкий Московский Невский Нижегородский
Обский Окский Онежский Омский Орловский Пензенский Печорский Поморский Псковский Рязанский Самарский Саянский Северный
Сибирский Смоленский Тамбовский Тверской Томский Тульский Уральский Уссурийский Ярославский`.split(/\s+/)

const kinds = `банк кредит капитал депозит сберегательный торговый промышленный строительный земельный расчетный
народный коммерческий инвестиционный аграрный речной дорожный купеческий городской областной универсальный
ремесленный лесной горный морской энергетический ипотечный семейный страховой биржевой фондовый станционный
вексельный соседский учительский инженерный хлебный льняной медный железнодорожный почтовый складской
университетский кооперативный ссудный доверительный паевой залоговый клиринговый портовый авиационный мельничный
типографский`.split(/\s+/)

/**
 * Goes through all places for one kind before the next kind. A kind ending in «й» is an adjective
 * and needs the noun: «Абаканский кредит», but «Абаканский торговый банк».
 */
function* inventedNames() {
  for (const kind of kinds) for (const place of places) yield `${place} ${kind}${kind.endsWith('й') ? ' банк' : ''}`
}

/**
 * The result has 20 digits: BIC 017003983 with series 2 gives 30101810000002003983.
 */
const accountOf = (bic: string, series = 0) => `3010181000000${series}0${bic.slice(-5)}`

/** `active` is the number of accounts in force. A bank with several also has a closed one. */
function bankOf(name: string, bic: string, active = 1, hasUsual = true): BankRecord {
  // With `active` 2 there are three accounts: series 0 and 1 are ACAC, series 2 is ACDL. With 1
  // there is a single ACAC account.
  const bicAccounts = Array.from({ length: active > 1 ? active + 1 : 1 }, (_, series) => ({
    id: `${bic}-${series}`,
    account: accountOf(bic, series),
    accountStatus: series < active ? 'ACAC' : 'ACDL',
  }))
  // When `hasUsual` is false, the spread adds nothing and the record has no `corrAccount` key at
  // all.
  return { id: bic, name, bic, ...(hasUsual && { corrAccount: accountOf(bic) }), bicAccounts }
}

/** The branches of this bank. */
export const branches = [
  bankOf('Тарвикбанк, Центральный филиал', '040000101'),
  bankOf('Тарвикбанк, Северный филиал', '040000102'),
] as const
export const lakeBank = bankOf('Озёрный банк', '040000901')
export const treasury = bankOf('Казначейский расчетный центр', '017003983', 2)
const special = [...branches, lakeBank, treasury, bankOf('Двинской расчетный банк', '040000902', 2, false)]

/** The country's directory of banks: the well-known ones, then invented ones, the same at every start. */
export function makeBanks(): readonly BankRecord[] {
  // Entries whose BIC isn't exactly nine digits are left out.
  const known = bankDirectory.filter(([, bic]) => /^\d{9}$/.test(bic))
  const taken = new Set(known.map(([, bic]) => bic))
  // The index alone decides the BIC, which keeps it stable between starts: index 2 gives
  // 047010034. The number must stay at five digits, which holds up to index 5294.
  const invented = [...inventedNames()].map((name, index) => [name, `0470${String(10_000 + index * 17)}`] as const)
  // A known bank wins over an invented one with the same BIC. The limit cuts from the end, so
  // invented banks go first and the special ones always fit.
  const rows = [...known, ...invented.filter(([, bic]) => !taken.has(bic))].slice(0, count - special.length)
  return [...special, ...rows.map(([name, bic]) => bankOf(name, bic))]
}

let banks: readonly BankRecord[] | undefined

export function findBank(bic: unknown): BankRecord | undefined {
  banks ??= makeBanks()
  // The special banks are at the head of the list, so they are found before a later entry with the
  // same BIC.
  return banks.find(bank => bank.bic === bic)
}

export function bankRoutes(routes: Routes) {
  routes.get('/v1/branches', context => context.json({ result: true, list: branches }))
  routes.get('/v1/bics', context => {
    banks ??= makeBanks()
    return context.json({ result: true, list: banks })
  })
}
