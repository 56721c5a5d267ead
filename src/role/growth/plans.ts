import type { ItemPair } from '../../app/cfg/rows'
import { GameUtils } from '../../app/items/GameUtils'
import { zq } from '../../app/zq'
import { levelBatch } from '../../items/levelBatch'
import type { RoleVO } from '../RoleVO'

type Cost = readonly ItemPair[]

interface Steps {
  readonly upLevel: number
  readonly cost: Cost
}
export interface RealmPlan extends Steps {
  /** 1 a new stage is due, 2 one that a tribulation guards */
  readonly isBreak: number
}
export interface LevelPlan extends Steps {
  readonly isBreak: 0 | 1
  readonly upgradeRed: boolean
  readonly canUp: boolean
}

export const StageBreak = { none: 0, plain: 1, tribulation: 2 } as const
const canPay = (cost: Cost): boolean => GameUtils.isEnoughItem(cost, false)

/** Nothing bars the way from this level: no break is due, or the hero has reached the level that it asks for. */
export function canBreak(hero: RoleVO, level: number): boolean {
  const needed = zq.cfg.get('Role').get('Practice').get(level, 1)?.breakthrough ?? 0
  return needed <= hero.break_level || level >= (zq.cfg.get('Role').get('PracticeBreak').get(needed)?.lv ?? 0)
}

/** The cost of the next break, if the hero can't grow without it. */
function dueBreak(hero: RoleVO): Cost | null {
  const breaks = zq.cfg.get('Role').get('PracticeBreak')
  const next = hero.getLevelCfg(1)
  const needed = next?.breakthrough ?? 0
  if (next) {
    return needed > hero.break_level ? (breaks.get(needed)?.break_cost ?? []) : null
  }
  const last = breaks.getLast()
  return last && last.id > hero.break_level ? (last.break_cost ?? []) : null
}

function nextLevels(hero: RoleVO): Steps {
  return levelBatch({
    rows: zq.cfg.get('Role').get('Practice'),
    level: hero.level,
    batches: zq.cfg.get('Role').get('Config').upgrade_number,
    costOf: ({ deplete = [] }) => deplete,
    isShut: ({ breakthrough = 0 }) => breakthrough > hero.break_level,
    firstIsFree: true,
  })
}

/** How many levels the hero may gain at once, or that a break comes first. */
export function levelPlan(hero: RoleVO): LevelPlan {
  const { red_dot_limit = 1 } = zq.cfg.get('Role').get('Config')
  const due = dueBreak(hero)
  const { upLevel, cost } = due ? { upLevel: 0, cost: due } : nextLevels(hero)
  const isPaid = canPay(cost)
  const mayBreak = canBreak(hero, hero.level)
  return {
    upLevel,
    cost,
    isBreak: due ? 1 : 0,
    upgradeRed: (upLevel >= red_dot_limit || !!due) && isPaid && (!due || mayBreak),
    canUp: (upLevel > 0 || !!due) && isPaid && mayBreak,
  }
}

/** The next goal in the realm: steps up to the next break, or the break; rows without a price are reached by one. */
export function realmPlan(hero: RoleVO): RealmPlan {
  const next = hero.getRefiningCfg(1)
  if (next && !next.deplete) {
    const cost = hero.getRefiningBreakCfg(1)?.break_cost ?? []
    return { upLevel: 0, cost, isBreak: hero.getRefiningCfg()?.deplete ? StageBreak.plain : StageBreak.tribulation }
  }
  const steps = levelBatch({
    rows: zq.cfg.get('Role').get('Refining'),
    level: hero.refining_level,
    batches: zq.cfg.get('Role').get('Config').upgrade_number,
    costOf: ({ deplete }) => deplete,
    firstIsFree: true,
  })
  return { ...steps, isBreak: StageBreak.none }
}

/** The common skill that the next stage of the realm raises: [skill, level, next level]. */
export function skillOfNextStage(hero: RoleVO): [skill: number, level: number, next: number] | undefined {
  const levels = hero.getRefiningBreakCfg()?.skill_level ?? []
  const next = hero.getRefiningBreakCfg(1)?.skill_level ?? []
  const slot = next.findIndex((level, at) => level > (levels[at] ?? 0))
  const skill = hero.cfg?.skill?.[slot]
  return skill === undefined ? undefined : [skill, levels[slot] ?? 0, next[slot] ?? 0]
}
