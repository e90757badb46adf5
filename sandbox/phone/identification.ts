import type { NativePlugins } from '@/platform/device/nativeBridge'
import { ask, button } from './dialogs'
import { isOn } from './switches'

const installedKey = 'nativeBridge:ebsApp'

let sid: string | undefined

type Outcome = { readonly secret: string } | string

const verify = () =>
  ask<Outcome>('Приложение «Биометрия»', answer => [
    button('Лицо совпало', () => answer({ secret: `ebs:${sid}` })),
    button('Незнакомый банку человек', () => answer({ secret: `ebs:${sid}:unknown` })),
    button('Попросить повторить', () => answer('repeat')),
    button('Нет доступа к камере', () => answer('permission')),
  ])

const failure = (request: string) => new Error(`Emulator Ebs send error in ${request}`)

/** A request that the state's portal answers without asking the customer. */
const confirmed = (request: string) => (done: () => void, fail: (reason: unknown) => void) =>
  void setTimeout(() => (isOn('identificationFails') ? fail(failure(request)) : done()), 100)

/** The state's app for biometric identification, which is not installed at first. */
export const identificationPlugins: NativePlugins = {
  ebsAuth: { isAvailable: done => done(true) },
  EbsRt: {
    configure(configuration, done) {
      sid = configuration.sid
      done()
    },
    isEbsAppInstalled: done => done(localStorage.getItem(installedKey) === 'true'),
    async openEbsInStore(done) {
      done()
      const offer = (answer: (isInstalled: true) => void) => [button('Установить «Биометрию»', () => answer(true))]
      if (await ask('Магазин приложений', offer, 'Вернуться')) localStorage.setItem(installedKey, 'true')
      document.dispatchEvent(new Event('resume'))
    },
    requestEsiaVerification: confirmed('requestEsiaVerification'),
    requestExtendedEsiaVerification: confirmed('requestExtendedEsiaVerification'),
    async requestEbsVerification(done, fail) {
      if (isOn('identificationFails')) return fail(failure('requestEbsVerification'))
      const outcome = (await verify()) ?? 'canceled'
      if (typeof outcome === 'string') fail(outcome)
      else done(outcome)
    },
  },
}
