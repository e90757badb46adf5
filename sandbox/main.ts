import { serveSandbox } from './serveSandbox'

const { url } = await serveSandbox(Number(process.env.PORT ?? 8080))
console.log(
  `Тарвикбанк is open: ${url}\nThe phone's app: ${url}phone.html (narrow the window to a phone's width)\nSign in as anna with the password Tarvik2026; every code is 1234.`,
)
