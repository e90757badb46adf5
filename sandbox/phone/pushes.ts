import type { PushData, PushPayload, PushType } from '@/messaging/push/pushTypes'
import { ask, button, element } from './dialogs'

const collectingPause = 1000

const samples: Readonly<Record<PushType, readonly [text: string, data?: PushData]>> = {
  notification: ['Выполнен вход в Интернет-банк'],
  onetimepassword: ['Код подтверждения придет при подписании операции'],
  charge: ['Найден новый штраф ГИБДД'],
  chargePenalty: ['Штраф можно оплатить со скидкой'],
  chargeTax: ['Начислен транспортный налог'],
  ucharge: ['Выставлен счет за ЖКУ'],
  news: ['Вклад «Копилка»: ставка до 15,2% годовых', { news_id: '301', news_id_on_auth: '301' }],
  credit_soon_pay: ['Скоро платеж по кредиту', { credit_id: 'credit-5120' }],
  creditContractConfirm: ['Кредитный договор готов', { doc_id: '704401' }],
  deposit_percents: ['Начислены проценты по вкладу', { deposit_id: 'deposit-2741' }],
  chat_message: ['Новое сообщение в чате'],
  'P.OM': ['Оператор ответил вам'],
  fps: ['Поступил перевод через СБП'],
  fpsDocumentNotify: ['Запрос на перевод через СБП', { redirect_fps_service: 'true' }],
  fpsNotify: ['Перевод через СБП исполнен', { doc_id: '230001' }],
  fpsMe2MePullDebit: ['Другой банк запрашивает перевод', { doc_id: '230201' }],
}

let app: { readonly address: string; readonly deliver: (push: PushPayload) => void } | undefined

const deliver = (push: PushPayload, foreground: boolean) =>
  app?.deliver({ ...push, additionalData: { ...push.additionalData, foreground } })

/** Fetches the pushes for this phone again and again, and passes them to the app. */
export function collectPushes(pushId: string, listener: (push: PushPayload) => void) {
  const address = `api/pushService/${pushId}`
  const isCollecting = app !== undefined
  app = { address, deliver: listener }
  const collect = async () => {
    const pushes: readonly PushPayload[] = await fetch(address)
      .then(answer => (answer.ok ? answer.json() : []))
      .catch(() => [])
    for (const push of pushes) deliver(push, true)
    setTimeout(collect, collectingPause)
  }
  if (!isCollecting) setTimeout(collect, collectingPause)
}

export async function sendPush() {
  const fromTray = element('input', { type: 'checkbox' })
  const push = await ask<PushPayload>('Push-уведомление', answer => [
    element('label', { className: 'switch' }, fromTray, 'Нажато в шторке'),
    ...Object.entries(samples).map(([type, [message, data]]) =>
      button(`${type}: ${message}`, () => answer({ message, additionalData: { type, ...data } }), 'sample'),
    ),
  ])
  if (!push || !app) return
  fetch(app.address, { method: 'POST', body: JSON.stringify(push) }).catch(() => undefined)
  deliver(push, !fromTray.checked)
}
