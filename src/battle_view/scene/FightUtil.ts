/*
 * Gathers the helpers of several battle modules in one object, so that callers reach them through
 * a single name. The spreads come first and the separately listed members after them, so with
 * equal keys the later entry wins. Shuffle is the one function written out here.
 */
import { MathUtls } from '../../app/utils/MathUtls'
import * as types from '../../battle/fightTypes'
import * as slots from '../../battle/slots'
import { checkDeath, deadHide, newUpdateHp } from './deaths'
import { depthList, getDepthList, showBlackView } from './drawOrder'
import { OWN_EFFECTS } from './EFFECT_CONST'
import * as idle from './idleFight'
import { toDoUnitVo } from './joiningUnits'
import { isHasInterveneHurt, isNeedBack, selMoveIndex } from './moveTargets'
import { calcCenterOffYByBottom, getIdxPos, getIdxsMiddle, getUnitWorldPos } from './positions'
import { openFightShake, playShakeByShakeType } from './shake'
import * as looks from './skillLooks'
import { trigerBuffEffect } from './statusEffects'
import { startEmyEnterAim } from './walkIn'

/** Shuffles in place; only for the screen, such as the targets of torches. */
function Shuffle<T>(list: T[]): T[] {
  for (let at = 0; at < list.length; at++) {
    // Picks only from the current place onwards, so earlier places are settled: with at = 1, entry
    // 0 is not touched again.
    const other = MathUtls.random(at, list.length - 1)
    if (other > at) {
      const one = list[at] as T
      list[at] = list[other] as T
      list[other] = one
    }
  }
  // This is the caller's own array, so its former order is lost.
  return list
}

/** Functions that scenes, units and playback share. */
export const FightUtil = {
  ...types,
  ...slots,
  ...idle,
  ...looks,
  ...OWN_EFFECTS,
  depthList,
  getDepthList,
  showBlackView,
  calcCenterOffYByBottom,
  getIdxPos,
  getUnitWorldPos,
  getIdxsMiddle,
  openFightShake,
  playShakeByShakeType,
  startEmyEnterAim,
  trigerBuffEffect,
  checkDeath,
  deadHide,
  newUpdateHp,
  selMoveIndex,
  isNeedBack,
  isHasInterveneHurt,
  toDoUnitVo,
  Shuffle,
} as const
