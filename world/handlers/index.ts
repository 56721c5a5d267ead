import type { WorldPart } from '../part'
import { ads } from './ads'
import { handbook } from './atlas'
import { battle } from './battle'
import { companions } from './companions'
import { explore } from './explore'
import { forges } from './forges'
import { formations } from './formations'
import { friends } from './friends'
import { gear } from './gear'
import { gifts } from './gifts'
import { gm } from './gm'
import { heroGrowth } from './heroGrowth'
import { idleClock } from './idleClock'
import { items } from './items'
import { looks } from './looks'
import { merger } from './merger'
import { modules } from './modules'
import { offlineHunt } from './offlineHunt'
import { partners } from './partners'
import { privilegeCards } from './privilegeCards'
import { purchases } from './purchases'
import { role } from './role'
import { server } from './server'
import { videos } from './videos'
import { wornGear } from './wornGear'

/** Who takes part in the game server. The order is that of the login burst: the role comes before what it owns. */
export const parts: readonly WorldPart[] = [
  server,
  role,
  heroGrowth,
  privilegeCards,
  idleClock,
  explore,
  offlineHunt,
  ads,
  modules,
  items,
  gifts,
  purchases,
  gear,
  companions,
  partners,
  formations,
  wornGear,
  forges,
  friends,
  battle,
  videos,
  handbook,
  looks,
  merger,
  gm,
]
