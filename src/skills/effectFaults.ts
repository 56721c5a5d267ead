/*
 * Checks a `SkillEffect` row against the parameters that its routine declares and answers the
 * faults as readable text. The routine is looked up by the row's `sort`; its single parameters
 * then run through `TESTS`, and the flag and the status list are looked at last. Apart from an
 * unknown `sort`, a fault doesn't end the check, so one row can yield several.
 */
import { attrSlot } from '../battle/attributes'
import type { BattleCfg, SkillEffectRow } from '../battle/BattleCfg'
import { isAndBitSet, tBitSet } from '../battle/Commfunc'
import { type Param, type ParamKind, type RoutineParams, SkillSort } from './SkillSort'
import { SKILL_TYPE } from './SkillUtils'
import { HANDLE_STATUS_TYPE } from './StatusEnum'

type Test = (value: number, row: SkillEffectRow, cfg: BattleCfg) => boolean

const isSkillOf =
  (type?: number): Test =>
  (value, _, cfg) => {
    const skill = cfg.row('Skill', 'SkillConfig', value)
    return skill !== undefined && (type === undefined || skill.skill_type === type)
  }

/** Only kinds that a table can get wrong. */
const TESTS: { readonly [K in ParamKind]?: Test } = {
  attr: (value) => attrSlot(value) > 0,
  status: (value, _, cfg) => cfg.row('Skill', 'StatusConfig', value) !== undefined,
  skill: isSkillOf(),
  normal_attack: isSkillOf(SKILL_TYPE.NORMAL),
  active_skill: isSkillOf(SKILL_TYPE.ACTIVE),
  passive_skill: isSkillOf(SKILL_TYPE.PASSIVE),
  template: (value, row, cfg) => cfg.group('SkillEffect', row.id)?.some(({ cid }) => cid === value) ?? false,
  duel: (value, _, cfg) => cfg.row('Skill', 'RealityMarble', value) !== undefined,
  routine: (value) => SkillSort.has(value),
}

/**
 * Judges by the first entry, so an empty list counts as no numbers and is left unchecked.
 */
const isNumbers = (list: readonly unknown[]): list is readonly number[] => typeof list[0] === 'number'

const MOST_HANDLE_TYPE = HANDLE_STATUS_TYPE.DEBUFF

/** The fields of a `SkillEffect` row that its routine can't use; empty when the row is right. */
export function effectFaults(row: SkillEffectRow, cfg: BattleCfg): string[] {
  const routine = row.sort ? SkillSort.get(row.sort) : undefined
  if (!routine) {
    return row.sort ? [`sort ${row.sort} has no routine`] : []
  }
  const { p = {} } = routine
  const faults: string[] = []
  const test = (name: string, param: Param | undefined, value: number | undefined): void => {
    // An optional kind accepts 0 or a missing value: with `attr?` a 0 is skipped, with `attr` it
    // is tested and reported if it has no slot.
    const isOptional = typeof param === 'string' && param.endsWith('?')
    if (param === undefined || (isOptional && !value)) {
      return
    }
    if (typeof param !== 'string') {
      if (isNumbers(param) && !param.includes(value ?? 0)) {
        faults.push(`${name} ${value} is none of ${param.join(', ')}`)
      }
      return
    }
    // A kind without an entry in `TESTS` passes unchecked.
    const passes = TESTS[param.replace('?', '') as ParamKind]
    if (passes && !passes(value ?? 0, row, cfg)) {
      faults.push(`${name} ${value} is no ${param.replace('?', '')}`)
    }
  }
  test('power', p.power, row.power)
  test('power_supplement', p.power_supplement, row.power_supplement)
  conditionParams(p.condition).forEach((param, at) => {
    test(`condition[${at}]`, param, row.condition?.[at])
  })
  if (p.flag && !isAndBitSet(tBitSet(row.flag), p.flag)) {
    faults.push(`flag ${p.flag} is missing`)
  }
  return [...faults, ...statusFaults(row, p, cfg)]
}

/** Lists of statuses have no place for single parameters. */
function conditionParams(condition: RoutineParams['condition']): readonly (Param | undefined)[] {
  // A cap is a share followed by the attribute it is taken of, as `condition_cap` reads them, so
  // only `condition[1]` has something to look up.
  if (condition === 'cap') {
    return [undefined, 'attr']
  }
  return typeof condition === 'object' ? condition.map((param) => (param === 'statuses' ? undefined : param)) : []
}

function statusFaults({ status_id = [] }: SkillEffectRow, p: RoutineParams, cfg: BattleCfg): string[] {
  // In such a list the first entry says how the rest is meant, so the entries aren't looked up as
  // status ids.
  if (p.status_id?.startsWith('statuses')) {
    const [handle] = status_id
    return handle !== undefined && handle > MOST_HANDLE_TYPE ? [`status list begins with ${handle}`] : []
  }
  return status_id
    .filter((id) => id !== 0 && !cfg.row('Skill', 'StatusConfig', id))
    .map((id) => `there is no status ${id}`)
}
