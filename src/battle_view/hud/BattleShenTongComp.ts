/*
 * Fills one side's bar of divine powers from the fight data and keeps it current while the fight
 * runs. `show` puts a record for each usable skill into the inherited `skills`, keyed by fight
 * slot. `updateView` then takes messages by mode and finds the record by that key, to ring its
 * icon or start its cooldown. The energy isn't counted here but read from the current round's
 * info.
 */
import { CfgUtils } from '../../app/cfg/CfgUtils'
import { models } from '../../app/registry'
import { zq } from '../../app/zq'
import type { FightDataVO } from '../../battle/FightDataVO'
import { BeautyVO } from '../../companions/BeautyVO'
import { register } from '../../engine'
import { BarMode, type BarSkill, SkillBar } from './SkillBar'

const LOCK = 'gui/common/img/common1#head_lock'
/**
 * Slots are the side's base plus 11 plus the place: 11, 12, 13 for the own side and 111, 112, 113
 * for the rival.
 */
const FIRST_SLOT = 11
/** skills of later positions are passive: they cost nothing */
const WITH_COST = 3

/** The divine powers of a side: their cost, their cooldowns, and the side's energy. */
export class BattleShenTongComp extends SkillBar {
  /** true hides the bar @public */
  setShowHide(isHidden: boolean): void {
    this.node.active = !isHidden
  }

  protected override show(fight: FightDataVO): void {
    this.showEnergy(true)
    const breakLevel = fight.playerInfos[this._vdata.index]?.break_level ?? 0
    const slots = models.BeautyModel.idxUnlockState(breakLevel)
    slots.forEach(({ unlock }, at) => {
      const slot = this.base + FIRST_SLOT + at
      const skill = this.skillAt(fight, slot, at)
      // The icon serves for a skill or for the lock, so an unlocked place without a skill shows
      // neither.
      const icon = this.get(`ist${at}`, skill !== undefined || !unlock)
      if (skill) {
        this.skills.set(slot, skill)
        this.updateImg(icon, CfgUtils.getIconByCode(skill.skillId))
      } else if (!unlock) {
        this.updateImg(icon, LOCK)
      }
      const cost = skill?.energy ?? 0
      if (at < WITH_COST) {
        this.setShown(`nl${at}`, cost > 0)
        this.setShown(`inlLabel${at}`, cost > 0)
        this.updateLabel(`inlLabel${at}`, cost)
      }
      this.setShown(`mask${at}`, false)
      this.setShown(`maskLabe${at}`, false)
      this.updateLabel(`maskLabe${at}`, 0)
    })
  }

  private skillAt(fight: FightDataVO, slot: number, index: number): BarSkill | undefined {
    const record = fight.shenTong[slot]
    if (!record) {
      return undefined
    }
    const { code, level, star } = record
    // A record without level or star counts as level 1 with no stars.
    const owner = new BeautyVO().update({ code, level_id: level ?? 1, star: star ?? 0 }, true)
    const cfg = owner.getSkillCfg()
    if (!cfg) {
      return undefined
    }
    const row = zq.cfg.get('Skill').get('SkillConfig').get(cfg.id)
    return {
      skillId: cfg.id,
      energy: row?.skill_energy ?? 0,
      cd: 0,
      maxCd: row?.cd ?? 0,
      index,
      data: { cfg, owner },
      state: true,
    }
  }

  private showEnergy(isFirst = false): void {
    const energy = this.fight?.getCurBoutInfo()?.energy[this._vdata.index]
    // Without energy info the label keeps its last value; only the first drawing writes 0.
    if (energy || isFirst) {
      this.updateLabel('nlLabel', energy ? energy.orig + energy.delta : 0)
    }
  }

  /**
   * `slot` is the key that `show` used. CAST and DONE for a slot without a skill change nothing,
   * while ROUND both counts the cooldowns down and refreshes the energy.
   */
  updateView(mode: number, slot = 0): void {
    if (!this.isShow || !this._vdata) {
      return
    }
    const skill = this.skills.get(slot)
    if (mode === BarMode.ROUND) {
      this.countDown()
    } else if (mode === BarMode.CAST) {
      this.cast(skill)
    } else if (mode === BarMode.DONE && skill) {
      this.done(skill)
    }
    if (mode === BarMode.ENERGY || mode === BarMode.ROUND) {
      this.showEnergy()
    }
  }
}

register('BattleShenTongComp', BattleShenTongComp)
