/*
 * Shows the souls that can carry a flame, and the flame and skills of the chosen one. The chosen
 * soul lives in the choice object shared with the other tabs: takeOver adopts the soul remembered
 * there, and a tap writes it back. Drawing and buttons then read it through one getter, and the
 * buttons hand the soul or its flame to another window.
 */
import { CfgUtils } from '../../../app/cfg/CfgUtils'
import { GameUtils } from '../../../app/items/GameUtils'
import { models, UIID } from '../../../app/registry'
import { zq } from '../../../app/zq'
import { register } from '../../../engine'
import { XButton } from '../../../ui'
import type { SoulVO } from '../../SoulVO'
import { drawSoul, drawSoulName, GREY_BOX } from '../cells'
import { repeatMark, soulsBeside } from '../repeats'
import { skillColour, skillRow } from '../skills'
import { onlyFor } from '../tips/exclusive'
import { soulConfig, still } from './choice'
import { SoulTab } from './SoulTab'

const QUIET = '#7a5a3c'

/** Puts a flame into a soul, and recasts it. */
export class SoulFlameTab extends SoulTab {
  override initEvents(): void {
    super.initEvents()
    this.setOnClickButton('btnChange', this.openFlames)
    this.setOnClickButton('btnRecast', this.openRecast)
    this.setOnClickButton('btnFlame', this.onTapFlame)
  }

  override initShow(): void {
    this.get('btnChange', XButton)?.setBtnLabel(this.localized('equip.flametihuan'))
    this.get('btnRecast', XButton)?.setBtnLabel(this.localized('equip.flamechognzhu'))
    super.initShow()
  }

  protected override takeOver(): void {
    // A remembered soul below the quality limit clears the choice: with a limit of 5, quality 4
    // gives null and quality 5 is taken over.
    const { remembered } = this.choice
    this.choice.flame = remembered && remembered.quality >= soulConfig().flame_limit ? remembered : null
  }

  protected override tapSoul(soul: SoulVO): void {
    this.choice.flame = soul
    this.choice.remembered = soul
    this.keepDrawn(this.drawAll)
  }

  /**
   * Read the soul here and not from choice.flame, so that drawing and buttons agree when still
   * turns the chosen soul down.
   */
  private get soul(): SoulVO | null {
    return still(this.choice.flame)
  }

  private onTapFlame(): void {
    const flame = this.soul?.getFlame()
    const cfg = flame?.getSkillCfg()
    if (cfg) {
      GameUtils.openSkillInfo({ cfg, owner: flame, level: 1 })
    } else {
      // Reached without a soul too, in which case openFlames does nothing.
      this.openFlames()
    }
  }

  private openFlames(): void {
    if (this.soul) {
      zq.module.open(UIID.SoulFlameBagWin, { vo: this.soul })
    }
  }

  private openRecast(): void {
    const flame = this.soul?.getFlame()
    if (flame) {
      zq.module.open(UIID.SoulFlameRecastWin, { vo: flame })
    }
  }

  protected override drawAll(): void {
    const { soul } = this
    const souls = models.BagModel.getAllSouls(3)
    this.showSouls(souls, (one) => one === soul, false)
    this.setShown('labNoSouls', souls.length === 0)
    drawSoul(this, soul)
    drawSoulName(this, soul)
    const skills = soul?.getSkills(false, true) ?? []
    this.updateXList(
      'listSkills',
      skills.map((skill) => ({ skill, soul })),
    )
    this.drawFlame(soul)
  }

  private drawFlame(soul: SoulVO | null): void {
    const flame = soul?.getFlame() ?? null
    const [skill] = flame?.getSkills() ?? []
    const row = skill && skillRow(skill)
    this.updateImg('imgFlame', row ? CfgUtils.getIconByCode(row.id) : GREY_BOX)
    this.setShown('imgAddFlame', !row)
    const label = this.updateLabel('labFlame', row ? `${row.name}${repeatMark(row.id, soulsBeside(soul))}` : '')
    if (label) {
      label.colour = skill ? skillColour(skill[0]) : QUIET
    }
    // Stays undefined without a skill row, so that the label falls back to the request to choose a
    // flame.
    const gain = row && `${row.dec}${onlyFor(flame?.cfg?.partner_id)}`
    this.updateLabel('labFlameDesc', gain ?? this.localized('equip.xuanzehunhuo'))
    // Matches what the handlers need: a soul without a flame leaves btnChange lit and btnRecast
    // grey.
    this.get('btnChange', XButton)?.setGrayScale(soul === null)
    this.get('btnRecast', XButton)?.setGrayScale(flame === null)
  }
}

register('SoulFlameTab', SoulFlameTab)
