import { Protocol } from './codec'
import { core } from './core'
import type { Bodies } from './schema'

export type { Draft, Message, MessageId, TypeName } from './schema'

/** Every message of the game. A feature's file joins here with its line. */
export const velmora = new Protocol([core])

declare module '../src/app/registry' {
  interface Messages extends Bodies {}
}
