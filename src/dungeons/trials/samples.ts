/*
 * Puts a sample player into the shared NineTrialsModel and returns the data with which each window
 * opens. Each sample calls climber first, so its stars do not depend on the sample shown before.
 */
import { BattleType } from '../../battle/FightConst'
import { fought } from '../../battle_view/samples'
import type { Samples } from '../../samples'
import { NineTrialsModel } from './NineTrialsModel'
import { NineTrialsVal } from './NineTrialsVal'

const { Keys, claimed } = NineTrialsVal
/**
 * All 27 star bits of a chapter; FULL - 2 clears one and leaves 26 stars.
 */
const FULL = 2 ** 27 - 1
/** five strongholds, two of them with all stars */
const BEGUN = 0b101_111_011_111_001

/** A player in the second chapter, who has claimed the first award. */
function climber() {
  const { ins } = NineTrialsModel
  // With the usual needs of 9, 18 and 27, chapter 1 shows one award claimed, one ready and one
  // pending.
  ins.setDatas({ [Keys.allStarNum]: 36, [Keys.threeStarNum]: 10, [claimed(1, 1)]: 1 }, true, 0)
  ins.initData({
    data: [
      { key: 1, value: FULL - 2 },
      { key: 2, value: BEGUN },
    ],
  })
  ins.isEnterNext = null
  return ins
}

export const samples: Samples = {
  NineTrialsWin() {
    climber()
    return [undefined, { intIndex: 1 }]
  },
  NineStarAwardView() {
    climber()
    return [{ chaperId: 1 }]
  },
  NineSouDanOrStarView() {
    climber()
    return [undefined]
  },
  NineBattleSunWin() {
    climber()
    fought(1, BattleType.NINESKY)
    // hasNext needs layerMide to be false.
    const viewData = { chaperId: 2, cid: 5, layerMide: false }
    return [{ fightType: BattleType.NINESKY, awards: [[20001002, 20]], viewData }]
  },
}
