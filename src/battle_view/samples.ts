/*
 * Supplies opening data for the battle windows, so that they can be shown without playing up to
 * them. The result and statistics windows get fights that `fought` really computes, from the
 * player's own team, a tower's monsters and a fixed seed; it throws when the tower is not in the
 * tables or the computation yields no report.
 */
import { getFightCfg } from '../app/cfg/fights'
import { zq } from '../app/zq'
import { BattleCtr } from '../battle/BattleCtr'
import { FightCache } from '../battle/FightCache'
import { BattleType } from '../battle/FightConst'
import type { FightDataVO } from '../battle/FightDataVO'
import type { Samples } from '../samples'

const TOWER = 10200101
/** fight against a lord who punishes warriors and guards */
const LORD = 10201075
const DUEL = 49900001

/** The player's own line-up against the monsters of a tower: fought to the end, not shown. */
export function fought(result: 1 | 2, type: string = BattleType.TEST, batch = 0): FightDataVO {
  const monsters = getFightCfg(TOWER)
  const service = BattleCtr.Ins
  if (!monsters) {
    throw new Error(`the world has no fight ${TOWER}`)
  }
  const companion = (code: number) => ({ pos: 1, code, level: 30, star: 3, hp: 1, base_attribute: {}, skills: {} })
  const report = service.computexecuteBattle({
    id: DUEL,
    round_max: 15,
    condition: 0,
    challenge_team: {
      ...service.MakeUserTeam(),
      couple_stance: [companion(12100100)],
      beauty_stance: [companion(12200100)],
    },
    rival_team: service.makeMonsterTeam(monsters),
    batch,
    result,
    seed: 7,
    start_time: 0,
  })
  if (!report) {
    throw new Error('the sample fight broke off')
  }
  // Written before the report is parsed, so that the parsed fight carries the result that was
  // asked for.
  report.playerinfos.result = result
  return FightCache.ins.parseFightData(type, report) as FightDataVO
}

const AWARDS = [
  [20001002, 50],
  [20001003, 1200],
] as const

/** a fight alone, and one of several waves that has brought much */
const result = (won: boolean) => () => {
  // The parsed fight is changed in place and not returned: the entries below carry only type, id
  // and awards.
  Object.assign(fought(won ? 1 : 2), { fightId: LORD })
  for (const batch of [0, 1, 2]) {
    fought(won ? 1 : 2, BattleType.NEW_KUNLUN, batch).extName = '昆仑虚第一百二十八重天·九霄云外'
  }
  // Nine awards take turns between the two items while the amounts grow tenfold, from 1 of
  // 20001002 and 10 of 20001003 up to 100000000 of 20001002, which tries both a second row of the
  // six-column grid and long numbers.
  const many = Array.from({ length: 9 }, (_, at) => [AWARDS[at % 2]?.[0] ?? 0, 10 ** at] as const)
  return [
    { fightType: BattleType.TEST, fightId: String(DUEL), awards: AWARDS },
    { fightType: BattleType.NEW_KUNLUN, fightId: String(DUEL), awards: many },
  ]
}

export const samples: Samples = {
  BattleMatrixWin: () => [
    [
      { code: 12300100, pos: 1 },
      { code: 12300300, pos: 2 },
    ],
  ],
  BossIntroWin: () =>
    zq.cfg
      .get('Demon')
      .get('Maze')
      .values.slice(0, 2)
      .map(({ boss_id }) => boss_id),
  ComSucWin: result(true),
  ChapterFightSucWin: result(true),
  ComLoseWin: result(false),
  HurtViewWin: () => {
    const { playerInfos, hurtData, unitsInfo, result } = fought(1)
    const side = (at: 0 | 1) => ({ player: playerInfos[at], hurt: hurtData?.[at], unitsInfo, result }) as never
    return [{ hurt: side(0), hurt_enemy: side(1) }]
  },
}
