import { getFightCfg } from '../app/cfg/fights'
import { BattleCtr } from '../battle/BattleCtr'
import { FightCache } from '../battle/FightCache'
import { BattleType } from '../battle/FightConst'
import type { FightDataVO } from '../battle/FightDataVO'
import type { Samples } from '../samples'

const TOWER = 10200101
const DUEL = 49900001

/** The player's own line-up against the monsters of a tower: fought to the end, not shown. */
function fought(result: 1 | 2): FightDataVO {
  const monsters = getFightCfg(TOWER)
  const service = BattleCtr.Ins
  if (!monsters) {
    throw new Error(`the world has no fight ${TOWER}`)
  }
  const report = service.computexecuteBattle({
    id: DUEL,
    round_max: 15,
    condition: 0,
    challenge_team: service.MakeUserTeam(),
    rival_team: service.makeMonsterTeam(monsters),
    batch: 0,
    result,
    seed: 7,
    start_time: 0,
  })
  if (!report) {
    throw new Error('the sample fight broke off')
  }
  report.playerinfos.result = result
  return FightCache.ins.parseFightData(BattleType.TEST, report) as FightDataVO
}

const result = (won: boolean) => () => {
  fought(won ? 1 : 2)
  return [
    { fightType: BattleType.TEST, fightId: String(DUEL), awards: [[20001002, 50] as const, [20001003, 1200] as const] },
  ]
}

export const samples: Samples = {
  BattleMatrixWin: () => [
    [
      { code: 12300100, pos: 1 },
      { code: 12300300, pos: 2 },
    ],
  ],
  ComSucWin: result(true),
  ChapterFightSucWin: result(true),
  ComLoseWin: result(false),
  HurtViewWin: () => {
    const { playerInfos, hurtData, unitsInfo, result } = fought(1)
    const side = (at: 0 | 1) => ({ player: playerInfos[at], hurt: hurtData?.[at], unitsInfo, result }) as never
    return [{ hurt: side(0), hurt_enemy: side(1) }]
  },
}
