import type { Samples } from '../../samples'
import { RoleModel, RoleVal } from '../RoleModel'

const hero = () => RoleModel.ins.vo
const way = (place: number) => ({ occId: [12910001, 12930001, 12950001][place] as number })

/** the windows about VIP levels speak of the player's own */
const atVip = (level: number): undefined => RoleModel.ins.setData(RoleVal.Keys.Vip_Level, level, false) as undefined

/** shows windows about offices for a hero of that office */
function atOffice(job: number): undefined {
  hero().update({ job }, true)
  return undefined
}

export const samples: Samples = {
  RoleMainWin: () => [undefined, { tabIdx: 1 }, { tabIdx: 2 }, { hideBtn: true }],
  RoleJobPreviewWin: () => [atOffice(4)],
  RoleJobUpGradeSuccWin: () => [atOffice(9)],
  RoleVipUpSuccWin: () => [atVip(6)],
  RoleBreakUpLvWin: () => [hero().clone()],
  RoleBreakLvWin: () => [hero()],
  RoleSetSkillWin: () => [way(0), way(2)],
}
