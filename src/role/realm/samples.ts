import type { Samples } from '../../samples'
import { RoleModel } from '../RoleModel'

/** a hero who has just come to that level of the realm */
const atRealm = (refining_level: number) => RoleModel.ins.vo.clone().update({ refining_level }, true)

/** pages about the realm tell of the player's own hero */
function climb(refining_level: number): undefined {
  RoleModel.ins.vo.update({ refining_level }, true)
  return undefined
}

export const samples: Samples = {
  RoleRealmPage: () => [climb(25)],
  RoleRealmAwardWin: () => [climb(25)],
  JingJieShowWin: () => [climb(25)],
  RoleRealmBreakPage: () => [climb(7)],
  RoleRefiningBreakSucWin: () => [atRealm(15), atRealm(8)],
}
