import { gunzipSync, gzipSync } from 'fflate'
import { velmora } from './index'
import type { Bodies, Draft, MessageId, TypeName } from './schema'

/**
 * The format of messages: u16 length of the whole frame, u16 message id, body; low byte first. The client writes 0 for the
 * length, because each of its frames fills one block.
 */

export const HEADER = 4
export const MAX_FRAME = 0xffff

/** A body with the fields that its sender has filled. */
export type Sent<Id extends MessageId> = Draft<Bodies[Id]>

function typeOf(id: number): TypeName {
  const name = velmora.map[id]
  if (!name) {
    throw new Error(`message ${id} has no type`)
  }
  return name as TypeName
}

/** Makes a frame around an encoded body. */
export function frame(id: number, body: Uint8Array, length: number): Uint8Array {
  const bytes = new Uint8Array(HEADER + body.length)
  const header = new DataView(bytes.buffer)
  header.setUint16(0, length, true)
  header.setUint16(2, id, true)
  bytes.set(body, HEADER)
  return bytes
}

/** Makes a frame of the game server; `isZipped` for the ids on the client's list of compressed messages. */
export function serverFrame<Id extends MessageId>(id: Id, body: Sent<Id>, isZipped = false): Uint8Array {
  const plain = velmora.encode(typeOf(id), body)
  const sent = isZipped ? gzipSync(plain) : plain
  const length = HEADER + sent.length
  if (length > MAX_FRAME) {
    throw new Error(`message ${id} has ${length} bytes, a frame holds ${MAX_FRAME}`)
  }
  return frame(id, sent, length)
}

/** Gives the message as the client decodes it, for a client in the same process. */
export function passed<Id extends MessageId>(id: Id, body: Sent<Id>): Received {
  return { id, body: velmora.pass(typeOf(id), body) }
}

export interface Received<Id extends number = number> {
  id: Id
  // biome-ignore lint/suspicious/noExplicitAny: the id decides the type
  body: any
}

/** Decodes a client's block. */
export function readRequest(block: Uint8Array): Received {
  if (block.length < HEADER) {
    throw new Error('the request has no header')
  }
  const id = new DataView(block.buffer, block.byteOffset).getUint16(2, true)
  return { id, body: velmora.decode(typeOf(id), block.subarray(HEADER)) }
}

/** Splits a server's block into its messages, for clients in tests and tools. */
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
