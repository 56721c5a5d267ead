/*
 * Supplies example data for the contest's windows, keyed by window name. Where a window depends on
 * the stage, its function sets that before returning the data.
 */
import { Ask } from '../../../proto'
import { zq } from '../../app/zq'
import { BattleType } from '../../battle/FightConst'
import { fought } from '../../battle_view/samples'
import type { Samples } from '../../samples'

/**
 * Returns a function, so `fought` runs when the sample is asked for, not while `samples` is built.
 */
const duel = (result: 1 | 2) => () => {
  fought(result, BattleType.PEAKDUEL)
  const score = result === 1 ? [20, -10] : [-10, 20]
  return [{ fightType: BattleType.PEAKDUEL, awards: [[20001002, 50]], extData: { res: { score } } }]
}

/** sets the stage of today's contest */
const goTo = (stage: string) => zq.proxy.module.reqModuleAction(Ask.gmCommand, { command: `peakduel ${stage}` })

export const samples: Samples = {
  PeakDuelMatchWin: () => {
    goTo('2')
    return [undefined]
  },
  PeakDuelPage: () => {
    goTo('5')
    return [0, 1, 2, 3].map((tabIdx) => ({ tabIdx }))
  },
  PeakDuelBattleSuccWin: duel(1),
  PeakDuelBattleLoseWin: duel(2),
}
