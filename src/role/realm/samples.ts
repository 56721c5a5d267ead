import type { Samples } from '../../samples'
import { RoleModel } from '../RoleModel'

/** a hero who has just come to that level of the realm */
const atRealm = (refining_level: number) => RoleModel.ins.vo.clone().update({ refining_level }, true)

const FARTHEST = 25

/** raises the player's own hero for pages about the realm, unless he has come farther already */
function climb(refining_level: number): undefined {
  const { vo } = RoleModel.ins
  if (Number(vo.getMeta('refining_level')) <= FARTHEST) {
    vo.update({ refining_level }, true)
  }
  return undefined
}

export const samples: Samples = {
  RoleRealmPage: () => [climb(FARTHEST)],
  RoleRealmAwardWin: () => [climb(FARTHEST)],
  JingJieShowWin: () => [climb(FARTHEST)],
  RoleRealmBreakPage: () => [climb(7)],
  RoleRefiningBreakSucWin: () => [atRealm(15), atRealm(8)],
}
