/*
 * Answers the request for exchange rates with a fixed list, whatever the session or the query.
 */
import { Hono } from 'hono'
import type { ExchangeRate } from '@/i18n/money/conversion'
import type { StandEnv } from './sessions'

/**
 * Rates are decimal strings with two digits after the point, in line with `fractDigits`.
 */
const rates: readonly ExchangeRate[] = [
  { baseIso: 'USD', iso: 'RUR', scale: 1, rateBuy: '92.40', rateSell: '95.10', fractDigits: 2 },
  { baseIso: 'EUR', iso: 'RUR', scale: 1, rateBuy: '99.80', rateSell: '103.20', fractDigits: 2 },
]

export function rateRoutes() {
  const routes = new Hono<StandEnv>()
  routes.get('/v1/currencies/rates/exchange', context => context.json({ result: true, list: rates }))
  return routes
}
