/*
 * Shows the tips of one treasure and offers buttons to raise, exchange, put on or take off.
 * drawTip fills head, attributes, buttons, skills, spirits and essence from the treasure in
 * _vdata; the optional data beside it decides which buttons and tabs appear. With the handbook's
 * tabs, showForm rewrites that same treasure and draws again. What differs between artifacts and
 * relics is asked of the twin, and closeAfter is given the numbers of the requests that put on or
 * take off.
 */
import { CfgUtils } from '../../app/cfg/CfgUtils'
import { models, UIID } from '../../app/registry'
import { zq } from '../../app/zq'
import { drawAttributeLines, drawDescription, drawGearHead, ON_DARK } from '../../equipment/tips/gearTips'
import { PieceTip } from '../../equipment/tips/PieceTip'
import { openOther } from '../../items/otherViews'
import { fitScroll } from '../../items/ways/fitScroll'
import type { CardVO } from '../../partners/CardVO'
import { PartnerFormatItem } from '../../partners/cells/PartnerFormatItem'
import { type RichSegment, XButton } from '../../ui'
import { TipsSkillListNode } from '../../ui/widgets/skillTips'
import { EquipEssenceAttr } from '../essence/EquipEssenceAttr'
import { EquipArtifaceSpiritAttr } from '../spirits/EquipArtifaceSpiritAttr'
import type { TreasureVO } from '../TreasureVO'
import { isIdle, opensAtStar, type Twin, twinOf, wakingStar } from '../twins'
import { isWearable, isWornBy, lenderOf, toggleWear } from '../wear/wearing'

const EXCLUSIVE = 'd4b289'
const ACTIVE = '8aff92'
const CONDITION = 'cc332f'
/** more than that scrolls */
const TALLEST = 720
/** chosen and not */
const TABS = ['441b0a', 'fff1c1'] as const

/** The buttons of a treasure's tips. */
export interface PartnerData {
  /** the partner for whom the tips were opened */
  readonly curPartner?: CardVO | null
  /**
   * Anything but true hides the whole row of buttons, whatever else is set.
   */
  readonly btnVisible?: boolean
  readonly btnUpHide?: boolean
  /** the way leads over the equipment page */
  readonly btnWearJump?: boolean
  readonly openType?: number
  /** of the handbook: the first form, or the last one at its highest star */
  readonly showTab?: boolean
}

export interface TreasureTip {
  readonly vo: TreasureVO
  readonly other?: PartnerData | null
}

/** The tips of an artifact or relic: its description, its attributes, and the buttons for it. */
export class EquipFbTipsWin extends PieceTip<TreasureTip> {
  /** code with which the window was opened */
  private recordCode = 0

  private get treasure(): TreasureVO {
    return this._vdata.vo
  }

  private get options(): PartnerData {
    return this._vdata.other ?? {}
  }

  private get twin(): Twin {
    return twinOf(this.treasure)
  }

  private get wearer(): CardVO | null {
    return this.treasure.owner as unknown as CardVO | null
  }

  override initEvents(): void {
    this.offer('btnUpNode', () => zq.module.open(UIID[this.twin.views.growth], { vo: this.treasure }))
    // Exchange picks for the wearer, so without one the tap does nothing.
    this.setOnClickButton('btnExchange', () => this.wearer && zq.module.open(UIID[this.twin.views.picker], this.wearer))
    this.setOnClickButton('btnWearNode', this.onWear)
    this.setOnClickButton('btnFirst', () => this.showForm(true))
    this.setOnClickButton('btnLast', () => this.showForm(false))
    // onWear doesn't close the window after takeOff; that is left to this call.
    const { on, off } = this.twin.requests
    this.closeAfter(on, off)
  }

  override initView(): void {
    // Kept apart because showForm overwrites the treasure's code; without it the way back to the
    // last form would be lost.
    this.recordCode = this.treasure.code
    this.setShown('tabLevel', this.options.showTab === true)
    this.markTab(false)
    this.keepDrawn(this.drawTip)
    fitScroll(this, 'ScrollView', 0, TALLEST)
  }

  // ---------------------------------------------------------------- the handbook's two forms

  private showForm(isFirst: boolean): void {
    const { treasure, recordCode } = this
    const star = isFirst ? 1 : treasure.maxStar
    const code = isFirst ? models.CardModel.getTJSmallCode(recordCode) : recordCode
    // Changes the treasure in place, not a copy. The first form is star 1 under the code from
    // getTJSmallCode, the last one the recorded code at maxStar.
    treasure.update({ code, star })
    this.markTab(isFirst)
    this.keepDrawn(this.drawTip)
  }

  private markTab(isFirst: boolean): void {
    // Runs over both tabs, so the one left goes back to its plain look: the chosen tab gets
    // picture 2 and the first colour of TABS, the other picture 1 and the second.
    for (const [button, isChosen] of [
      ['btnFirst', isFirst],
      ['btnLast', !isFirst],
    ] as const) {
      this.updateImg(`${button}.xbg`, `common1#btn_label${isChosen ? 2 : 1}_g3`, false)
      this.updateLabel(`${button}.xtxt`, { colour: `#${TABS[isChosen ? 0 : 1]}` })
    }
  }

  // ---------------------------------------------------------------- description

  private drawTip(): void {
    const { treasure, wearer } = this
    drawGearHead(this, treasure, this.localized(this.twin.word))
    this.updateLabel('labelExt', this.localized('tips.xianlvjingjie', treasure.star))
    drawAttributeLines(this, treasure.getAttributes().toDescriptions())
    this.drawButtons()
    this.drawSkills()
    this.setShown('wearerNode', wearer !== null)
    this.get('PartnerFormatItem', PartnerFormatItem, { data: wearer && { vo: wearer, other: ON_DARK } })
    this.get('EquipArtifaceSpiritAttr', EquipArtifaceSpiritAttr)?.setViewData(treasure)
    this.get('EquipEssenceAttr', EquipEssenceAttr)?.setViewData(treasure.getEssence())
    drawDescription(this, treasure.cfg?.dec)
  }

  private drawSkills(): void {
    const { treasure } = this
    const skills = treasure.getSkills(true)
    const partner = treasure.cfg?.partner_id ?? 0
    // A treasure without partner_id works for anybody; otherwise the wearer must be that partner,
    // so an unworn one counts as inactive.
    const isAlive = partner === 0 || this.wearer?.code === partner
    this.setShown('skillsBlock', skills.length > 0)
    this.setShown('richExclusive', partner > 0)
    this.updateRichText('richExclusive', partner > 0 ? this.exclusiveWords(partner, isAlive) : '')
    // flatMap drops skills for which no row is found. The row of level 1 stands in for level 0,
    // with the lock set.
    const tips = skills.flatMap(([skill, level], at) => {
      const cfg = CfgUtils.getSkillEffByCode(skill, Math.max(level, 1))
      // The first skill counts as active even at level 0, the others from level 1 on. On the hero,
      // isIdle rules out skills whose code type isn't SkillPassive.
      const isShowAct = isAlive && (at === 0 || level > 0) && !isIdle(treasure, skill)
      return cfg ? { cfg, owner: treasure, isLock: level <= 0, isShowAct, cond: at === 0 ? [] : this.condition() } : []
    })
    this.get('TipsSkillListNode', TipsSkillListNode)?.setSKillList(tips)
  }

  private exclusiveWords(partner: number, isAlive: boolean): RichSegment[] {
    const name = CfgUtils.getCfgByCode(partner)?.name ?? ''
    return [
      { text: this.localized('equip.shuxingxiandingjihuo', [name]), textColor: EXCLUSIVE },
      {
        text: ` ${this.localized(isAlive ? 'equip.yijihuo' : 'equip.weijihuo')}`,
        textColor: isAlive ? ACTIVE : EXCLUSIVE,
      },
    ]
  }

  /** The second skill wakes with the treasure. */
  private condition(): RichSegment[] {
    const { treasure } = this
    const waking = wakingStar(treasure)
    // A present row with extra_cost means awake; a treasure that no star wakes has no condition
    // either.
    const isAwake = !!treasure.getStarCfg()?.extra_cost || !waking
    return isAwake ? [] : [{ text: `\n${opensAtStar(waking.id)}`, textColor: CONDITION }]
  }

  // ---------------------------------------------------------------- buttons

  private drawButtons(): void {
    const { treasure, wearer, twin } = this
    const { btnVisible, btnUpHide, btnWearJump, curPartner } = this.options
    const canRaise = !btnUpHide && !treasure.isCost && lenderOf(curPartner) === null
    // Wearing needs somebody to wear it: a given partner, a present wearer, or the jump to the
    // page where the player chooses.
    const canWear = isWearable(treasure, curPartner) && (!!curPartner || wearer !== null || btnWearJump === true)
    this.setShown('btnNode', btnVisible === true && (canRaise || canWear))
    this.setShown('btnUpNode', canRaise)
    this.get('btnUpNode', XButton)?.showGrowth(canRaise && twin.canRise(treasure))
    this.setShown('btnExchange', wearer !== null)
    this.setShown('btnWearNode', canWear)
    // With the jump the label is always the one to put on; without a given partner it's the one to
    // take off; otherwise it depends on whether that partner wears the piece.
    const isWorn = !btnWearJump && (!curPartner || isWornBy(treasure, curPartner))
    this.get('btnWearNode', XButton)?.setBtnLabel(this.localized(isWorn ? 'equip.xiexia' : 'equip.zhuangpei1'))
  }

  private onWear(): void {
    const { treasure, wearer, twin } = this
    const { curPartner, btnWearJump } = this.options
    // The order matters: the jump wins over a given partner, and a given partner over the present
    // wearer.
    if (btnWearJump) {
      // the player chooses wearer and place there
      openOther('EquipPage')
      this.close()
      return
    }
    if (curPartner) {
      if (toggleWear(treasure, curPartner)) {
        this.close()
      }
    } else if (wearer) {
      twin.takeOff(wearer)
    } else {
      this.close()
    }
  }
}
