/*
 * Builds a directory of at most 3000 banks and serves it whole. Known banks come first, then names
 * invented by pairing places with kinds. Nothing in it is random, so the same input gives the same
 * list.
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

const kinds = `банк кредит капитал депозит сберегательный торговый промышленный строительный земельный расчётный
народный коммерческий инвестиционный аграрный речной дорожный купеческий городской областной универсальный
ремесленный лесной горный морской энергетический ипотечный семейный страховой биржевой фондовый станционный
вексельный соседский учительский инженерный хлебный льняной медный железнодорожный почтовый складской
университетский кооперативный ссудный доверительный паевой залоговый клиринговый портовый авиационный мельничный
типографский`.split(/\s+/)

function* inventedNames() {
  // A kind ending in «й» is an adjective and needs the noun after it: «Невский торговый банк», but
  // «Невский кредит».
  for (const kind of kinds) for (const place of places) yield `${place} ${kind}${kind.endsWith('й') ? ' банк' : ''}`
}

/** The country's directory of banks: the well-known ones, then invented ones, the same at every start. */
export function makeBanks(): readonly BankRecord[] {
  // Entries whose code is not exactly nine digits are dropped.
  const known = bankDirectory.filter(([, bic]) => /^\d{9}$/.test(bic))
  const taken = new Set(known.map(([, bic]) => bic))
  // Codes go up in steps of 17: 047010000, 047010017, 047010034. The last part keeps its five
  // digits up to index 5294.
  const invented = [...inventedNames()].map((name, index) => [name, `0470${String(10_000 + index * 17)}`] as const)
  // Where codes collide, the known bank stays and the invented one goes, which keeps ids unique
  // between the two groups.
  const rows = [...known, ...invented.filter(([, bic]) => !taken.has(bic))].slice(0, count)
  // Fifteen fixed digits and the last five of the code make a 20-digit account: 047010017 gives
  // 30101810000000010017.
  return rows.map(([name, bic]) => ({ id: bic, name, bic, corrAccount: `301018100000000${bic.slice(-5)}` }))
}

/**
 * Filled by the first request and reused by the later ones.
 */
let banks: readonly BankRecord[] | undefined

export function bankRoutes(routes: Routes) {
  routes.get('/v1/bics', context => {
    banks ??= makeBanks()
    return context.json({ result: true, list: banks })
  })
}
