import { CfgTable } from '../../app/cfg/CfgTable'
import { CfgUtils } from '../../app/cfg/CfgUtils'
import type { SkillLevelRow } from '../../app/cfg/rows'
import { SystemType } from '../../app/items/GameEnum'
import { GameUtils } from '../../app/items/GameUtils'
import { zq } from '../../app/zq'
import { isPassive, type SkillData, type SkillRecord } from '../../items/widgets/SkillIcon'
import { RoleVO } from '../../role/RoleVO'
import type { Rich } from '../../ui'
import type { CardVO } from '../CardVO'
import type { PartnerSageRow } from '../tables'

type Owner = CardVO | RoleVO

/** A step of growth with the level that it allows each of the common skills. */
interface Step {
  readonly id: number
  readonly skill_level?: readonly number[]
  readonly name?: string
}

/** A level of a skill above the first: whether it works, and else its condition. */
export interface SkillStage {
  readonly level: number
  readonly words: string | Rich
  readonly isInForce: boolean
  readonly missing: string
  /** no star gives it, but a sage stage */
  readonly isAwakening?: boolean
}

const ownerOf = ({ owner }: SkillData): Owner | null => (owner ?? null) as Owner | null
const tables = () => ({ partner: zq.cfg.get('Partner'), role: zq.cfg.get('Role') })
const levelOf = ({ cid }: SkillRecord): number => Math.floor(cid / 100)

/** The first record of every level, in order. */
export function levelRows(skill: number): SkillLevelRow[] {
  const effects = CfgUtils.getSkillEffByCode(skill)
  return effects instanceof CfgTable ? effects.values.filter(({ cid }) => cid % 100 === 1 && cid > 100) : []
}

/** Place of the skill among its owner's. */
export function placeOf(data: SkillData, skill: number): number {
  const skills = (ownerOf(data)?.cfg as { readonly skill?: readonly number[] } | null)?.skill ?? []
  return data.index ?? Math.max(skills.indexOf(skill), 0)
}

/** The break that teaches the skill at that place, and the level at which it is due. */
function teachingBreak(owner: Owner | null, place: number): { id: number; level: number | undefined } {
  const { partner, role } = tables()
  if (owner instanceof RoleVO) {
    const id = role.get('Config').skill_unlock[place] ?? 0
    return { id, level: role.get('PracticeBreak').get(id)?.lv }
  }
  const id = partner.get('Config').skill_unlock[place] ?? 0
  return { id, level: partner.get('PartnerBreak').get(id)?.lv }
}

export function isLearnt(data: SkillData, place: number): boolean {
  const owner = ownerOf(data)
  return data.isPreview === true || (owner?.break_level ?? 0) >= teachingBreak(owner, place).id
}

export const missingBreak = (data: SkillData, place: number): string =>
  GameUtils.localized('tips.jinengdengjijiesuo', teachingBreak(ownerOf(data), place).level ?? '')

/** The condition of a level that no star unlocks: a sage stage, or empty if nothing does yet. */
function missingAwakening(owner: Owner | null, place: number): string {
  const stage = owner instanceof RoleVO ? undefined : awakeningOf(place)
  return stage
    ? GameUtils.localized('tips.jinengjingjiejiesuo', stage.state_name ?? '')
    : GameUtils.localized('tips.jinengweikaifang')
}

/** The star or realm stage that allows the level, and whether the owner has reached it. */
function allowingStep(owner: Owner | null, place: number, level: number) {
  const { partner, role } = tables()
  const isHero = owner instanceof RoleVO
  const steps: readonly Step[] = isHero ? role.get('RefiningBreak').values : partner.get('PartnerStar').values
  const at = steps.findIndex(({ skill_level }) => (skill_level?.[place] ?? 0) >= level)
  const step = steps[at]
  const current = isHero ? owner.getRefiningBreakCfg() : owner?.getStarCfg()
  return {
    isReached: !!step && step.id <= (current?.id ?? -1),
    isAwakening: !step && !isHero && awakeningOf(place) !== undefined,
    missing: !step
      ? missingAwakening(owner, place)
      : isHero
        ? GameUtils.localized('tips.jinengjingjiejiesuo', step.name ?? '')
        : GameUtils.localized('tips.jinengxingjijiesuo', at),
  }
}

/** Whether the partner can ever reach the level: levels of sage stages are out of reach for partners who can't become sages. */
function canReach(owner: Owner | null, place: number, level: number): boolean {
  const { partner } = tables()
  const [sage] = partner.get('Config').sage_quality
  const isPlain = owner !== null && !(owner instanceof RoleVO) && owner.quality < sage
  return !isPlain || partner.get('PartnerStar').values.some(({ skill_level }) => (skill_level?.[place] ?? 0) >= level)
}

/** The levels above the first; skills of cards have none. */
export function furtherStages(data: SkillData, skill: number): SkillStage[] {
  if (CfgUtils.getCodeType(skill) === SystemType.CardSkill) {
    return []
  }
  const place = placeOf(data, skill)
  const isKnown = isLearnt(data, place)
  const owner = ownerOf(data)
  return levelRows(skill)
    .slice(1)
    .filter((row) => (data.level ?? 0) >= levelOf(row) || canReach(owner, place, levelOf(row)))
    .map((row) => {
      const level = levelOf(row)
      const hasLevel = data.level === undefined || data.level >= level
      const isGiven = data.level === undefined ? data.isPreview === true : hasLevel
      const step = isGiven ? null : allowingStep(owner, place, level)
      const isAllowed = step ? step.isReached && hasLevel : true
      return {
        level,
        words: CfgUtils.transferCfgDesc(row.dec),
        isInForce: isAllowed && isKnown,
        missing: step?.missing || (isKnown ? '' : missingBreak(data, place)),
        isAwakening: step?.isAwakening === true,
      }
    })
}

/** Words about a state that the skill causes: its own, or those of the nearest level below. */
export function stateWords(row: SkillRecord): string {
  if (row.dec_tips || row.cid % 100 !== 1) {
    return row.dec_tips ?? ''
  }
  const known = levelRows(row.id).filter(({ cid, dec_tips }) => cid <= row.cid && dec_tips)
  return known.at(-1)?.dec_tips ?? ''
}

/** The sage stage that awakens the skill at that place. */
export function awakeningOf(place: number): PartnerSageRow | undefined {
  const stages = zq.cfg.get('Partner').get('PartnerSage')
  const awakenings = stages.values.flatMap((stage) => {
    const before = stages.get(stage.id - 1)
    const isNew = (level: number, at: number) => level !== 0 && !before?.skills_lv?.[at]
    return before ? (stage.skills_lv ?? []).filter(isNew).map(() => stage) : []
  })
  return awakenings[place]
}

/** Rounds before the first use and between two; empty for passive skills, and for those that the player uses by hand. */
export function cooldownWords(skill: number): string {
  const { init_cd = 0, cd = 0 } = (CfgUtils.getSkillByCode(skill) ?? {}) as { init_cd?: number; cd?: number }
  const hasRounds = !isPassive(skill) && init_cd + cd > 0
  return hasRounds ? GameUtils.localized('cards.jinenglengquehuihe', [init_cd, cd]) : ''
}
