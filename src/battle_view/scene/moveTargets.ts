import { IHurtSign } from '../../battle/BattleUtils'
import type { ActData, HurtEntry } from '../../battle/report/BattleRecord'
import type { SkillEffectClientRow } from '../../battle/tables'
import { MOVE_CONST } from '../moves/MOVE_CONST'

/** slots of one side are never this far apart, slots of two sides always are */
const SIDE_GAP = 50

const isAcross = (first: number, second: number): boolean => Math.abs(first - second) > SIDE_GAP

/** Whether a unit has stepped in front of another one. */
export const isHasInterveneHurt = (hits: readonly HurtEntry[] = []): boolean =>
  hits.some(({ hurtSign }) => hurtSign === IHurtSign.Intervene)

/** The slot that the acting unit walks to. */
export function selMoveIndex(
  action: Pick<ActData, 'idx' | 'datas'>,
  row: SkillEffectClientRow | null | undefined,
  _units?: unknown,
): number | undefined {
  const actor = action.idx
  const aims = (action.datas ?? []).filter(({ hurt }) => !isHasInterveneHurt(hurt)).map(({ idx }) => idx)
  const others = aims.filter((slot) => slot !== actor)
  const candidates = others.length > 0 ? others : aims.slice(0, 1)
  const rivals = candidates.filter((slot) => isAcross(slot, actor))
  if (row?.act_trigger === MOVE_CONST.TARGET_FRONT) {
    const chosen = rivals.length > 0 ? rivals : candidates
    return chosen.length > 0 ? Math.min(...chosen) : undefined
  }
  return rivals[0] ?? candidates[candidates.length - 1]
}

/** Whether the unit has to turn round to face a comrade. */
export const isNeedBack = (actor: number, target: number, move: number | undefined): boolean =>
  !isAcross(actor, target) && actor !== target && move === MOVE_CONST.TARGET_FRONT
