import { activity } from './activity'
import { battle } from './battle'
import { Protocol } from './codec'
import { companions } from './companions'
import { core } from './core'
import { explore } from './explore'
import { formations } from './formations'
import { gear } from './gear'
import { gm } from './gm'
import { items } from './items'
import { partners } from './partners'
import { role } from './role'
import type { Bodies } from './schema'
import { social } from './social'
import { wornGear } from './wornGear'

export type { Draft, Message, MessageId, TypeName } from './schema'

/** Every message of the game. A feature's file joins here with its line. */
export const velmora = new Protocol([
  core,
  items,
  role,
  gm,
  gear,
  companions,
  partners,
  wornGear,
  formations,
  battle,
  explore,
  activity,
  social,
])

declare module '../src/app/registry' {
  interface Messages extends Bodies {}
}
