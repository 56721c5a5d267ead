import { Protocol } from './codec'
import type { Bodies, SchemaPart } from './schema'

export type { Draft, Message, MessageId, TypeName } from './schema'

const files = import.meta.glob(['./*.ts', '!./*.test.ts'], { eager: true })

const isSchema = (one: unknown): one is SchemaPart =>
  typeof one === 'object' && one !== null && 'types' in one && 'ids' in one

/** Every message of the game: whatever the files beside this one export as a schema. */
export const velmora = new Protocol(
  Object.entries(files).flatMap(([file, all]) =>
    Object.values(all as object)
      .filter(isSchema)
      .map((part) => ({ ...part, file })),
  ),
)

declare module '../src/app/registry' {
  interface Messages extends Bodies {}
}
