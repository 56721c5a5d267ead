import type { BattleRules, SkillPlan } from '../../skills/BattleRules'
import { Skill } from '../../skills/Skill'
import { IsActiveSkill, IsNormalAttack, IsPassiveSkill } from '../../skills/SkillUtils'
import type { UnitRecord } from '../BattleInput'
import { Assert, BattleLog } from '../battleLog'
import type { BattleUnit } from './BattleUnit'
import { UnitHealth } from './UnitHealth'

const byId = (a: Skill, b: Skill): number => a.cfg.id - b.cfg.id

/** A unit has one skill of an id: the new one also takes the place of an older one of its own id. */
const replaced = (skills: readonly Skill[], old: Skill, fresh: Skill): Skill[] =>
  [...skills.filter((skill) => skill !== old && skill.cfg.id !== fresh.cfg.id), fresh].sort(byId)

/** Into the first round of the schedule that is free; on the way, lower ids push higher ones on. */
function place(skill: Skill, schedule: (Skill | undefined)[], from: number, last: number): void {
  let waiting = skill
  for (let round = from; round <= last; round++) {
    const holder = schedule[round]
    if (!holder) {
      schedule[round] = waiting
      return
    }
    if (holder.cfg.id >= waiting.cfg.id) {
      schedule[round] = waiting
      waiting = holder
    }
  }
}

/** The skills of a unit and the rounds in which it uses them. */
export class UnitSkills extends UnitHealth {
  normal_attack: Skill | undefined = undefined
  /** the one that the unit was built with */
  orig_normal_attack: Skill | undefined = undefined
  /** ascending id */
  active_skills: Skill[] = []
  passive_skills: Skill[] = []
  /** skills being launched, innermost last */
  readonly current_launch_skill: Skill[] = []
  round_to_skill_list: (Skill | undefined)[] = []

  constructor(record: UnitRecord, rules: BattleRules, isPvp: boolean) {
    super(record, rules, isPvp)
    // whole numbers come in ascending order
    for (const key of Object.keys(record.skills)) {
      const id = Number(key)
      // an empty place of a fairy is skill 0
      if (id !== 0) {
        this.learn(id, record.skills[id] ?? 1)
      }
    }
  }

  get_normal_attack(): Skill | undefined {
    return this.normal_attack
  }

  get_active_skill(id: number): Skill | undefined {
    return this.active_skills.find((skill) => skill.cfg.id === id)
  }

  get_passive_skill(id: number): Skill | undefined {
    return this.passive_skills.find((skill) => skill.cfg.id === id)
  }

  get_current_launch_skill(): Skill | undefined {
    return this.current_launch_skill[this.current_launch_skill.length - 1]
  }

  /** A skill that is not kept: for a forced or extra action or a duel. Made and listening; clear it afterwards. */
  make_skill(this: BattleUnit, id: number, level: number): Skill | undefined {
    const plan = this.rules.skill(id)
    if (!plan) {
      return undefined
    }
    const skill = new Skill(this, plan)
    skill.level = level
    skill.init()
    return skill
  }

  protected init_skills(): void {
    for (const skill of [this.normal_attack, ...this.active_skills, ...this.passive_skills]) {
      skill?.init()
    }
  }

  /** Every active skill comes again after its cooldown; a contested round keeps the lower id, the other moves on. */
  protected build_skill_list(this: BattleUnit): void {
    const last = this.battle_field.max_round
    const schedule: (Skill | undefined)[] = []
    for (const skill of this.active_skills) {
      const first = skill.cfg.init_cd ?? 0
      if (schedule[first]) {
        BattleLog(0, "round to_skill_list' index %$, has skill, config error, check it", first)
      }
      schedule[first] = skill
    }
    for (let round = 1; round <= last; round++) {
      const skill = schedule[round]
      if (skill) {
        place(skill, schedule, round + (skill.cfg.cd ?? 0), last)
      }
    }
    this.round_to_skill_list = schedule
  }

  instead_normal_attack(this: BattleUnit, oldId: number, newId: number, level: number): boolean {
    const old = this.normal_attack
    const plan = old?.cfg.id === oldId ? this.successor('instead normal_attack', oldId, newId) : undefined
    if (!old || !plan || !IsNormalAttack(plan.cfg)) {
      return false
    }
    this.normal_attack = this.succeed(old, plan, level)
    return true
  }

  instead_active_skill(this: BattleUnit, oldId: number, newId: number, level: number): boolean {
    const old = oldId === newId ? undefined : this.get_active_skill(oldId)
    const plan = old && this.successor('instead_active_skill', oldId, newId)
    if (!old || !plan || !IsActiveSkill(plan.cfg)) {
      return false
    }
    const fresh = this.succeed(old, plan, level)
    this.active_skills = replaced(this.active_skills, old, fresh)
    old.clear()
    this.build_skill_list()
    return true
  }

  instead_passive_skill(this: BattleUnit, oldId: number, newId: number, level: number): boolean {
    const old = oldId === newId ? undefined : this.get_passive_skill(oldId)
    const plan = old && this.successor('instead_passive_skill', oldId, newId)
    if (!old || !plan || !IsPassiveSkill(plan.cfg)) {
      return false
    }
    const fresh = this.succeed(old, plan, level)
    this.passive_skills = replaced(this.passive_skills, old, fresh)
    old.clear()
    return true
  }

  /** Takes the skill of the torch that went out, and lends that of the new one. */
  change_torch_skill(this: BattleUnit, from: number | undefined, to: number | undefined): void {
    const gone = from === undefined ? undefined : (this.get_active_skill(from) ?? this.get_passive_skill(from))
    if (gone) {
      this.active_skills = this.active_skills.filter((skill) => skill !== gone)
      this.passive_skills = this.passive_skills.filter((skill) => skill !== gone)
      gone.clear()
    }
    if (to !== undefined) {
      this.learn(to, 1)?.init()
      this.active_skills.sort(byId)
      this.passive_skills.sort(byId)
    }
    this.build_skill_list()
  }

  private successor(kind: string, oldId: number, newId: number): SkillPlan | undefined {
    const plan = this.rules.skill(newId)
    Assert(2, plan, 'can not %$ from %$ to %$, skill_cfg can not find', kind, oldId, newId)
    return plan
  }

  private succeed(this: BattleUnit, old: Skill, plan: SkillPlan, level: number): Skill {
    const fresh = new Skill(this, plan)
    fresh.level = level
    fresh.init()
    this.reporter.on_instead_skill(this, old, fresh)
    return fresh
  }

  private learn(id: number, level: number): Skill | undefined {
    const plan = this.rules.skill(id)
    const text = 'partner code = %$, skill_id = %$, can not find cfg, check it'
    if (!Assert(2, plan, text, this.code, id) || !plan) {
      return undefined
    }
    const skill = new Skill(this as unknown as BattleUnit, plan)
    skill.level = level
    if (skill.is_normal_attack) {
      this.normal_attack = skill
      this.orig_normal_attack = skill
    } else if (skill.is_passive_skill) {
      this.passive_skills.push(skill)
    } else {
      this.active_skills.push(skill)
    }
    return skill
  }
}
