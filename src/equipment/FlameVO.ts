/*
 * Turns the code of a flame into the skills it gives its soul. It also looks up the skill of a
 * newly rolled flame, so that both can be shown side by side before the player accepts the roll.
 */
import type { Message } from '../../proto'
import { velmora } from '../../proto'
import { CfgUtils } from '../app/cfg/CfgUtils'
import type { EquipFlameRow, SkillLevelRow } from '../app/cfg/rows'
import { zq } from '../app/zq'
import { type PropMeta, PropVO } from '../items/PropVO'
import type { SoulVO } from './SoulVO'

interface FlameTypes {
  meta: Message<'Soul_Fire'> & PropMeta
  cfg: EquipFlameRow
  owner: SoulVO
}

/** A flame, which gives its soul an additional skill. */
export class FlameVO extends PropVO<FlameTypes> {
  override getMetaTemplet(): FlameTypes['meta'] {
    return { ...velmora.create('Soul_Fire'), ...super.getMetaTemplet() }
  }

  get uid(): number {
    return this.getMeta('uid')
  }

  /** code of a flame that was rolled but not yet accepted; 0 for none */
  get new_code(): number {
    return this.getMeta('new_code')
  }

  override get quality(): number {
    return this.cfg?.quality ?? 0
  }

  getSkills(): [skill: number, level: number][] {
    // The flame has no skill levels of its own, so each skill is paired with level 1.
    return (this.cfg?.skill_id ?? []).map((skill) => [skill, 1])
  }

  getSkillCfg(): SkillLevelRow | null {
    return skillOf(this.cfg)
  }

  getNewSkillCfg(): { cfg: EquipFlameRow | null; skill: SkillLevelRow | null } | null {
    // Null means that no roll is waiting. A roll whose code has no row still gives an object, with
    // both fields null.
    if (!this.new_code) {
      return null
    }
    const cfg = zq.cfg.get('Equip').get('EquipFlame').get(this.new_code)
    return { cfg, skill: skillOf(cfg) }
  }
}

function skillOf(flame: EquipFlameRow | null): SkillLevelRow | null {
  // Takes just the first skill, while `getSkills` gives the whole list. A missing flame or an
  // empty list gives null.
  const [skill] = flame?.skill_id ?? []
  return skill ? CfgUtils.getSkillEffByCode(skill, 1) : null
}
