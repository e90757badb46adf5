/*
 * Checks `computeLimitUsage` with one table of figures and expected results. `toMatchObject`
 * compares just the fields a row names, so the others may change unnoticed.
 */
import { expect, test } from 'vitest'
import { computeLimitUsage } from './limitUsage'

/**
 * The 900 is the fallback: it becomes the maximum only in the row whose `rest` is empty. Where 700
 * of 500 is spent, 0 is left, not -200.
 */
const ofBank = { useExternalRests: true, maxValue: 900 }

test.each([
  [
    { ...ofBank, rest: { summ: '500.30', amountRest: '100.10' } },
    { maximumValue: '500.30', value: '400.20', isActive: true },
  ],
  [
    { ...ofBank, rest: { summ: 500, amountRest: 700 } },
    { spent: 700, value: 0, percentage: 0 },
  ],
  [
    { ...ofBank, rest: {} },
    { maximumValue: 900, isActive: false, percentage: 100 },
  ],
  [
    { ...ofBank, isMoney: false, rest: { operationCount: 10, operationCountRest: 4 } },
    { value: '6', percentage: 60 },
  ],
  [
    { maxValue: 100.4, curValue: 0.2, roundValue: true, reverseDirection: false },
    { maximumValue: 101, value: 1 },
  ],
  [
    { maxValue: 500, curValue: 0, reverseDirection: false },
    { hasLimit: true, percentage: 0 },
  ],
  [{ maxValue: 500, curValue: 800 }, { percentage: 100 }],
  [
    { maxValue: 0, curValue: 5 },
    { hasLimit: false, percentage: 0 },
  ],
])('%j', (figures, usage) => expect(computeLimitUsage(figures)).toMatchObject(usage))
