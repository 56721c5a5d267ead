import { fought as fight } from '../../battle_view/samples'
import type { Samples } from '../../samples'
import { AreanType } from './AreanType'
import { ArenaModel, type Rival } from './ArenaModel'

const kinds = [AreanType.arena, AreanType.arena_cross].map((type) => ({ type }))

const rival: Rival = {
  id: '83886083',
  name: '听雪',
  head: 60010002,
  head_frame: 60200001,
  title: 0,
  power: '13700',
  params: '4_1180',
  role_skin: 60110030,
  sex: 2,
  mount: 0,
  back_decoration: 0,
}
const info = () => [{ info: ArenaModel.ins.match_list[0] ?? rival, type: AreanType.arena, power: rival.power }]
function fought(result: 1 | 2, fightType: string, score: number[], awards: object[] = []) {
  fight(result, fightType)
  return { fightType, awards, extData: { res: { score } } }
}
/** `changes`: change_score and rival_change_score of each record */
function recorded(type: AreanType, ...changes: [number, number][]) {
  const { name, head, head_frame, title, power } = rival
  const rival_info = { role_id: Number(rival.id), name, head, head_frame, title, power, refining_id: 1 }
  for (const [at, [change_score, rival_change_score]] of changes.entries()) {
    const record = { uuid: `0-${type}${at}`, is_attack: at % 2, result: 1 + (at % 2), dt: '12-24 20:15', rival_info }
    ArenaModel.ins.setRecordList({ ...record, change_score, rival_change_score }, type)
  }
  return [{ type }]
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
  ArenaRecordWin: () => recorded(AreanType.arena, [14, 0], [-8, 4]),
  ArenaCrossRecordWin: () => recorded(AreanType.arena_cross, [25, 0], [31, 25], [31, 31]),
  ArenaSucWin: () => [fought(1, '105', [1200, 15, 1100, -15, 30, 0, 25], PRIZES), fought(1, '106', [4, 9], PRIZES)],
  ArenaLoseWin: () => [fought(2, '105', [1180, -8, 1300, 4, 30, 0, 33]), fought(2, '106', [9, 4], PRIZES)],
}
