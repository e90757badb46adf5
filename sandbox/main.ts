import { serveSandbox } from './serveSandbox'

const given = process.env.PORT ?? '8080'
const port = Number(given)

function fail(message: string) {
  console.error(message)
  process.exitCode = 1
}

const welcome = (url: string) => `Тарвикбанк is open: ${url}
The phone's app: ${url}phone.html (narrow the window to a phone's width)
Sign in as anna with the password Tarvik2026; every code is 1234.`

if (!Number.isInteger(port) || port < 0 || port > 65_535) fail(`PORT is a number up to 65535, not "${given}".`)
else {
  await serveSandbox(port).then(
    ({ url }) => console.log(welcome(url)),
    error => {
      if (error.code !== 'EADDRINUSE') throw error
      fail(`Port ${port} is taken: PORT=${port + 1} npm start`)
    },
  )
}
