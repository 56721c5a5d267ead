import type { SkillRow } from '../battle/BattleCfg'
import { EVENT_MASK_SORT } from '../battle/FightEvent'

export const SKILL_TYPE = { NORMAL: 0, ACTIVE: 1, PASSIVE: 2 } as const

/** Width of one level band of effect cids: cid = level x 100 + slot. */
export const LEVEL_STEP = 100
/** A skill with this cooldown fires once in a battle. */
export const MAX_CD = 99
/** An effect with this many triggers a round has no limit. */
export const MAX_TRIGGER_TIMES = 99
/** Rates and factors are per mille. */
export const DENOMINATOR = 1000
/** The cap of damage and heal when there is none. */
export const UNLIMIT_VALUE = Number.MAX_VALUE

export const IsActiveSkill = (cfg: SkillRow): boolean => cfg.skill_type === SKILL_TYPE.ACTIVE
export const IsNormalAttack = (cfg: SkillRow): boolean => cfg.skill_type === SKILL_TYPE.NORMAL
export const IsPassiveSkill = (cfg: SkillRow): boolean => cfg.skill_type === SKILL_TYPE.PASSIVE
/** @public */
export const IsActiveSkillEffect = (sort = 0): boolean => sort < EVENT_MASK_SORT
/** @public */
export const IsPassiveSkillEffect = (sort = 0): boolean => sort >= EVENT_MASK_SORT
