import { BattleType } from '../../battle/FightConst'
import { fought } from '../../battle_view/samples'
import { RoleModel } from '../../role/RoleModel'
import type { Samples } from '../../samples'
import { PeakDuelModel } from './PeakDuelModel'
import { PeakDuelStage, RoundStatus } from './PeakDuelVal'

const NAMES = ['青崖白鹿', '听雪', '半壶浊酒', '阿蛮', '豆包不加糖', '月照寒江', '铁衣', '小荷'] as const
const SKINS = [60110030, 60110070, 60110010, 60110080] as const

/** 64 players of whom one has won; the player is the fifth best of them */
function contest(stage: number, rounds: number): void {
  const model = PeakDuelModel.ins
  const { role_id, role_name } = RoleModel.ins
  const list = Array.from({ length: 64 }, (_, at) => ({
    ...{ role_id: at === 20 ? Number(role_id) : 83886200 + at, name: at === 20 ? role_name : (NAMES[at % 8] ?? '') },
    ...{ head: 60010001 + (at % 2), power: String(90000 - 900 * at), skin: SKINS[at % 4] ?? 0, sex: 1 + (at % 2) },
  }))
  model.setRaceData({ list })
  let winners = list.map((one) => one.role_id)
  for (let round = 1; round <= rounds; round++) {
    winners = winners.filter((_, at) => at % 2 === 0)
    model.setUpgradeData({ type: round + 1, role_list: winners, report_list: winners.map(() => '1-1') })
  }
  const now = Math.floor(Date.now() / 1000)
  const times = { stage_end_time: now + 3600, end_time: now + 300 }
  const own = { order: 5, score: 1180, match_times: 2, buy_times: 1, index: 2, rival: 0, uuid: '' }
  model.setPeakDuelData({ stage, status: RoundStatus.prepare, type: rounds + 1, ...times, ...own })
  model.setPeakDuelData({ list: list.slice(0, 3).map((one, at) => ({ ...one, order: at + 1 })) })
}

const duel = (result: 1 | 2) => () => {
  fought(result, BattleType.PEAKDUEL)
  const score = result === 1 ? [20, -10] : [-10, 20]
  return [{ fightType: BattleType.PEAKDUEL, awards: [[20001002, 50]], extData: { res: { score } } }]
}

export const samples: Samples = {
  PeakDuelPage: () => {
    contest(PeakDuelStage.over, 6)
    return [0, 1, 2, 3].map((tabIdx) => ({ tabIdx }))
  },
  PeakDuelBattleSuccWin: duel(1),
  PeakDuelBattleLoseWin: duel(2),
}
