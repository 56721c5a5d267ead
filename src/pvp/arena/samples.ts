import { fought as fight } from '../../battle_view/samples'
import type { Samples } from '../../samples'
import { AreanType } from './AreanType'
import { ArenaModel, type Rival } from './ArenaModel'

const kinds = [AreanType.arena, AreanType.arena_cross].map((type) => ({ type }))

const rival: Rival = {
  ...{ id: '83886083', name: '听雪', head: 60010002, head_frame: 60200001, title: 0, power: '13700' },
  ...{ params: '4_1180', role_skin: 60110030, sex: 2, mount: 0, back_decoration: 0 },
}
const info = () => [{ info: ArenaModel.ins.match_list[0] ?? rival, type: AreanType.arena, power: rival.power }]
function fought(result: 1 | 2, fightType: string, score: number[], awards: object[] = []) {
  fight(result, fightType)
  return { fightType, awards, extData: { res: { score } } }
}
const PRIZES = [
  { key: 20001002, value: 15 },
  { key: 20110001, value: 10 },
]

export const samples: Samples = {
  ArenaLogsTip: () => [
    { rank: 12, lastRank: 3 },
    { rank: 2, lastRank: 0 },
  ],
  ArenaInfoWin: info,
  ArenaInfoWin1: info,
  ArenaPowerBuyWin: () => kinds,
  ArenaAwardWin: () => kinds,
  ArenaRecordWin: () => kinds.slice(0, 1),
  ArenaCrossRecordWin: () => kinds.slice(1),
  ArenaSucWin: () => [fought(1, '105', [1200, 15, 1100, -15, 30, 0, 25], PRIZES), fought(1, '106', [4, 9], PRIZES)],
  ArenaLoseWin: () => [fought(2, '105', [1180, -8, 1300, 4, 30, 0, 33]), fought(2, '106', [9, 4], PRIZES)],
}
