import { zq } from '../../app/zq'
import { FightCache } from '../../battle/FightCache'
import { FightCtr } from '../../battle/FightCtr'
import { BattleCmdType } from '../../battle/fightCommands'
import { OneMuiTeamIsFormId } from '../../battle/fightTypes'
import { SceneKind } from './BattleScene'

/** `ExploreGkType`: a stage of plain monsters */
const MONSTER_STAGE = 0

/**
 * Whether effects are to be seen. While another page covers the idle scene they are not: then `fn` runs in their
 * place, after the delay.
 */
export function noOverGuaJiHandler(sceneType: number, fn?: (() => void) | null, delay = 1, force = false): boolean {
  const isCovered = sceneType === SceneKind.IDLE && FightCtr.ins.guaJiIsOver
  if (!isCovered && !force) {
    return true
  }
  if (fn && delay <= 0) {
    fn()
  } else if (fn) {
    zq.timer.scheduleOnce(fn, delay)
  }
  return false
}

/** The data that the feature has given the fight for its scene. */
// biome-ignore lint/suspicious/noExplicitAny: each feature adds fields of its own
export function getBattleExtData(fightId: number | string, battleType?: string): any {
  let id = fightId
  if (battleType && OneMuiTeamIsFormId.includes(battleType)) {
    const last = FightCache.ins.getFightMaxIndex(battleType)
    id = FightCache.ins.getFightCache(battleType, last)?.fightId ?? fightId
  }
  return FightCtr.ins.getPbCmdItem(id, BattleCmdType.ExtData)?.res
}

/** @public */
export const isLoopBo = (fightId: number | string): boolean => getBattleExtData(fightId)?.loop ?? false
export const gkType = (fightId: number | string): number => getBattleExtData(fightId)?.gkType ?? MONSTER_STAGE
/** waves of the idle stage @public */
export const getGuaJiBoNum = (fightId: number | string): number => getBattleExtData(fightId)?.wave ?? 1
/** @public */
export const getGuaJIGuanka = (fightId: number | string): number => getBattleExtData(fightId)?.guanke ?? 1
/** @public */
export const getBattleExtName = (fightId: number | string): string | undefined => getBattleExtData(fightId)?.exName

export function setFightAwardByRes(fightId: number | string, awards: unknown): void {
  FightCtr.ins.updatePbCmd(fightId, { [BattleCmdType.BattleAward]: { res: { awards } } })
}
