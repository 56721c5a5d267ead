import type { ActData } from '../../battle/report/BattleRecord'
import type { FightBoutVO } from '../../battle/report/FightBoutVO'
import { isRivalSlot } from '../../battle/slots'
import type { SkillEffectClientRow } from '../../battle/tables'
import type { BattleScene } from './BattleScene'

/** never drawn: where the hero's side begins */
const MARK = 998
/** the mask that darkens units which take no part */
const MASK = 999
/** how much is seen of names and bars behind the mask, which they would outshine */
const DIMMED = 0.3
/** first drawn, lowest */
export const depthList: readonly number[] = [31, 131, MARK, MASK, 6, 106, 3, 1, 4, 2, 5, 103, 101, 104, 102, 105]

/** The actor and those that it hits; the actor's side comes last. */
export function getDepthList(actor: number, action: Pick<ActData, 'datas'>): number[] {
  const slots = new Set([actor, ...(action.datas ?? []).map(({ idx }) => idx)])
  const sorted = [...slots].sort((a, b) => depthList.indexOf(a) - depthList.indexOf(b))
  const isOwnSide = (slot: number) => isRivalSlot(slot) === isRivalSlot(actor)
  return [...sorted.filter((slot) => !isOwnSide(slot)), ...sorted.filter(isOwnSide)]
}

function orderFor(action: ActData, row: SkillEffectClientRow | undefined, black: unknown, target?: number): number[] {
  const actor = action.idx
  const others = depthList.filter((slot) => slot !== actor)
  if (black) {
    const taking = getDepthList(actor, action)
    const rest = depthList.filter((slot) => slot !== MARK && slot !== MASK && !taking.includes(slot))
    return [...rest, MASK, ...taking]
  }
  if (row?.move_top) {
    return [...others, actor]
  }
  const aim = target ?? action.datas?.[0]?.idx
  if (aim === undefined) {
    return [...depthList]
  }
  const at = depthList.indexOf(aim) + (isRivalSlot(aim) ? 1 : -1)
  others.splice(Math.max(at, 0), 0, actor)
  return others
}

/**
 * Puts the units of a scene in the order in which they are drawn. `black` lays the mask between those that take part
 * in the bout's action and the others; without a bout all stand as at the start.
 */
export function showBlackView(scene: BattleScene, black?: unknown, bout?: FightBoutVO | null, target?: number): void {
  const action = bout?.actData
  const row = bout?.skillCfg as SkillEffectClientRow | undefined
  const order = action ? orderFor(action, row, black, target) : depthList
  const masked = black && action ? order.indexOf(MASK) : 0
  let index = 1
  for (const [at, slot] of order.entries()) {
    const unit = slot === MASK || slot === MARK ? null : scene.getUnitByIdx(slot)
    if (unit?.ui) {
      unit.ui.ink = at < masked ? DIMMED : 1
    }
    const node = slot === MASK ? scene.updateBlackView(Boolean(black)) : unit?.node
    if (node?.parent) {
      node.siblingIndex = index
      index++
    }
  }
}
