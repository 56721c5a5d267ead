import { feature } from '../app/registry'
import { CombatModel } from './CombatModel'
import { RoleModel, RoleVal } from './RoleModel'
import { RoleProxy } from './RoleProxy'
import { RoleRealmModel } from './RoleRealmModel'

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
  shared: { RoleVal },
})

declare module '../app/registry' {
  interface Models {
    CombatModel: CombatModel
    RoleModel: RoleModel
  }
  interface Proxies {
    role: RoleProxy
  }
  interface Shared {
    RoleVal: typeof RoleVal
  }
  interface Views {
    RoleInfoPage: unknown
    MyInfoWin: undefined
    PlayerInfoWin: { role_id: number | string; nid?: number }
  }
}
