// What the screens of divine powers, fairies and matrices have alike, and how a kind says where it differs.
import { CfgUtils } from '../app/cfg/CfgUtils'
import { GameUtils } from '../app/items/GameUtils'
import type { ItemObject } from '../app/items/itemKinds'
import { models, type ViewName } from '../app/registry'
import type { Batch } from '../items/levelBatch'
import type { SkillData, SkillOwner } from '../items/widgets/SkillIcon'
import type { CompanionModel } from './CompanionModel'
import type { CompanionVO } from './CompanionVO'

/** A skill at its level; a locked one waits for something else than stars. */
export type StarSkill = readonly [skill: number, level: number, isLocked?: boolean]

export interface LevelPlan extends Batch {
  readonly isBreak?: boolean
}

/** Levels, where a kind has them. */
export interface LevelRules<V> {
  /** ids of the requests that raise it */
  readonly requests: readonly number[]
  plan(code: number): LevelPlan
  ask(vo: V, plan: LevelPlan): void
  /** names what is missing */
  readonly tellsShortage?: boolean
  /** the ways to get what is missing stay shut */
  readonly keepsWaysShut?: boolean
}

/** A second way to grow, which rare ones have: a tab beside the levels. */
export interface SecondRules {
  /** function that must be open */
  readonly view: ViewName
  /** component with its contents */
  readonly panel: string
  canUp(code: number): boolean
}

export interface ResetRules<V> {
  readonly view: ViewName
  can(vo: V): boolean
  /** tip when there is nothing to take back */
  readonly nothing: number
}

/** A window that tells what has been reached. */
export type News = readonly [view: ViewName, data: unknown]

export interface CompanionScreens<V extends CompanionVO> {
  /** `SystemType` of its things */
  readonly type: number
  model(): CompanionModel<V>
  readonly views: {
    readonly page: ViewName
    readonly lineUp: ViewName
    readonly attributes: ViewName
    readonly upStar: ViewName
    readonly unlockNews: ViewName
  }
  /** id of the help text */
  readonly help: string | number
  /** tip for who lacks it */
  readonly notOwned: number
  /** badge of its line-up button */
  readonly vacancy: number
  /** id of the request for a star */
  readonly starRequest: number
  askStar(vo: V): void
  /** picture that tells its kind in a corner of its cell */
  mark(vo: V): string
  /** its skills as its stars raise them */
  starSkills(vo: V): readonly StarSkill[]
  /** how many of the skills that a star raises are shown; all when absent */
  readonly mostRisen?: number
  /** what has risen since the companion was drawn last */
  news(before: V, now: V): readonly News[]
  readonly level?: LevelRules<V>
  readonly second?: SecondRules
  readonly reset?: ResetRules<V>
}

export const asOwner = (vo: CompanionVO): SkillOwner => vo as unknown as SkillOwner

/** A skill as its icon shows it; none for a place without one. */
export function skillFace(vo: CompanionVO, [skill, level]: StarSkill, more: Partial<SkillData> = {}): SkillData | null {
  const cfg = CfgUtils.getSkillEffByCode(skill, Math.max(level, 1))
  return cfg ? { cfg, owner: asOwner(vo), level, ...more } : null
}

/** The player's chips of a companion, also when there are none. */
export const chipsOf = ({ chip }: CompanionVO): ItemObject | null =>
  models.BagModel.getItemInfo(chip) ?? GameUtils.createOneProp([chip, 0])
