/*
 * Supplies data with which each fairy window can be opened for a look, drawn from the fairies of
 * the current player. Each entry is a function, so the model is read only when samples are wanted
 * and must be filled by then. Lists may come out shorter than their limit, or empty, if no fairy
 * is in the state that a window needs.
 */
import { CfgUtils } from '../../app/cfg/CfgUtils'
import { SystemType } from '../../app/items/GameEnum'
import { GameUtils } from '../../app/items/GameUtils'
import type { Samples } from '../../samples'
import { FairyModel } from '../FairyModel'
import type { FairyVO } from '../FairyVO'
import { asOwner } from '../screens'

const own = () => FairyModel.ins.getAllFairies()
/**
 * Sorts a copy, since sort changes the array it works on. At least one fairy must be owned; the
 * cast hides an undefined result.
 */
const best = () => [...own()].sort((a, b) => b.star - a.star)[0] as FairyVO
const beginner = () => [...own()].sort((a, b) => a.level - b.level)[0] as FairyVO
/** can win another star */
const rising = () => own().filter((fairy) => FairyModel.ins.hasNextStar(fairy))
const broken = () => own().filter(({ break_level }) => break_level > 0)
const dueToBreak = () => own().filter(({ code }) => FairyModel.ins.getCanUpLvByCode(code).isBreak)
/**
 * The row is taken at level 1 or above, but the given level is kept. Level 0 thus shows a locked
 * skill with the text of its first level.
 */
const skillOf = (fairy: FairyVO, level: number, more = {}) => ({
  cfg: CfgUtils.getSkillEffByCode(fairy.cfg?.skills?.[0] ?? 0, Math.max(level, 1)),
  owner: asOwner(fairy),
  level,
  ...more,
})

export const samples: Samples = {
  FairyUpStarWin: () => rising().slice(0, 3),
  FairyStarBreakWin: () => [best(), ...rising().slice(1, 3)],
  FairyUnLockSucWin: () => [beginner()],
  FairyUnLockNewWin: () =>
    own()
      .slice(0, 4)
      .map(({ chip }) => ({ vo: GameUtils.createOneProp([chip, 1]) as never, type: 16 })),
  FairyResetWin: () => [best(), ...own().slice(2, 4)],
  // Fairies that are due come first; those already broken fill up to three.
  FairyBreakUpLvWin: () => [...dueToBreak(), ...broken()].slice(0, 3),
  FairyBreakLvWin: () => broken().slice(0, 3),
  FairyTipsWin: () => [
    { vo: best().clone() },
    { vo: FairyModel.ins.getNewVo(best().code), args: { showTab: true } },
    { vo: beginner().clone() },
  ],
  FairySkillTipsWin: () => [skillOf(best(), 4), skillOf(beginner(), 0)],
  QualityTipsWin: () => [SystemType.Beauty, SystemType.Fairy, SystemType.Matrix].map((type) => ({ type })),
}
