/*
 * Supplies invented data with which the views can be shown without a real match. Each function
 * first fills the models its view reads, where needed, and then returns a list with the data for
 * each showing.
 */
import { zq } from '../../app/zq'
import { BattleType } from '../../battle/FightConst'
import { fought } from '../../battle_view/samples'
import { FormModel } from '../../formations/FormModel'
import type { Samples } from '../../samples'
import { TierMatchModel } from './TierMatchModel'
import { TierMatchOrderModel } from './TierMatchOrderModel'
import { TierMatchOrderVar } from './TierMatchVal'

/** three finished battles */
const match = (result: 1 | 2) => () => {
  // One battle for each of the three line-ups, all with the same result.
  for (const batch of [0, 1, 2]) {
    fought(result, BattleType.MATCHING, batch)
  }
  return [{ fightType: BattleType.MATCHING }]
}

/**
 * Positions count from 1 in the order of the codes. A list of three codes fills positions 1 to 3
 * and leaves the last two empty.
 */
const rival = (order: number, codes: readonly number[]) => ({
  team_order: order,
  team: {
    lead: { role_id: 83886083, name: '听雪', head: 60010002, head_frame: 60200001, sex: 2 },
    stance: codes.map((code, at) => ({ code, pos: at + 1, level: 30, star: 3 })),
  } as never,
})

export const samples: Samples = {
  // One rise and one fall, to show both directions.
  TierMatchGradeAlertWin: () => [
    { from: 4, to: 5 },
    { from: 8, to: 7 },
  ],
  TierMatchInheritAlertWin: () => [{ from: 24, to: 16 }],
  TierMatchSuccWin: match(1),
  TierMatchLoseWin: match(2),
  TierMatchingWin: () => {
    const model = TierMatchModel.ins
    const main = FormModel.ins.getMain().toJSON()
    // Copies the main formation into each line-up under that line-up's own id, so the player's
    // side has teams to show.
    for (const key of model.getFormationIndexes()) {
      FormModel.ins.setOneWonder({ ...main, formation_id: model.getFormationId(key) })
    }
    // The last digit belongs to the first team, so '10' hides the second one.
    model.setMatchInfo({ id: '83886083', hide: '10', rating: 12 })
    for (const [at, codes] of [
      [12000500, 12013100, 12000600, 12035200, 12000100],
      [12000300, 12000400, 12000200],
      [12025100, 12000700, 12055300, 12023200, 12013100],
    ].entries()) {
      model.setMatchTeam(rival(at + 1, codes))
    }
    return [undefined]
  },
  TierMatchRecordWin: () => {
    // the window requests the records only once
    zq.proxy.tierMatch.reqLog()
    const record = { name: '听雪', head: 60010002, head_frame: 60200001, id: 83886083, bot: 0, uid: '' }
    // From grade 12 the records stay at 12, fall to 9 and rise to 14, with results 1, 2, 1 and
    // times 900 seconds apart.
    for (const [at, to_order] of [12, 9, 14].entries()) {
      const more = { result: (at % 2) + 1, report_type: at === 2 ? 2 : 1, time: 1_750_734_000 + 900 * at }
      TierMatchModel.ins.log.append({ ...record, ...more, from_order: 12, to_order })
    }
    return [undefined]
  },
  TierMatchOrderWin: () => {
    TierMatchOrderModel.ins.setDatas({ [TierMatchOrderVar.Keys.MatchNum]: 7 })
    return [undefined]
  },
  TierMatchRewardsWin: () => [undefined, 1],
}
