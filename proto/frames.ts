import { gunzipSync, gzipSync } from 'fflate'
import { velmora } from './index'
import type { Bodies, Draft, MessageId, TypeName } from './schema'

/*
 * How messages travel: u16 length of the whole frame, u16 message id, body; low
 * byte first. The client writes 0 for the length: its frames fill one block each.
 */

export const HEADER = 4
export const MAX_FRAME = 0xffff

/** A body as a sender writes it. */
export type Sent<Id extends MessageId> = Draft<Bodies[Id]>

function typeOf(id: number): TypeName {
  const name = velmora.map[id]
  if (!name) {
    throw new Error(`message ${id} has no type`)
  }
  return name as TypeName
}

/** A frame around an encoded body. */
export function frame(id: number, body: Uint8Array, length: number): Uint8Array {
  const bytes = new Uint8Array(HEADER + body.length)
  const header = new DataView(bytes.buffer)
  header.setUint16(0, length, true)
  header.setUint16(2, id, true)
  bytes.set(body, HEADER)
  return bytes
}

/** What the game server sends; `isZipped` for the ids that it has put on the client's compress list. */
export function serverFrame<Id extends MessageId>(id: Id, body: Sent<Id>, isZipped = false): Uint8Array {
  const plain = velmora.encode(typeOf(id), body)
  const sent = isZipped ? gzipSync(plain) : plain
  const length = HEADER + sent.length
  if (length > MAX_FRAME) {
    throw new Error(`message ${id} has ${length} bytes, a frame holds ${MAX_FRAME}`)
  }
  return frame(id, sent, length)
}

/** What the client reads of such a message, when it runs in this very process. */
export function passed<Id extends MessageId>(id: Id, body: Sent<Id>): Received {
  return { id, body: velmora.pass(typeOf(id), body) }
}

export interface Received<Id extends number = number> {
  id: Id
  // biome-ignore lint/suspicious/noExplicitAny: the id tells what it is
  body: any
}

/** What a client sent in one block. */
export function readRequest(block: Uint8Array): Received {
  if (block.length < HEADER) {
    throw new Error('the request has no header')
  }
  const id = new DataView(block.buffer, block.byteOffset).getUint16(2, true)
  return { id, body: velmora.decode(typeOf(id), block.subarray(HEADER)) }
}

/** Splits what a server sent into its messages; for tests and tools that stand in for the client. */
export function readFrames(block: Uint8Array, isZipped: (id: number) => boolean = () => false): Received[] {
  const messages: Received[] = []
  const view = new DataView(block.buffer, block.byteOffset, block.length)
  for (let at = 0; at < block.length; at += view.getUint16(at, true)) {
    const id = view.getUint16(at + 2, true)
    const sent = block.subarray(at + HEADER, at + view.getUint16(at, true))
    messages.push({ id, body: velmora.decode(typeOf(id), isZipped(id) ? gunzipSync(sent) : sent) })
  }
  return messages
}
