/*
 * Registers the hero's feature with the app. On loading, it tells itemKinds how to build a hero or
 * a look from an item entry and imports some widgets for their side effects; the default export
 * names the models, the proxy and the shared values. The registry declarations at the end give
 * those names their types.
 */
import { getCfgByCode } from '../app/cfg/codes'
import { baseOf, digitsOf } from '../app/cfg/kinds'
import { SystemType } from '../app/items/GameEnum'
import { type ItemEntry, itemKinds } from '../app/items/itemKinds'
import { feature } from '../app/registry'
import { CombatModel } from './CombatModel'
import { ImageVO } from './ImageVO'
import { RiderVO } from './RiderVO'
import { RoleModel, RoleVal } from './RoleModel'
import { RoleProxy } from './RoleProxy'
import { RoleVO } from './RoleVO'
import { RoleRealmModel } from './realm/RoleRealmModel'
import { CombatUpToast } from './widgets/CombatUpToast'
import './widgets/CombatUp'
import './widgets/RoleIcon'
import './widgets/RoleImage'
import { WingVO } from './WingVO'

/** A code that names a look as it stands has no stars in it; else they are its last two digits. */
const lookOf = ({ code }: ItemEntry): ItemEntry =>
  getCfgByCode(code) ? { code, count: 1, star: 0 } : { code: baseOf(code), count: 1, star: digitsOf(code) }

// Looks pass through lookOf first, so a star packed into the code is split off; a hero takes the
// entry as it is.
itemKinds({
  [SystemType.Role]: { make: (entry) => new RoleVO(entry) },
  [SystemType.Image]: { make: (entry) => new ImageVO(lookOf(entry)) },
  [SystemType.Rider]: { make: (entry) => new RiderVO(lookOf(entry)) },
  [SystemType.BackDecoration]: { make: (entry) => new WingVO(lookOf(entry)) },
})

/**
 * Classes are given through functions, so they are looked up when called, not when this object is
 * built.
 */
export default feature({
  name: 'role',
  models: {
    13: () => RoleModel,
    58: () => RoleRealmModel,
    1512: () => CombatModel,
  },
  proxies: {
    role: () => RoleProxy,
  },
  shared: { RoleVal, CombatUpToast },
})

/**
 * Types alone, with no effect at run time: a model added above needs its entry here to be known on
 * `models`.
 */
declare module '../app/registry' {
  interface Models {
    CombatModel: CombatModel
    RoleModel: RoleModel
    RoleRealmModel: RoleRealmModel
  }
  interface Proxies {
    role: RoleProxy
  }
  interface Shared {
    RoleVal: typeof RoleVal
  }
  interface GameEvents {
    /** fields of the hero's record that came; none when only looks changed */
    RoleInfoChange: string[] | undefined
    /** a growth request was not sent after all */
    ChangeUpdateState: undefined
  }
  interface Views {
    RoleNewSkinWin: { skinId: number }
    RoleNewRiderWin: { riderId: number }
    RoleNewBackDecWin: { backDecId: number }
    PartnerNewSkinWin: { skinId: number }
    RoleBreakLvWin: RoleVO
    RoleBreakUpLvWin: RoleVO
    MyInfoWin: undefined
    PlayerInfoWin: { role_id: number | string; nid?: number }
  }
}
