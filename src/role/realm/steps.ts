import { type AttrLine, getAttr } from '../../app/attributes/attrLine'
import type { AttributeMap } from '../../app/cfg/rows'
import { zq } from '../../app/zq'
import type { RoleVO } from '../RoleVO'
import type { RefiningBreakRow, RefiningRow, RewardsRow } from '../tables'
import { realmAttributes } from './strength'

/** attributes that the realm's screens tell of */
export const REALM_ATTRIBUTES = [1001, 1002, 2001, 2002] as const

export const StageType = { plain: 0, pass: 1, last: 2 } as const
export const StepKind = { plain: 0, stage: 1, tribulation: 2 } as const
export type StepKind = (typeof StepKind)[keyof typeof StepKind]

/** steps that lead through a stage and out of it */
const STEPS = 7
/** the top of the ladder */
export const LAST_STAGE = 118

const role = () => zq.cfg.get('Role')
export const stageRow = (stage: number): RefiningBreakRow | null => role().get('RefiningBreak').get(stage)
const levelRow = (level: number): RefiningRow | null => role().get('Refining').get(level)
const firstLevelOf = (stage: number): number =>
  role()
    .get('Refining')
    .values.find(({ breakthrough }) => breakthrough === stage)?.id ?? 0

export const realms = (): readonly RewardsRow[] => role().get('Rewards').values
/** The first and the last realm have no stages to choose from. */
export const hasStages = (firstStage: number): boolean => firstStage !== 0 && firstStage !== LAST_STAGE

/** The move from one level to the next. */
export interface RealmStep {
  /** the level that it leads to */
  readonly row: RefiningRow
  readonly kind: StepKind
  readonly gains: readonly AttrLine[]
  readonly isFirst: boolean
  readonly isLast: boolean
}

/** Rows without a price are reached by a break; the second one in a row lies beyond lightning. */
const kindOf = (before: RefiningRow | null, { deplete }: RefiningRow): StepKind =>
  deplete ? StepKind.plain : before?.deplete ? StepKind.stage : StepKind.tribulation

type Gains = { [id: string]: number }

function addGains(gains: Gains, before: AttributeMap = {}, after: AttributeMap = {}): void {
  for (const [id, value] of Object.entries(after)) {
    const gain = Number(value) - Number(before[id] ?? 0)
    if (gain !== 0) {
      gains[id] = gain
    }
  }
}

function linesOf(gains: Gains): AttrLine[] {
  return REALM_ATTRIBUTES.filter((id) => gains[id] !== undefined).map((id) => getAttr(id, gains[id]))
}

/** The gains of a step; a new stage counts for more than its first level. */
function gainsOf(before: RefiningRow | null, after: RefiningRow): AttrLine[] {
  const gains: Gains = {}
  addGains(gains, before?.basic_attribute, after.basic_attribute)
  const [old, next] = [before, after].map((row) => (row ? stageRow(row.breakthrough ?? 0) : null))
  if (old && next) {
    addGains(gains, old.basic_attribute, next.basic_attribute)
    addGains(gains, old.percentage_attribute, next.percentage_attribute)
  }
  return linesOf(gains)
}

/** The gains of the levels alone, without those of stages, for the points around the hero. */
export function levelGains(from: number, to: number): AttrLine[] {
  const gains: Gains = {}
  addGains(gains, levelRow(from)?.basic_attribute, levelRow(to)?.basic_attribute)
  return linesOf(gains)
}

/** The way through a stage, up to the first level of the next one; past a narrow pass it leads into the next realm. */
export function stepsOf(stage: number): RealmStep[] {
  if (stageRow(stage)?.type === StageType.last) {
    return []
  }
  const first = firstLevelOf(stage)
  const count = STEPS + Number(stageRow(stage + 1)?.type === StageType.pass)
  return Array.from({ length: count }, (_, at) => at + 1).flatMap((at) => {
    const [before, row] = [levelRow(first + at - 1), levelRow(first + at)]
    return row
      ? [{ row, kind: kindOf(before, row), gains: gainsOf(before, row), isFirst: at === 1, isLast: at === count }]
      : []
  })
}

/** The stage to show: while the hero stands before a break, the one that he has finished. */
export function stageToShow(hero: RoleVO): number {
  const stage = hero.refining_break_level
  return stageRow(stage)?.type === StageType.pass && stage !== LAST_STAGE ? stage - 1 : stage
}

export const realmAt = (stage: number): number => {
  const reached = realms().filter(({ realm_id }) => realm_id <= stage).length
  return Math.max(reached - 1, 0)
}

/** How many levels lie between the hero's and the step that the first point stands for. */
export function firstPoint(hero: RoleVO): number {
  const level = hero.getRefiningCfg()?.level ?? 0
  const TOP = 6
  if (!hero.getRefiningCfg(1)) {
    return -level - 1
  }
  return level === TOP && hero.getRefiningCfg(-1)?.level === TOP ? -level : 1 - level
}

/** The gains of the big break behind a stage besides attributes: a skill, the hero's aptitude, the name of his realm. */
export interface BigBreak {
  readonly isReached: boolean
  readonly skill: readonly [place: number, before: number, after: number] | null
  readonly aptitude: number | null
  readonly realm: RefiningBreakRow | null
}

export function bigBreakAfter(steps: readonly RealmStep[], hero: RoleVO): BigBreak | null {
  const [pass, beyond] = steps.slice(STEPS - 1).map(({ row }) => stageRow(row.breakthrough ?? 0))
  if (!pass || !beyond) {
    return null
  }
  return {
    isReached: hero.refining_break_level >= beyond.id,
    skill: changedSkill(pass, beyond),
    aptitude: pass.aptitude === beyond.aptitude ? null : (beyond.aptitude ?? 0),
    realm: pass.asstes_id === beyond.asstes_id ? null : beyond,
  }
}

/** The first of the hero's skills whose level differs between two stages. */
export function changedSkill(
  before: RefiningBreakRow | null,
  after: RefiningBreakRow | null,
): [place: number, before: number, after: number] | null {
  const [old, next] = [before?.skill_level ?? [], after?.skill_level ?? []]
  const place = next.findIndex((level, at) => level !== old[at])
  return place < 0 ? null : [place, old[place] ?? 0, next[place] ?? 0]
}

/** The hero's own value of a realm attribute, as it is shown. */
export function realmValues(hero: RoleVO): AttrLine[] {
  const sum = realmAttributes(hero)
  const lines = REALM_ATTRIBUTES.map((id) => getAttr(id, sum.getValue(id, false)))
  sum.recover()
  return lines
}
