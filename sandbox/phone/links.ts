import { fpsCodes, sbpayLinks } from '../fps/demoCodes'
import { askScan } from './dialogs'

/** Another app, or the phone's camera, opens the client by an address. */
export async function openLink() {
  const samples = Object.entries({ ...fpsCodes, ...sbpayLinks() }).map(([name, text]) => ({ name, text, answer: text }))
  const address = await askScan('Открыть ссылку', 'Адрес', samples, text => text)
  if (address) globalThis.openedByAddress?.(address)
}
