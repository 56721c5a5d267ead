/*
 * Draws one treasure slot of a partner and routes its taps. `dataChanged` first settles whether
 * the slot is open and what is worn, and the name, attributes, buttons, skills and essence follow
 * from these two values. The row's data is there even when nothing is worn, so its `owner` gives
 * the partner and `twinOf` the artifact or relic rules in either state. Taps lead to the picker,
 * the tips or the growth window.
 */
import { CfgUtils } from '../../app/cfg/CfgUtils'
import { GameUtils } from '../../app/items/GameUtils'
import { UIID } from '../../app/registry'
import { zq } from '../../app/zq'
import { type Node, register } from '../../engine'
import { EquipEnum } from '../../equipment/EquipEnum'
import '../../equipment/rows/EquipAttrItem'
import { lockedAt } from '../../equipment/rows/lockedAt'
import type { CardVO } from '../../partners/CardVO'
import { BaseItem, XButton, XListItem } from '../../ui'
import { drawSkillBoxes } from '../drawSkills'
import { FROM_SLOT } from '../growth/Browser'
import type { TreasureVO } from '../TreasureVO'
import { isOthers, type Twin, twinOf } from '../twins'

type EssenceSkill = ReturnType<TreasureVO['getSkills']>[number]

/** A partner's place for an artifact, or for a relic, as a row of the equipment page. */
export class EquipArtifacetItem extends XListItem<TreasureVO> {
  private get twin(): Twin {
    return twinOf(this.data)
  }

  private get partner(): CardVO {
    return this.data.owner as unknown as CardVO
  }

  override initEvents(): void {
    this.setOnClickButton('btnWear', this.choose)
    this.setOnClickButton('btnWear1', this.choose)
    this.setOnClickButton('btnList', () =>
      zq.module.open(UIID[this.twin.views.growth], { vo: this.data, openType: FROM_SLOT }),
    )
    this.get('BaseItem', BaseItem)?.setClick(this.onTapIcon, this)
    this.registerGuide('EquipArtifacetItem.btnWear', 'btnWear')
  }

  private choose(): void {
    if (this.twin.isOpen(true)) {
      zq.module.open(UIID[this.twin.views.picker], this.partner)
    }
  }

  /**
   * A closed slot answers with a toast, a filled one with tips, and an empty one goes on to the
   * picker like the wear buttons.
   */
  private onTapIcon(): void {
    const { twin, data: treasure, partner } = this
    if (!twin.isOpen()) {
      zq.module.toast(twin.words.shut, true, lockedAt(twin.views.picker))
    } else if (treasure.getValid()) {
      zq.display.openTips(treasure, false, { curPartner: partner, btnVisible: true, openType: FROM_SLOT })
    } else {
      this.choose()
    }
  }

  override dataChanged(): void {
    if (!this.data) {
      return
    }
    const isOpen = this.twin.isOpen()
    // `worn` is null both for a closed slot and for an open one without a valid treasure, so the
    // lines below also ask `isOpen` where the two differ, as for `imgAdd`.
    const worn = isOpen ? this.data.getValid() : null
    this.get('BaseItem', BaseItem, { data: worn })
    this.setShown('imgLock', !isOpen)
    this.setShown('imgAdd', isOpen && worn === null)
    this.updateLabel('lbName', worn?.name ?? this.emptyWords(isOpen))
    this.setShown('lbCondition', worn === null)
    this.updateLabel('lbCondition', this.localized('equip.noArtifcet'))
    this.setShown('listAttr', worn !== null)
    this.updateXList('listAttr', worn?.getAttributes().toDescriptions() ?? [])
    this.drawButtons(worn !== null, isOpen)
    this.setShown('skillsNode', worn !== null)
    drawSkillBoxes(this, worn, (level) => level <= 0 || isOthers(this.data))
    this.drawEssence(worn)
  }

  private emptyWords(isOpen: boolean): string {
    const { words, views } = this.twin
    return isOpen ? this.localized(words.none) : this.localized('equip.tgsq', lockedAt(views.picker))
  }

  private drawButtons(isWorn: boolean, isOpen: boolean): void {
    const { twin, partner, data } = this
    this.setShown('btnWear', isOpen && !isWorn)
    this.setShown('btnWear1', isWorn)
    this.setShown('btnList', isWorn)
    this.get('btnWear', XButton)?.showGrowth(twin.canFill(partner))
    this.get('btnWear1', XButton)?.showGrowth(isWorn && twin.canChange(partner))
    // Being a function, it runs the growth checks only for a worn treasure.
    const canGrow = () => twin.canGrow(partner) || twin.hasSpiritBadge(data) || twin.hasEssenceBadge(data)
    this.get('btnList', XButton)?.showGrowth(isWorn && canGrow())
  }

  private drawEssence(worn: TreasureVO | null): void {
    const essence = worn?.getEssence() ?? null
    // Entries with a skill code of 0 or less are dropped; an empty result hides the node.
    const skills = (essence?.getSkills() ?? []).filter(([skill]) => skill > 0)
    this.setShown('essenceNode', skills.length > 0)
    const colour = `#${EquipEnum.EssenceQualityColor[essence?.code ?? 0]}`
    this.updateSimpleList(
      'essenceNode',
      skills,
      ({ node, data }: { readonly node: Node; readonly data: EssenceSkill }) => {
        // `index` comes from the entry and not from its place in the filtered list: once `[0, 0,
        // 0]` is dropped, `[501, 2, 1]` is drawn first but still opens with index 1.
        const [skill, level, index] = data
        // A level below 1 is looked up as level 1, so a skill at 0 is described by its first
        // level; level 3 stays 3.
        const cfg = CfgUtils.getSkillEffByCode(skill, Math.max(level, 1))
        this.updateLabel(node, { text: cfg ? `[${cfg.name}]` : '', colour })
        // Without a config the label is blank and a tap does nothing.
        const tell = () => cfg && GameUtils.openSkillInfo({ cfg, owner: essence, index })
        this.makeButton(node, tell)
      },
    )
  }
}

register('EquipArtifacetItem', EquipArtifacetItem)
