/*
 * Sets up sample data for the Kunlun windows and returns it in an array of one element. All
 * entries but `KunlunLogsWin` first write progress into the shared model, so each overwrites what
 * an earlier one set.
 */
import { BattleType } from '../../battle/FightConst'
import { fought } from '../../battle_view/samples'
import type { Samples } from '../../samples'
import { battlesOf } from './floors'
import { KunlunModel } from './KunlunModel'
import { KunlunVar } from './KunlunVar'

const { Keys, claimed } = KunlunVar

/** A player who has won some floors, and has claimed the first award. */
function climber(progress = 7) {
  KunlunModel.ins.setDatas({ [Keys.Progress]: progress, [claimed + 1]: 1 }, true, 0)
  return [undefined]
}

export const samples: Samples = {
  KunlunPage: () => climber(),
  KunlunWin: () => climber(12),
  KunlunAwardsWin: () => climber(),
  KunlunPassWin: () => climber(),
  KunlunLogsWin: () => [battlesOf(1)],
  KunlunSuccWin() {
    // The default progress of 7 agrees with the awards below, which come from the last battle of
    // floor 7.
    climber()
    for (const batch of [0, 1]) {
      fought(1, BattleType.NEW_KUNLUN, batch).extName = '昆仑守将'
    }
    return [{ fightType: BattleType.NEW_KUNLUN, awards: battlesOf(7).at(-1)?.award }]
  },
}
