/*
 * Shows the name of the skill that the current bout uses and prepares the blackboard for the
 * action that follows. The start records whether there is an action with targets, marks supporting
 * slots, and picks a way to show the name by the kind of slot. The ways that must be waited for
 * share a flag with the scene, and the update polls it.
 */
import { Handler } from '../../app/Handler'
import { BlackBoardEnum } from '../../battle/blackboard'
import { FightCtr } from '../../battle/FightCtr'
import { leftShenTongIdx, roleIdxs, shenTongIdx, xianLvIdx, xianLvZhuIdx } from '../../battle/slots'
import { DisplayUtils } from '../../ui/display/DisplayUtils'
import { TaskStatus } from '../bt/constants'
import { SkillFlutter } from '../flutters/SkillFlutter'
import { FightFlyLabeCtr } from '../numbers/FightFlyLabeCtr'
import type { PartnerUnit } from '../scene/PartnerUnit'
import { FightBaseBeHavior } from './FightBaseBeHavior'

/** milliseconds for which a skill's name is read, at single speed */
const NAME_SHOWN = 600

/** Announces the skill before its user acts. */
export class FightSkillName extends FightBaseBeHavior {
  private done = { value: true }

  override onStart(): boolean {
    const board = this.blackboard
    // False until an action with at least one target is found, so the early returns below leave it
    // false.
    board.write(BlackBoardEnum.IsGoAction, false)
    const fight = this.getFightData()
    if (!fight) {
      return false
    }
    this.done = { value: true }
    const action = fight.getCurBoutInfo()?.actData
    const slots = (action?.datas ?? []).map(({ idx }) => idx)
    // Comes before the check for an empty action, so an idle bout without one overwrites the slots
    // of the bout before.
    if (this.idle) {
      board.write(BlackBoardEnum.ActIdx, action?.idx)
      board.write(BlackBoardEnum.HurtIdxs, slots)
    }
    if (!action || slots.length === 0) {
      return true
    }
    board.write(BlackBoardEnum.IsGoAction, true)
    const slot = action.idx
    const row = this.skillRow(action.skillId, slot)
    const unit = this.unitAt(slot)
    this.markSupport(slot, unit, row?.id ?? action.skillId)
    // Any other slot breaks the series, so the next skill from a xianLvZhuIdx slot is announced
    // again, even if that slot was the last one named.
    if (!xianLvZhuIdx.includes(slot)) {
      board.delete(BlackBoardEnum.PreXianLvSkillIdx)
    }
    if (row?.skillword && this.isShown && !this.guaJiSetVaule) {
      const word = String(row.skillword)
      if (unit) {
        this.showName(word, slot, unit)
      } else if (shenTongIdx.includes(slot)) {
        // no figure stands there that could have the name over its head
        this.done = { value: this.idle }
        // An idle fight doesn't wait for the word: its flag is true already and isn't handed on.
        this.battleSence?.showShenTongSkillWord(word, slot, this.idle ? undefined : this.done)
      }
    }
    return true
  }

  private markSupport(slot: number, unit: PartnerUnit | null, skillId: number): void {
    if (this.idle && leftShenTongIdx.includes(slot)) {
      // Stays set until SencePrepare arms the player again.
      FightCtr.ins.isStopFire = true
      this.blackboard.write(BlackBoardEnum.IsShenBattle, true)
    }
    if (shenTongIdx.includes(slot)) {
      this.battleSence?.updateShenTongSkill(2, slot)
    } else if (xianLvIdx.includes(slot)) {
      if (!this.idle) {
        this.battleSence?.updateXianLvSkill(2, slot, skillId)
      }
      if (unit) {
        unit.node.active = false
      }
    }
  }

  /**
   * Role slots and a newly acting xianLvZhuIdx slot hold the tree until the word is over. Units
   * outside xianLvIdx get the name at their bar, and the tree goes on at once.
   */
  private showName(word: string, slot: number, unit: PartnerUnit): void {
    if (roleIdxs.includes(slot)) {
      this.done = { value: false }
      this.battleSence?.showShenTongSkillWord(word, slot, this.done)
    } else if (!xianLvIdx.includes(slot)) {
      // the name of the skill takes the place of the unit's own
      unit.setUiViewOpacity(0)
      const node = DisplayUtils.createNode('effect', false, unit.node)
      node.setPosition(0, unit.barHeight)
      unit.giveBarPlace(node)
      const onEnd = Handler.create(unit, () => unit.giveBarPlace(null))
      node.addComponent(SkillFlutter).updateData([`picture@skillword/${word}`], null, this.timeScale, slot, onEnd)
      FightFlyLabeCtr.ins.keepClearOf(node, unit, NAME_SHOWN * this.timeScale)
    } else if (xianLvZhuIdx.includes(slot) && this.blackboard.read(BlackBoardEnum.PreXianLvSkillIdx) !== slot) {
      this.blackboard.write(BlackBoardEnum.PreXianLvSkillIdx, slot)
      this.done = { value: false }
      this.battleSence?.showXianLvSkillWord(word, slot, this.done)
    }
  }

  override onUpdate(): TaskStatus {
    // An answer from held goes before the flag; only null or undefined lets the flag decide.
    return this.held() ?? (this.done.value ? TaskStatus.Success : TaskStatus.Running)
  }
}
