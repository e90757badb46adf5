/*
 * Starts the sandbox from the command line: it checks the port from the environment, starts the
 * server and prints a welcome or one line of advice.
 */
import { networkInterfaces } from 'node:os'
import { serveSandbox } from './serveSandbox'

const given = process.env.PORT ?? '8080'
/**
 * Text such as "abc" becomes NaN and is refused below. Port 0 passes and means any free port,
 * which is why the welcome uses the reported url.
 */
const port = Number(given)

/**
 * Sets the exit code without ending the process, which stops by itself once nothing keeps it
 * running.
 */
function fail(message: string) {
  console.error(message)
  process.exitCode = 1
}

/** The bank's address for a real phone, if the bank is open to the network. */
function fromPhones(url: string): string {
  if (process.env.HOST !== '0.0.0.0') return ''
  const outer = Object.values(networkInterfaces()).flatMap(list => list?.filter(({ internal }) => !internal) ?? [])
  const address = outer.find(({ family }) => family === 'IPv4')?.address
  return address ? `\nFrom a phone in the same network: http://${address}:${new URL(url).port}/` : ''
}

const welcome = (url: string) => `Тарвикбанк is open: ${url}
The phone's app: ${url}phone.html (narrow the window to a phone's width)${fromPhones(url)}
Sign in as anna with the password Tarvik2026; every code is 1234.`

if (!Number.isInteger(port) || port < 0 || port > 65_535) fail(`PORT is a number up to 65535, not "${given}".`)
else {
  await serveSandbox(port).then(
    ({ url }) => console.log(welcome(url)),
    error => {
      // An error without a syscall is thrown again, so a fault in the program keeps its stack.
      if (error.code === 'EADDRINUSE') fail(`Port ${port} is taken: PORT=${port + 1} npm start`)
      else if (error.code === 'EACCES') fail(`You may not open port ${port}: PORT=8080 npm start`)
      else if (error.syscall) fail(`HOST=${process.env.HOST} is no address of this machine.`)
      else throw error
    },
  )
}
