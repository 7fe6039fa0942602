// A slow line in front of a server: unlike a page's own emulation, it also slows the offline worker.
import { connect, createServer } from 'node:net'

const TURN_BYTES = 8 * 1024

export const SLOW_4G = { bytesPerSecond: 1.6e6 / 8, roundTripMs: 150 }

/** Resolves to the line's server. All connections share its rate, in turn. */
export function slowLine(port, { bytesPerSecond, roundTripMs }) {
  const waiting = []
  let isSending = false
  const sendNext = () => {
    const next = waiting.shift()
    isSending = next !== undefined
    if (!next) return
    const { client, piece, done } = next
    setTimeout(
      () => {
        if (!client.destroyed) client.write(piece)
        done()
        sendNext()
      },
      (piece.length / bytesPerSecond) * 1000,
    )
  }
  const line = createServer(client => {
    const server = connect(port, '127.0.0.1')
    let delayMs = 2 * roundTripMs // a connection is opened first
    client.on('data', request => {
      setTimeout(() => server.write(request), delayMs)
      delayMs = roundTripMs
    })
    const send = (piece, done) => {
      waiting.push({ client, piece, done })
      if (!isSending) sendNext()
    }
    const takeTurn = () => {
      const piece = server.read(Math.min(TURN_BYTES, server.readableLength))
      if (piece) send(piece, takeTurn)
    }
    server.on('readable', takeTurn)
    server.on('end', () => send('', () => client.end()))
    server.on('error', () => client.destroy())
    client.on('error', () => server.destroy())
    client.on('close', () => server.destroy())
  })
  return new Promise(resolve => line.listen(0, '127.0.0.1', () => resolve(line)))
}
