import { models } from '../../app/registry'
import { RankEnum } from '../../ranks/RankEnum'
import type { Samples } from '../../samples'
import { HeavenCityModel } from './HeavenCityModel'

const { Type } = RankEnum

/** Makes the player the leader, so that no other record is needed. */
function lead(rank_type: number): number {
  const { role_id, role_name, power, title, sex } = models.RoleModel
  const leader = { rank_type, role_id: String(role_id), role_name, power: String(power), title, sex }
  HeavenCityModel.ins.updateRankData({ ...leader, mount: 0, back_decoration: 0 })
  return rank_type
}

export const samples: Samples = {
  // a few rounds at the fire
  HeavenRewardWin: () => {
    HeavenCityModel.ins.setDatas({ 20001003: 36000, 20110001: 24, 20001002: 60, 20110002: 9 }, false, 0)
    return [undefined]
  },
  HeavenAwardWin: () => [lead(Type.Combat)],
  HeavenActivityPage: () => [{ tabIdx: 1 }, { tabIdx: 2 }],
}
