import { BattleLog } from '../../battle/battleLog'
import type { BattleUnit } from '../../battle/units/BattleUnit'
import type { SkillEffect } from '../effects/SkillEffect'
import type { ActionData, ActionFlags, AttachResult } from '../records'

type Marks = Pick<ActionFlags, 'is_combo' | 'is_counter' | 'is_extra_action'>

/** The kind of action of a launch; all its consequences carry these marks. */
export const marksOf = ({ is_combo, is_counter, is_extra_action }: ActionData): Marks => ({
  is_combo,
  is_counter,
  is_extra_action,
})

/** Puts the marks of a launch on one of its consequences. */
export function marked<Data extends Marks>(data: Data, launch: ActionData): Data {
  data.is_combo = launch.is_combo
  data.is_counter = launch.is_counter
  data.is_extra_action = launch.is_extra_action
  return data
}

/** Forced targets go before the effect's own scan. */
export const limitedScan = (fx: SkillEffect, caster: BattleUnit, launch: ActionData): BattleUnit[] =>
  launch.target_limited.type ? fx.target_limited_scan(caster, launch.target_limited) : fx.scan(caster)

export const attachActively = (fx: SkillEffect, targets: BattleUnit[]): AttachResult[] =>
  fx.attach(targets, 1, { is_active: true })

/** A template that the routine can't do without. */
export function neededTemplate(fx: SkillEffect, cid: number): SkillEffect | undefined {
  const template = fx.template(cid)
  if (!template) {
    const { id, name, sort } = fx.cfg
    BattleLog(2, 'skill_effect[%$][%$] sort = %$ has no template effect %$, check it', id, name, sort, cid)
  }
  return template
}
