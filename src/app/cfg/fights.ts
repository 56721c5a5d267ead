import { models } from '../registry'
import { zq } from '../zq'
import type { Key } from './CfgTable'
import { getCodeType } from './kinds'
import type { FightRow } from './rows'

/** Fights of the idle battle: the server sends them, they are in no table. */
const IDLE = 101

type IdleWaves = NonNullable<ReturnType<typeof models.ExpFightCfgModel.getInfoCfg>>
type IdleWave = NonNullable<ReturnType<IdleWaves['get']>>

export interface FormationRow {
  readonly id: number
  /** kind of line-up */
  readonly type: number
  /** line-ups that fight one after the other have the same: a unit stands in one of them */
  readonly group?: number
}
declare module './rows' {
  interface FightTables {
    Formation: FormationRow
  }
}

/** A battle report's team, as the schema has it. */
export interface ReportTeam {
  lead?: ReportUnit
  stance?: ReportUnit[]
  power?: string
  [field: string]: unknown
}
export interface ReportUnit {
  pos?: number
  code?: number
  attribute?: { key: number; value: string }[]
  // biome-ignore lint/suspicious/noExplicitAny: further fields of the game object
  [field: string]: any
}

export function getFightCfg(fightId: Key): FightRow | null {
  if (getCodeType(fightId, false) === IDLE) {
    return models.ExpFightCfgModel.getFightCfg(Number(fightId)) ?? null
  }
  return zq.cfg.get('Fight').get('FightConfig').get(fightId)
}

/** A stage's waves by number, or one wave. */
export function getExpInfoCfg(stage: Key): IdleWaves | null
export function getExpInfoCfg(stage: Key, wave: number): IdleWave | null
export function getExpInfoCfg(stage: Key, wave?: number): IdleWaves | IdleWave | null {
  return models.ExpFightCfgModel.getInfoCfg(Number(stage), wave)
}

/** The skills of the partner that a foe has in this fight, then those that only this fight gives him. */
export function skillsOfFoe(fight: FightRow | null, code: number): readonly number[] {
  const slot = fight?.formation?.find(([one]) => one === code)?.[1] ?? 0
  const { skill_unlock } = zq.cfg.get('Partner').get('Config')
  const skills = zq.cfg.get('Partner').get('Partner').get(code)?.skill ?? []
  const learnt = skills.filter((_, at) => (skill_unlock[at] ?? Number.POSITIVE_INFINITY) <= (fight?.break_level ?? 0))
  return [...learnt, ...(fight?.enemy_skill?.[slot] ?? []).map(([skill]) => skill)]
}

/** The monsters of a fight as a line-up that can be shown. */
export function getTeamInFightCfg(fightId: Key): ReportTeam {
  const fight: Partial<FightRow> = getFightCfg(fightId) ?? {}
  const { level = 0, break_level = 0, star = 0, power = 0 } = fight
  return {
    lead: {
      level,
      break_level,
      name: fight.name ?? '',
      head: fight.head_id ?? 0,
      head_frame: 0,
      role_id: String(fightId),
      role_skin: 1,
      sex: 1,
    },
    stance: (fight.formation ?? []).map(([code, pos]) => ({ pos, code, level, break_level, star })),
    power: power > 0 ? String(power) : '',
  }
}

export const getTeamCfg = (formationId: Key): FormationRow | null =>
  zq.cfg.get('Fight').get('Formation').get(formationId)

export const getTeamCfgs = (type: number): FormationRow[] => zq.cfg.get('Fight').get('Formation').getByMap({ type })

type Points = { readonly [position: string]: readonly [x: number, y: number] }

/**
 * Where the units of a line-up stand, from the lower left corner, by layout: 1 alone on the page,
 * 2 in a panel, 3 the own side facing enemies. The two positions after the last are
 * those of the hero's picture and of the main matrix.
 */
const TEAM_POINTS: { readonly [layout: number]: Points | undefined } = {
  1: { 1: [235, 205], 2: [485, 205], 3: [115, 75], 4: [360, 55], 5: [605, 75], 6: [360, 275], 7: [360, 150] },
  2: { 1: [150, 245], 2: [410, 245], 3: [75, 70], 4: [280, 50], 5: [485, 70], 6: [280, 320], 7: [280, 150] },
  3: { 1: [288, 258], 2: [288, 58], 3: [68, 262], 4: [174, 158], 5: [68, 58], 6: [190, 332], 7: [190, 150] },
}

export const getTeamPos = (layout: number): Points => TEAM_POINTS[layout] ?? (TEAM_POINTS[1] as Points)
