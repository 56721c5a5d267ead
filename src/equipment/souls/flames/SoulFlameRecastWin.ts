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
import { skillColour } from '../skills'
import { UNROLLED } from '../tips/EquipSoulTipsWin'
import { otherFlames } from './otherFlames'

const ENOUGH = '188d1c'
const SHORT = 'CA2626'
const PLAIN = '7A5334'
const PENDING = '#FF91E1'

/** Rolls another flame; the player takes it, or rolls on. */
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

  private get pending(): SkillLevelRow | null {
    return this.flame.getNewSkillCfg()?.skill ?? null
  }

  private drawFlame(): void {
    const { flame, pending } = this
    const now = flame.getSkillCfg()
    this.drawSide('Now', now, now ? skillColour(now.id, QualityType.TipsName) : '#ffffff', '')
    this.drawSide('Next', pending, pending ? PENDING : '#ffffff', this.localized(UNROLLED.name))
    this.get('btnKeep', XButton)?.setGrayScale(!flame.new_code)
  }

  private drawSide(side: 'Now' | 'Next', skill: SkillLevelRow | null, colour: string, instead: string): void {
    this.updateImg(`imgSkill${side}`, skill ? CfgUtils.getIconByCode(skill.id) : GREY_BOX)
    this.setShown(`imgAdd${side}`, skill === null)
    this.updateLabel(`labName${side}`, { text: skill?.name ?? instead, colour })
    this.updateLabel(`labDesc${side}`, CfgUtils.transferCfgDesc(skill?.dec))
  }

  private drawCost(): void {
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

  private get canRecast(): boolean {
    return otherFlames(zq.cfg.get('Equip').get('EquipFlame'), this.flame).length > 0
  }

  private onRecast(): void {
    if (!this.canRecast) {
      zq.module.toast('equip.noOtherFlame', true)
    } else if (GameUtils.isEnoughItem(soulConfig().flame_wash_cost ?? [], true, undefined, true)) {
      this.askToRecast()
    }
  }

  /** Who needn't be asked as long as nothing is lost is asked all the same before a flame goes out. */
  private askToRecast(): void {
    const { flame, pending } = this
    GameUtils.openAlertWin({
      content: pending
        ? this.localized('equip.recastAgain', pending.name ?? '')
        : this.localized('equip.shifouchognzhudiao', flame.getSkillCfg()?.name ?? ''),
      rememberKey: pending ? StorageKey.SoulFlameLossPrompt : StorageKey.SoulFlameRecastPrompt,
      sureObj: { func: () => zq.proxy.partner.reqSoulFireReborn(flame.uid) },
    })
  }

  private onKeep(): void {
    const { flame, pending } = this
    if (flame.new_code) {
      GameUtils.openAlertWin({
        content: this.localized('equip.shifoutihuan', [flame.getSkillCfg()?.name ?? '', pending?.name ?? '']),
        rememberKey: StorageKey.SoulFlameReplacePrompt,
        sureObj: { func: () => zq.proxy.partner.reqSoulFireSaveReborn(flame.uid) },
      })
    }
  }
}
