/*
 * Shows the skills of a side's main fairy and the heads in its three fairy slots, and follows the
 * casts during the fight. `show` first draws every skill place as locked, then lays the known
 * skills over that and draws the heads. Skills are keyed by skill code and heads by fight slot,
 * which is why `updateView` takes both: a cast puts the ring around a skill icon or around a head.
 */
import { CfgUtils } from '../../app/cfg/CfgUtils'
import { zq } from '../../app/zq'
import type { FightDataVO } from '../../battle/FightDataVO'
import type { ShownUnit } from '../../battle/fightUnits'
import { xianLvZhuIdx } from '../../battle/slots'
import { FairyVO } from '../../companions/FairyVO'
import { register } from '../../engine'
import { BarMode, SkillBar } from './SkillBar'

const COMMON = 'gui/common/img/common1#'
const LOCK = `${COMMON}head_lock`
const SKILLS = 4
const HEADS = 3
const FIRST_HEAD = 20

/**
 * A code of 0 leaves the choice to the fairy's common skills; a state above 0 means unlocked.
 */
type SlotSkill = readonly [code: number, state: number]

/** The main fairy's skills, and the heads of the three fairies of a side. */
export class BattleXianLvComp extends SkillBar {
  /** slot to the control that shows its fairy */
  private readonly heads = new Map<number, string>()

  private get mainSlot(): number {
    return xianLvZhuIdx[this._vdata.index] as number
  }

  protected override show(fight: FightDataVO): void {
    const breakLevel = fight.playerInfos[this._vdata.index]?.break_level ?? 0
    const main = fight.xianLvMap[this.mainSlot]
    // Places for which `drawSkills` finds no skill row keep this lock.
    for (let at = 0; at < SKILLS; at++) {
      this.updateImg(`ist${at}`, LOCK)
      this.setShown(`mask${at}`, false)
      this.setShown(`maskLabe${at}`, false)
    }
    if (main) {
      this.drawSkills(main, breakLevel)
    }
    this.drawHeads(fight, breakLevel)
  }

  private drawSkills(main: ShownUnit, breakLevel: number): void {
    const { code, level = 1, star = 0 } = main
    const slots = (main.slot_skills ?? []) as readonly SlotSkill[]
    const owner = new FairyVO().update({ code, break_level: breakLevel, level, star }, true)
    const used = slots.map(([skill]) => skill)
    // Common skills that no place names yet, handed out in order to places with code 0. With
    // places 501 and 0 and common skills 501, 502 and 503, the second place gets 502.
    const pool = owner
      .getCommonSkills()
      .map(([skill]) => skill)
      .filter((skill) => skill && !used.includes(skill))
    slots.forEach(([given, state], index) => {
      const skill = given || (pool.shift() ?? 0)
      const rows = zq.cfg.get('Skill').get('SkillConfig')
      const row = skill && rows.has(skill) ? rows.get(skill) : null
      if (!row) {
        return
      }
      const isOpen = state > 0
      this.updateImg(`ist${index}`, CfgUtils.getIconByCode(skill))
      this.skills.set(skill, {
        skillId: skill,
        energy: 0,
        cd: 0,
        maxCd: row.cd ?? 0,
        index,
        data: { cfg: CfgUtils.getSkillByCode(skill), owner, level },
        state: isOpen,
      })
      // An unlocked skill gets its cooldown cover now, but hidden until a cooldown starts. A
      // locked one shows the lock over its icon.
      this.updateImg(`mask${index}`, isOpen ? `${COMMON}skill_andi` : LOCK)
      this.setShown(`mask${index}`, !isOpen)
    })
  }

  private drawHeads(fight: FightDataVO, breakLevel: number): void {
    const unlocks = (zq.cfg.get('Fairy').get('Config').embattle_unlock ?? []) as readonly unknown[]
    this.heads.clear()
    for (let place = 1; place <= HEADS; place++) {
      const slot = this.base + FIRST_HEAD + place
      const fairy = fight.xianLvMap[slot]
      // An entry may be a number or a list whose first element counts: 30 and [30, 1] both ask for
      // break level 30. A missing entry asks for 0.
      const needed = Number([unlocks[place - 1]].flat()[0] ?? 0)
      // A fairy that is present hides the lock, whatever the break level.
      this.setShown(`hLock${place - 1}`, !fairy && breakLevel < needed)
      const head = fairy && CfgUtils.getCfgByCode(fairy.code)?.head_id
      this.updateImg(`head${place - 1}`, fairy ? `picture@head/${head ?? fairy.code}` : `${COMMON}player1`)
      if (fairy) {
        this.heads.set(slot, `head${place - 1}`)
      }
    }
  }

  updateView(mode: number, slot = 0, skillId = 0): void {
    if (!this.isShow || !this._vdata) {
      return
    }
    const skill = this.skills.get(skillId)
    if (mode === BarMode.ROUND) {
      this.countDown()
      return
    }
    if (mode === BarMode.CAST) {
      this.cast(skill)
    } else if (mode === BarMode.DONE && skill) {
      this.done(skill)
    }
    // For the main fairy the ring is left to `cast` and `done`. Any other slot rings its head on
    // CAST; without a head, or in another mode, the ring is put away.
    if (slot !== this.mainSlot) {
      this.ringAround((mode === BarMode.CAST && this.heads.get(slot)) || null)
    }
  }
}

register('BattleXianLvComp', BattleXianLvComp)
