import { Protocol } from './codec'
import type { AskIds, Bodies, SchemaPart, TellIds } from './schema'

export type { Draft, Message, MessageId, TypeName } from './schema'

const files = import.meta.glob(['./*.ts', '!./*.test.ts'], { eager: true })

const isSchema = (one: unknown): one is SchemaPart =>
  typeof one === 'object' && one !== null && 'types' in one && 'asks' in one

/** all schemas that the files of this folder export */
const parts = Object.entries(files).flatMap(([file, all]) =>
  Object.values(all as object)
    .filter(isSchema)
    .map((part) => ({ ...part, file })),
)

/** The codec of all messages of the game. */
export const velmora = new Protocol(parts)

function idsOf(side: 'asks' | 'tells'): { [name: string]: number } {
  const ids: { [name: string]: number } = {}
  for (const part of parts) {
    for (const [name, [id]] of Object.entries(part[side])) {
      if (name in ids) {
        throw new Error(`messages ${ids[name]} and ${id} are both called "${name}"`)
      }
      ids[name] = id
    }
  }
  return ids
}

/** The requests of a client: name -> id. */
export const Ask = idsOf('asks') as AskIds
/** The messages of a server: name -> id. */
export const Tell = idsOf('tells') as TellIds

declare module '../src/app/registry' {
  interface Messages extends Bodies {}
}
