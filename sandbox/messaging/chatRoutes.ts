/*
 * Gives the chat the customer's id and first name, and draws a sample picture in memory, byte by
 * byte, instead of reading a file.
 */
import type { Routes } from '../subject'

export function chatRoutes(routes: Routes) {
  routes.get('/v1/chat/webim', context => {
    const { id, firstName } = context.get('customer')
    return context.json({ fields: { id, display_name: firstName } })
  })
}

/** A blue card, in the simplest format that both chats take for a picture. */
function bitmap(width: number, height: number) {
  const headerSize = 54
  const file = Buffer.alloc(headerSize + width * height * 4)
  file.write('BM')
  // Each value takes four bytes, so the one at 26 packs two 16-bit fields: 1 plane and, at 28, 32
  // bits per pixel.
  const header = { 2: file.length, 10: headerSize, 14: 40, 18: width, 22: height, 26: 1 + (32 << 16) }
  for (const [place, value] of Object.entries(header)) file.writeUInt32LE(value, Number(place))
  for (let dot = 0; dot < width * height; dot++) {
    const light = Math.round(((dot % width) / width) * 90)
    file.set([225, 35 + light, 15 + light, 255], headerSize + dot * 4)
  }
  return new Uint8Array(file)
}

export function chatPictureRoutes(routes: Routes) {
  routes.get('/chatService/card.bmp', context => context.body(bitmap(320, 200), 200, { 'Content-Type': 'image/bmp' }))
}
