// Describes the screens that divine powers, fairies and matrices share.
import { CfgUtils } from '../app/cfg/CfgUtils'
import { GameUtils } from '../app/items/GameUtils'
import type { ItemObject } from '../app/items/itemKinds'
import { models, type ViewName } from '../app/registry'
import type { Batch } from '../items/levelBatch'
import type { SkillData, SkillOwner } from '../items/widgets/SkillIcon'
import type { CompanionModel } from './CompanionModel'
import type { CompanionVO } from './CompanionVO'

/** A skill with its level. A locked one needs more than stars. */
export type StarSkill = readonly [skill: number, level: number, isLocked?: boolean]

export interface LevelPlan extends Batch {
  readonly isBreak?: boolean
}

/** Rules of levels, for kinds that have them. */
export interface LevelRules<V> {
  /** ids of the requests that raise the level */
  readonly requests: readonly number[]
  plan(code: number): LevelPlan
  ask(vo: V, plan: LevelPlan): void
  /** a toast names the missing items */
  readonly tellsShortage?: boolean
  /** the window with the ways to get missing items doesn't open */
  readonly keepsWaysShut?: boolean
}

/** A second way to grow, which rare ones have: a tab beside the levels. */
export interface SecondRules {
  /** function that must be open */
  readonly view: ViewName
  /** component of the panel */
  readonly panel: string
  canUp(code: number): boolean
}

export interface ResetRules<V> {
  readonly view: ViewName
  can(vo: V): boolean
  /** tip when a reset would refund nothing */
  readonly nothing: number
}

/** A window that announces growth. */
export type News = readonly [view: ViewName, data: unknown]

export interface CompanionScreens<V extends CompanionVO> {
  /** `SystemType` of the items */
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
  /** tip for a player who lacks the companion */
  readonly notOwned: number
  /** badge of the line-up button */
  readonly vacancy: number
  /** id of the request for a star */
  readonly starRequest: number
  askStar(vo: V): void
  /** picture in a corner of the cell that shows the kind */
  mark(vo: V): string
  /** skills with the levels that the star gives them */
  starSkills(vo: V): readonly StarSkill[]
  /** how many of the skills that a star raises are shown; all when absent */
  readonly mostRisen?: number
  /** windows for the growth since the companion was drawn last */
  news(before: V, now: V): readonly News[]
  readonly level?: LevelRules<V>
  readonly second?: SecondRules
  readonly reset?: ResetRules<V>
}

export const asOwner = (vo: CompanionVO): SkillOwner => vo as unknown as SkillOwner

/** Gives the data for the icon of a skill; null without a skill. */
export function skillFace(vo: CompanionVO, [skill, level]: StarSkill, more: Partial<SkillData> = {}): SkillData | null {
  const cfg = CfgUtils.getSkillEffByCode(skill, Math.max(level, 1))
  return cfg ? { cfg, owner: asOwner(vo), level, ...more } : null
}

/** The player's chips of a companion, also when there are none. */
export const chipsOf = ({ chip }: CompanionVO): ItemObject | null =>
  models.BagModel.getItemInfo(chip) ?? GameUtils.createOneProp([chip, 0])
