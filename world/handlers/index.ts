import type { WorldPart } from '../part'
import { handbook } from './atlas'
import { companions } from './companions'
import { gear } from './gear'
import { gm } from './gm'
import { items } from './items'
import { looks } from './looks'
import { merger } from './merger'
import { modules } from './modules'
import { partners } from './partners'
import { role } from './role'
import { server } from './server'
import { wornGear } from './wornGear'

/** Who takes part in the game server. The order is that of the login burst: the role comes before what it owns. */
export const parts: readonly WorldPart[] = [
  server,
  role,
  modules,
  items,
  gear,
  companions,
  partners,
  wornGear,
  handbook,
  looks,
  merger,
  gm,
]
