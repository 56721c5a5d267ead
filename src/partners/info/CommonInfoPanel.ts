/*
 * Draws a unit's model, gear, level, attributes and skills, and leaves its growth to hooks that
 * derived panels fill in. `setData` keeps the unit and either redraws or loads the panel, in which
 * case `initShow` draws once it is there. `updateInfo` does the drawing in a fixed order with the
 * hooks at the end, so they can correct what was drawn before them. Any value in `hideBtn` turns
 * the panel into a preview, which closes the gear places and hides the buttons for changes.
 */
import { AttrEnum } from '../../app/attributes/AttrEnum'
import { CfgUtils } from '../../app/cfg/CfgUtils'
import { GameUtils } from '../../app/items/GameUtils'
import { UIID } from '../../app/registry'
import { zq } from '../../app/zq'
import { PartnerEquipItem } from '../../equipment/slots/PartnerEquipItem'
import { BasePanelComp, type SkeletonComponet, uiidOf } from '../../ui'
import '../attributes/attributeCells'
import type { SkillData } from '../../items/widgets/SkillIcon'
import type { CardVO } from '../CardVO'
import { CommonInfoBtnPanel } from './CommonInfoBtnPanel'
import { HideShowTypeEnum, type PartnerViewData } from './HideShowTypeEnum'

/**
 * Counted from 1 like the nodes `item1` to `item5`, hence the `place - 1` when gear is read.
 */
const PLACES = [1, 2, 3, 4, 5] as const
/**
 * The artifact comes last because `drawGear` appends it to the equipment; this fits as long as
 * `getEquips` gives four entries.
 */
const TREASURE = 5
const BELOW = -60

/** The attributes and skills of a unit; panels that derive from this one add its growth. */
export class CommonInfoPanel extends BasePanelComp<PartnerViewData> {
  protected vo: CardVO | null = null
  /**
   * The skeleton added last; 0 means none yet, so a unit without a skeleton adds nothing at first.
   */
  private modelId = 0
  private isShowTip = false
  /** buttons that only the owner may tap; a panel with more of them adds its own */
  protected readonly changingButtons: readonly string[] = ['btnUpLevel', 'btnReset']
  /** skills are shown as they will be */
  protected skillPriview: boolean | undefined

  override setData(data: PartnerViewData): this {
    this.setViewData(data)
    // Set before the branch, because `initShow` looks here after loading.
    this.vo = data.vo
    if (this.isPanelInited) {
      this.node.active = true
      this.keepDrawn(this.updateInfo)
    } else {
      this.loadPanel()
    }
    return this
  }

  override initEvents(): void {
    // Looked up on the instance, so the override of a derived panel is the one that runs.
    this.setOnClickButton('btnUpLevel', this.clickUpLevel)
    this.setOnClickButton('btnDetails', () => zq.module.open(UIID.PartnerAllAttrWin, this.vo))
  }

  override initShow(): void {
    if (this.vo) {
      this.keepDrawn(this.updateInfo)
    }
    // Follows the drawing, so that the inner panel has its unit by then.
    if (this.isShowTip) {
      this.showJobTip()
    }
  }

  // ---------------------------------------------------------------- hooks

  protected clickUpLevel(): void {}
  protected updateUpLevelInfo(): void {}
  protected updateBg(): void {
    if (this.isPreview) {
      this.priviewHideBtn()
    }
  }

  /**
   * The values of `HideShowTypeEnum` start at 1, so each of them counts as true here.
   */
  protected get isPreview(): boolean {
    return !!this._vdata.hideBtn
  }

  /** Hides the buttons for a unit that is only shown; of its gear only the artifact may be seen. */
  protected priviewHideBtn(): void {
    for (const name of this.changingButtons) {
      this.setShown(name, false)
    }
    // `drawGear` has already hidden all five places in a preview, and this opens the fifth again.
    // It needs an artifact or the value `showTreasure`; with `normalHide` and no artifact the
    // place stays hidden.
    const treasure = this.vo?.getTreasured(true)
    if (this.vo?.getTreasured() || this._vdata.hideBtn === HideShowTypeEnum.showTreasure) {
      this.setShown(`item${TREASURE}`, true)
      this.get(`item${TREASURE}`, PartnerEquipItem)?.setData(treasure)
    }
  }

  /**
   * Goes further than a preview: the mark for the highest level and every gear place disappear
   * too.
   */
  hideBtn(): void {
    const gear = PLACES.map((place) => `item${place}`)
    for (const name of [...this.changingButtons, 'imgMax', ...gear]) {
      this.setShown(name, false)
    }
  }

  /** Now, or as soon as there is something to see. */
  showJobTip(): void {
    // Remembered while the panel is loading, and dropped once it can be answered.
    this.isShowTip = !this.isPanelInited
    if (this.isPanelInited) {
      this.get('CommonInfoBtnPanel', CommonInfoBtnPanel)?.showJobTip()
    }
  }

  // ---------------------------------------------------------------- drawing

  protected updateInfo(): void {
    const { vo } = this
    if (!vo) {
      return
    }
    // The inner panel receives this same object, so it must hold the current unit before it is
    // passed on.
    this._vdata.vo = vo
    this.setSkeleton()
    this.drawGear(vo)
    this.updateLabel('labLevel', this.localized('cards.dengji', vo.level))
    this.get('CommonInfoBtnPanel', CommonInfoBtnPanel)?.setData(this._vdata)
    this.updateXList('listAttr', vo.getAttributes().toDescriptions(AttrEnum.DescType.BasicValue))
    this.updateXList('listSkill', this.skillsOf(vo))
    // Both hooks stay last: `updateBg` reopens a gear place that `drawGear` hid, and overrides
    // replace pictures set above.
    this.updateUpLevelInfo()
    this.updateBg()
  }

  protected setSkeleton(): SkeletonComponet | undefined {
    const { skeletonId = 0 } = this.vo ?? {}
    // The same model is left running, so a redraw for a new level does not add it twice. Callers
    // get a skeleton only when it has changed.
    if (skeletonId === this.modelId) {
      return undefined
    }
    this.modelId = skeletonId
    return zq.display.addSkeleton(skeletonId, this.get('nodeModel'), {
      y: BELOW,
      loop: true,
      isAutoPlay: true,
      tag: UIID.PartnerInfoWin,
    })
  }

  private drawGear(vo: CardVO): void {
    const isOpen = GameUtils.checkOpenLimit(uiidOf('EquipPage'), false) && !this.isPreview
    const gear = [...vo.getEquips(), vo.getTreasured(true)]
    for (const place of PLACES) {
      this.setShown(`item${place}`, isOpen)
      if (isOpen) {
        this.get(`item${place}`, PartnerEquipItem)?.setData(gear[place - 1])
      }
    }
  }

  private skillsOf(owner: CardVO): SkillData[] {
    return owner.getCommonSkills().map(([skill, level]) => {
      // A skill not yet learnt has level 0 and is shown as level 1; a preview shows level 1 for
      // all.
      const cfg = CfgUtils.getSkillEffByCode(skill, this.isPreview ? 1 : level || 1)
      return {
        cfg,
        owner,
        level: Math.floor((cfg?.cid ?? 0) / 100),
        ...(this.skillPriview !== undefined && { isPreview: this.skillPriview }),
      }
    })
  }
}
