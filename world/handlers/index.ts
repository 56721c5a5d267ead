import type { WorldPart } from '../part'
import { handbook } from './atlas'
import { battle } from './battle'
import { companions } from './companions'
import { explore } from './explore'
import { forges } from './forges'
import { formations } from './formations'
import { gear } from './gear'
import { gifts } from './gifts'
import { gm } from './gm'
import { heroGrowth } from './heroGrowth'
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
  heroGrowth,
  explore,
  modules,
  items,
  gifts,
  gear,
  companions,
  partners,
  formations,
  wornGear,
  forges,
  battle,
  handbook,
  looks,
  merger,
  gm,
]
