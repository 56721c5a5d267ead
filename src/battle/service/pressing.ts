/*
 * Adjusts the teams of a fight record in place, by what the tables say about the fight.
 * setAllSkill can run again without a further change, but setReportPresssing adds to
 * base_attribute, so a second run on the same record would press twice.
 */
import { MathUtls } from '../../app/utils/MathUtls'
import { zq } from '../../app/zq'
import { copyOfAttributes } from '../attributes'
import type { PlayInfos, UnitRecord } from '../BattleInput'
import { battleTypeOf } from '../FightConst'
import type { FightRecord } from '../fightRecords'
import { fightTables } from './fightTables'

type Open<T> = { -readonly [Key in keyof T]: T[Key] }

/** Gives both sides the skills that belong to the fight itself. */
export function setAllSkill(fight: FightRecord): void {
  const skills = fightTables().row('Fight', 'FightConfig', fight.id)?.all_skill ?? []
  for (const { stance } of skills.length > 0 ? [fight.challenge_team, fight.rival_team] : []) {
    for (const unit of Object.values(stance) as Open<UnitRecord>[]) {
      // The fight's skills come last, so one that the unit already has is set to level 1.
      unit.skills = { ...unit.skills, ...Object.fromEntries(skills.map((skill) => [skill, 1])) }
    }
  }
}

/** In some fights a stronger rival presses the own side even harder. */
export function setReportPresssing(fight: FightRecord): void {
  const tables = zq.cfg.get('Fight')
  const isPressing = tables.get('BattleSettlementConfig')?.get(battleTypeOf(fight.id))?.pressing
  const own = powerOf(fight.challenge_team.playinfos)
  const rival = powerOf(fight.rival_team.playinfos)
  const steps = tables.get('Config')?.pve_pressing ?? []
  if (!isPressing || rival <= own || steps.length === 0) {
    return
  }
  const ratio = (rival - own) / own
  // Own power 1000 against 2500 gives ratio 1.5 and so steps[1]; ratios beyond the list take the
  // last step.
  const step = steps[Math.min(Math.floor(ratio), steps.length - 1)] ?? []
  for (const unit of Object.values(fight.rival_team.stance) as Open<UnitRecord>[]) {
    const attributes = copyOfAttributes(unit.base_attribute)
    for (const [id, coefficient, cap] of step) {
      // With ratio 1.5, coefficient 0.1 and cap 0.12 the attribute grows by 0.12, not by 0.15.
      attributes[id] = Number(attributes[id] ?? 0) + roundedUp(Math.min(coefficient * ratio, cap))
    }
    unit.base_attribute = attributes
  }
}

const powerOf = (infos?: PlayInfos): number => MathUtls.toInt(infos?.power)

/** to three decimals */
const roundedUp = (value: number): number => Math.ceil(1000 * value) / 1000
