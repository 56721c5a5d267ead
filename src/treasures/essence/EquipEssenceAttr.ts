/*
 * Fills the essence block in a treasure's tips with a title, a row of skill slots and the
 * attribute lines. New data arrives through setViewData, which redraws at once when the component
 * is already shown; initShow does the drawing and passes the skill row to drawSkills. It keeps no
 * state beyond the view data, so a redraw starts again from `_vdata`.
 */
import type { AttrLine } from '../../app/attributes/attrLine'
import { CfgUtils } from '../../app/cfg/CfgUtils'
import { type Node, register } from '../../engine'
import { EquipEnum } from '../../equipment/EquipEnum'
import { attributeWords } from '../../equipment/tips/gearTips'
import { SkillIcon } from '../../items/widgets/SkillIcon'
import { BaseViewComp } from '../../ui'
import type { EssenceVO } from '../EssenceVO'
import { essenceTwinOf, starOfSlot } from './essenceTwins'

const TITLE = 'e5ccb0'

type Entry<T> = { readonly node: Node; readonly data: T }

/** The essence of a treasure, for its tips. */
export class EquipEssenceAttr extends BaseViewComp<EssenceVO | null> {
  override setViewData(essence: EssenceVO | null): this {
    super.setViewData(essence)
    if (this.isShow) {
      this.initShow()
    }
    return this
  }

  override initShow(): void {
    const { _vdata: essence } = this
    // A null essence hides the whole block. The texts also need the owner, since its tag selects
    // the artifact or relic title.
    this.setShown('essenceNode', !!essence)
    if (essence?.owner) {
      this.updateRichText('labelTitle', [
        { text: this.localized(essenceTwinOf(essence.owner).words.title), textColor: TITLE },
        { text: `${essence.name}+${essence.level}`, textColor: EquipEnum.EssenceQualityColor[essence.code] ?? TITLE },
      ])
      this.drawSkills(essence)
      const lines = essence.getAttributes().toDescriptions()
      this.updateSimpleList('essenceAttrNode', lines, ({ node, data }: Entry<AttrLine>) => {
        this.updateLabel(node, attributeWords(data))
      })
    }
  }

  private drawSkills(essence: EssenceVO): void {
    type Skill = ReturnType<EssenceVO['getSkills']>[number]
    this.updateSimpleList('listSkill', essence.getSkills(), ({ node, data: [code, level, slot] }: Entry<Skill>) => {
      const { owner } = essence
      // The owner's star decides whether a slot is open, whatever skill code it holds.
      const isOpen = owner !== null && owner.star >= starOfSlot(owner, slot)
      // Level 0 still looks up the effect of level 1, while the icon gets the real level. An open
      // slot with code 0 ends with a null cfg, so it shows btn_add1; a closed one shows imgLock.
      const cfg = isOpen && code ? CfgUtils.getSkillEffByCode(code, Math.max(level, 1)) : null
      const icon = node.getChild('SkillIcon')
      if (icon) {
        icon.active = cfg !== null
      }
      icon?.getComponent(SkillIcon)?.setData(cfg && { cfg, owner: essence, index: slot, level })
      for (const [name, isShown] of [
        ['btn_add1', isOpen && cfg === null],
        ['imgLock', !isOpen],
      ] as const) {
        const mark = node.getChild(name)
        if (mark) {
          mark.active = isShown
        }
      }
    })
  }
}

register('EquipEssenceAttr', EquipEssenceAttr)
