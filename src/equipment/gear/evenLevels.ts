import { models } from '../../app/registry'
import { zq } from '../../app/zq'
import { Budget } from '../../items/Budget'
import type { EquipVO } from '../EquipVO'

/** New levels for each piece, and whether all pieces are at the highest level. */
export interface EvenPlan {
  readonly levels: ReadonlyMap<EquipVO, number>
  readonly isTop: boolean
}

/** Pays levels above `level` for a number of pieces at once, and gives the number of levels that the budget allowed. */
function buy(budget: Budget, levels: number, level: number, pieces: number): number {
  const rows = zq.cfg.get('Equip').get('EquipUpgrade')
  for (let gained = 0; gained < levels; gained++) {
    const row = rows.get(level + gained + 1)
    if (!row || !budget.reserve(row.upgrade_cost, pieces)) {
      return gained
    }
  }
  return levels
}

/** Raises the lowest pieces to the level of the others, then all pieces, as far as materials and the hero's level allow. */
export function evenLevels(pieces: readonly EquipVO[]): EvenPlan {
  const sorted = [...pieces].sort((a, b) => a.levelId - b.levelId)
  const reached = new Map(sorted.map((piece) => [piece, piece.levelId]))
  const budget = new Budget()
  const handled: EquipVO[] = []
  let isEven = true
  for (let at = 0; isEven && at + 1 < sorted.length; at++) {
    const [piece, above] = [sorted[at] as EquipVO, sorted[at + 1] as EquipVO]
    handled.push(piece)
    const missing = above.levelId - piece.levelId
    const gained = buy(budget, missing, piece.levelId, handled.length)
    for (const one of handled) {
      reached.set(one, piece.levelId + gained)
    }
    isEven = gained === missing
  }
  raiseOneByOne(reached, budget, isEven ? sorted : sorted.slice(0, -1))
  return {
    levels: new Map(sorted.map((piece) => [piece, (reached.get(piece) ?? 0) - piece.levelId])),
    isTop: handled.every((piece) => piece.getLvCfg(1) === null),
  }
}

/** Raises the pieces level by level, the lowest first. Ends once a piece can't rise, after the others of the same level. */
function raiseOneByOne(reached: Map<EquipVO, number>, budget: Budget, pieces: readonly EquipVO[]): void {
  const heroLevel = models.RoleModel.vo.level
  for (let goesOn = pieces.length > 0; goesOn; ) {
    const level = Math.min(...pieces.map((piece) => reached.get(piece) ?? 0))
    for (const piece of pieces.filter((one) => reached.get(one) === level)) {
      const gained = level < heroLevel ? buy(budget, 1, level, 1) : 0
      reached.set(piece, level + gained)
      goesOn &&= gained > 0
    }
  }
}
