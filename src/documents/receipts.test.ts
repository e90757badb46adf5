/*
 * Carries out sample payments in a sandbox bank and checks that the printed receipts hold what the
 * history shows for them. The payments are made first, with a sign-in and a code for each, and
 * only then is the ledger of one customer read back. Her operations are rendered as history rows
 * and searched for in the text of the receipt, and what is lacking is gathered by type, name and
 * value.
 */
import { createSandbox } from '@sandbox/createSandbox'
import { chequeOf } from '@sandbox/documents/printedDocuments'
import { operationsOf } from '@sandbox/history/ledger'
import { documentKinds } from '@test/documentKinds'
import { shownText } from '@test/shownText'
import { signByCode } from '@test/signByCode'
import { signInAtSandbox } from '@test/signedIn'
import { expect, test } from 'vitest'
import { omniChannel } from '@/core/omni/omniChannel'
import { getState } from '@/core/store/store'
import { loadAllTexts } from '@/i18n/dictionary'
import { isShown } from '@/ui/details/infoRows'
import { dataProviders } from './dataProviders'
import { getDataProviderConfig, getHistoryItems } from './renderers/registry'
import { type HistoryItem, HistoryItemId } from './rows'

/** Without the blanks and the seconds, of which a receipt has fewer. */
const bare = (text: string) => text.replace(/(\d\d:\d\d):\d\d/g, '$1').replace(/\s/g, '')

/** A receipt names a product by its number, tells the fee in its own words, and has no pictures or consents. */
const isProof = ({ id, tags = [] }: HistoryItem) =>
  id !== HistoryItemId.COMMISSION && !tags.includes(HistoryItemId.FPS_LOGO)
/**
 * Names of rows whose text a receipt words differently. They excuse only rows without a number: a
 * row called 'Зачислить на' that has one is still looked up by it.
 */
const toldOtherwise = [
  'Счет зачисления переводов СБП',
  'Зачислить на',
  'Карта зачисления',
  'Списание комиссии',
  'Регулярный платеж',
  'Изменение суммы',
]

test('a receipt of each kind of payment proves all that its window shows', async () => {
  await loadAllTexts()
  const sandbox = createSandbox()
  const { bank } = sandbox
  bank.documents.handling.delay = 10
  for (const { name, fill } of documentKinds.filter(({ place }) => place === 'историю операций')) {
    await signInAtSandbox(sandbox)
    omniChannel.startListening()
    // The started payment is not awaited, so that the code on the next line can be given while it
    // is under way.
    void (await fill())()
    await signByCode().catch(() => expect.unreachable(`${name} was not carried out`))
    omniChannel.stopListening()
  }

  // Gathering the gaps instead of failing at the first one lets a single run name them all.
  const missing = new Set<string>()
  const anna = bank.customers.find(({ login }) => login === 'anna') ?? expect.unreachable()
  // A refusal moves no money of hers.
  for (const operation of operationsOf(bank, anna).filter(({ type }) => type !== 'FPS_WITHDRAW')) {
    // The fetch has to finish before the state is read, since the rows take the extra data from
    // there.
    const config = getDataProviderConfig(operation)
    if (config) await dataProviders.fetch(config)
    const provided = config && dataProviders.mapStateToData(getState(), config)
    const { title, blocks } = chequeOf(`№ ${operation.docNumber}`, anna, operation)
    const printed = bare([title, ...blocks.flatMap(block => ('rows' in block ? block.rows.flat() : []))].join('\n'))
    for (const row of getHistoryItems({ data: operation }, false, provided).filter(isShown).filter(isProof)) {
      const name = shownText(row.name)
      const value = row.number ?? shownText(row.value)
      if (name && (row.number || !toldOtherwise.includes(name)) && !printed.includes(bare(value)))
        missing.add(`${operation.type}: ${name}: ${value}`)
    }
  }
  expect([...missing]).toEqual([])
})
