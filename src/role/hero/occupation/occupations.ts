/*
 * Gives the windows about ways of cultivation their common rules: which rows exist, which are open
 * or current, what to say about them, and how a change is requested. Progress is passed in as an
 * object, so one check and one text serve both measures; callers that name none get breaks. Texts
 * are looked up as tips and filled with values by tipWords.
 */
import { CfgUtils } from '../../../app/cfg/CfgUtils'
import type { OccupationRow } from '../../../app/cfg/rows'
import { GameUtils } from '../../../app/items/GameUtils'
import { Tip } from '../../../app/tips'
import { zq } from '../../../app/zq'
import type { SkillData } from '../../../items/widgets/SkillIcon'
import type { RoleVO } from '../../RoleVO'

/** the rows of tips that these windows speak with */

export const occupations = (): readonly OccupationRow[] => zq.cfg.get('Role').get('Occupation').values

/** The measure of the hero's progress in a window. */
interface Progress {
  of(hero: RoleVO): number
  /**
   * Undefined if no row exists for the step; lockWords then puts an empty text in its place.
   */
  nameOf(step: number): string | undefined
}

/**
 * A hero without a level row counts as step 0, so ways without a condition are still open.
 */
const breaks: Progress = {
  of: (hero) => hero.getLevelCfg()?.breakthrough ?? 0,
  nameOf: (step) => zq.cfg.get('Role').get('PracticeBreak').get(step)?.name,
}
export const refining: Progress = {
  of: (hero) => hero.refining_level,
  nameOf: (step) => zq.cfg.get('Role').get('Refining').get(step)?.name,
}

/**
 * The bound is included: with unlock 3, step 2 is closed and step 3 open. A missing unlock is 0.
 */
export const isOpen = (hero: RoleVO, { unlock = 0 }: OccupationRow, progress = breaks): boolean =>
  progress.of(hero) >= unlock

/**
 * Compared by orienta and not by id, so rows that share an orienta would all count as current.
 */
export const isCurrent = (hero: RoleVO, { orienta }: OccupationRow): boolean => hero.cfg?.orienta === orienta

const tipWords = (id: number, values: readonly unknown[] = []): string =>
  GameUtils.replaceText(zq.cfg.get('Tips').get('Tips').get(id)?.dec, values)

/**
 * The progress passed here must be the one given to isOpen, or the text would name a step of the
 * wrong scale.
 */
export const lockWords = ({ unlock = 0 }: OccupationRow, name: string, progress = breaks): string =>
  tipWords(Tip.occupationOpens, [progress.nameOf(unlock) ?? '', name])
export const currentWords = (): string => tipWords(Tip.isOwnOccupation)
export const changeWords = ({ name }: OccupationRow): string => tipWords(Tip.aboutOccupation, [name])

/** Asks first: the player may have tapped by mistake. */
export function askForChange(content: string, { id }: OccupationRow, onSure?: () => void): void {
  GameUtils.openAlertWin({
    content,
    sureObj: {
      func: () => {
        // onSure follows directly after the request and doesn't wait for an answer.
        zq.proxy.role.reqLeadChangeOccupation(id)
        onSure?.()
      },
    },
  })
}

/** Skills as cells; a skill that isn't learnt yet is shown at its first level. */
export const skillCells = (
  skills: readonly (readonly [skill: number, level: number, ...more: unknown[]])[],
  owner: RoleVO,
  more: Partial<SkillData> = {},
): SkillData[] =>
  skills.map(([skill, level]) => ({ cfg: CfgUtils.getSkillEffByCode(skill, level || 1), owner, level, ...more }))
