/*
 * Compares the present skill of a flame with the one rolled last, and lets the player roll again
 * or accept the roll. Both drawers read from the flame in the window data, so no copy of its state
 * is held here. The present and the rolled skill are brought into one shape, which the drawing and
 * the prompts share. No press changes the flame here: it ends in a prompt, and agreeing to that
 * sends a request with the flame's uid.
 */
import { CfgUtils } from '../../../app/cfg/CfgUtils'
import type { SkillLevelRow } from '../../../app/cfg/rows'
import { QualityType } from '../../../app/items/GameEnum'
import { GameUtils } from '../../../app/items/GameUtils'
import { models } from '../../../app/registry'
import { StorageKey } from '../../../app/StorageKey'
import { MathUtls } from '../../../app/utils/MathUtls'
import { zq } from '../../../app/zq'
import { BaseWinComp, ComBuyButton, XButton } from '../../../ui'
import type { FlameVO } from '../../FlameVO'
import { GREY_BOX } from '../cells'
import { soulConfig } from '../forge/choice'
import { repeatMark, soulsBeside } from '../repeats'
import { skillColour } from '../skills'
import { UNROLLED } from '../tips/EquipSoulTipsWin'
import { onlyFor } from '../tips/exclusive'
import { otherFlames } from './otherFlames'

const ENOUGH = '188d1c'
const SHORT = 'CA2626'
const PLAIN = '7A5334'
const PENDING = '#FF91E1'

/** Skill of a flame, and the partner that it is limited to. */
interface Side {
  readonly skill: SkillLevelRow | null
  readonly only: string
}

/** Rolls another flame. The player accepts it or rolls again. */
export class SoulFlameRecastWin extends BaseWinComp<{ readonly vo: FlameVO }> {
  override initEvents(): void {
    this.setOnClickButton('btnRecast', this.onRecast)
    this.setOnClickButton('btnKeep', this.onKeep)
  }

  override initView(): void {
    this.keepDrawn(this.drawFlame)
    this.keepDrawn(this.drawCost)
  }

  private get flame(): FlameVO {
    return this._vdata.vo
  }

  /**
   * The fallback object lets the destructuring work while no roll is waiting. A null skill then
   * tells the drawing and the prompts that nothing has been rolled.
   */
  private get pending(): Side {
    const { cfg, skill } = this.flame.getNewSkillCfg() ?? { cfg: null, skill: null }
    return { skill, only: onlyFor(cfg?.partner_id) }
  }

  private get burning(): Side {
    return { skill: this.flame.getSkillCfg(), only: onlyFor(this.flame.cfg?.partner_id) }
  }

  private drawFlame(): void {
    const { burning, pending } = this
    this.drawSide('Now', burning, burning.skill ? skillColour(burning.skill.id, QualityType.TipsName) : '#ffffff', '')
    this.drawSide('Next', pending, pending.skill ? PENDING : '#ffffff', this.localized(UNROLLED.name))
    // Grey follows the same test of new_code as onKeep, where a press without a roll does nothing.
    // Change both together.
    this.get('btnKeep', XButton)?.setGrayScale(!this.flame.new_code)
  }

  private drawSide(side: 'Now' | 'Next', { skill, only }: Side, colour: string, instead: string): void {
    this.updateImg(`imgSkill${side}`, skill ? CfgUtils.getIconByCode(skill.id) : GREY_BOX)
    this.setShown(`imgAdd${side}`, skill === null)
    this.updateLabel(`labName${side}`, {
      text: skill ? `${skill.name}${repeatMark(skill.id, soulsBeside(this.flame.owner))}` : instead,
      colour,
    })
    this.updateLabel(`labDesc${side}`, `${CfgUtils.transferCfgDesc(skill?.dec)}${only}`)
  }

  private drawCost(): void {
    // Draws the first entry of the cost, or zeros if there is none, while onRecast checks the
    // whole list. With a price of 5 and 3 held, the text is "3" in SHORT and "/5" in PLAIN; from 5
    // held on, the first part turns to ENOUGH.
    const [[code, count] = [0, 0]] = soulConfig().flame_wash_cost ?? []
    const held = models.BagModel.getItemCount(code)
    const amount = [
      { text: MathUtls.toOneSimple(held), textColor: held >= count ? ENOUGH : SHORT },
      { text: `/${count}`, textColor: PLAIN },
    ]
    this.get('btnRecast', ComBuyButton)
      ?.setCost([[code, amount]])
      .setActionText(this.localized('common.cz'))
      .setGray(!this.canRecast)
  }

  /**
   * The present and the rolled flame are both left out. So with two flames of a quality the first
   * roll is possible, but while its result waits there is nothing left to roll.
   */
  private get canRecast(): boolean {
    return otherFlames(zq.cfg.get('Equip').get('EquipFlame'), this.flame).length > 0
  }

  private onRecast(): void {
    // Tested before the cost, so that a player who has nothing to roll for isn't told about items
    // instead.
    if (!this.canRecast) {
      zq.module.toast('equip.noOtherFlame', true)
    } else if (GameUtils.isEnoughItem(soulConfig().flame_wash_cost ?? [], true, undefined, true)) {
      this.askToRecast()
    }
  }

  /**
   * Asks before a recast. The player can switch this question off, but not at once for a recast that deletes a rolled flame.
   */
  private askToRecast(): void {
    const { flame, burning, pending } = this
    // The text names the rolled skill if one is waiting, else the present one. Separate keys keep
    // the two consents apart.
    GameUtils.openAlertWin({
      content: pending.skill
        ? this.localized('equip.recastAgain', pending.skill.name ?? '')
        : this.localized('equip.shifouchognzhudiao', burning.skill?.name ?? ''),
      rememberKey: pending.skill ? StorageKey.SoulFlameLossPrompt : StorageKey.SoulFlameRecastPrompt,
      sureObj: { func: () => zq.proxy.partner.reqSoulFireReborn(flame.uid) },
    })
  }

  private onKeep(): void {
    const { flame, burning, pending } = this
    const nameOf = ({ skill, only }: Side) => `${skill?.name ?? ''}${only}`
    if (flame.new_code) {
      GameUtils.openAlertWin({
        content: this.localized('equip.shifoutihuan', [nameOf(burning), nameOf(pending)]),
        rememberKey: StorageKey.SoulFlameReplacePrompt,
        sureObj: { func: () => zq.proxy.partner.reqSoulFireSaveReborn(flame.uid) },
      })
    }
  }
}
