/*
 * Starts the stand on PORT, or on 8080 if that is unset, and prints where it listens.
 */
import { serveStand } from './serveStand'

const { url } = await serveStand(Number(process.env.PORT ?? 8080))
console.log(`Тарвикбанк is open: ${url}\nSign in as anna with the password Tarvik2026; every code is 1234.`)
