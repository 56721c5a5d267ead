import { GameUtils } from '../../../app/items/GameUtils'
import { UIID } from '../../../app/registry'
import { zq } from '../../../app/zq'
import { type Node, register } from '../../../engine'
import { BaseWinComp, XList, XListItem } from '../../../ui'
import { openSkill } from '../openSkill'
import { FLAME_TYPE, skillQuality } from '../rules'
import { qualityWord, type SoulSkill } from '../skills'
import { showPool } from './poolCells'

const DRAWERS = [1, 2, 3] as const

interface QualityTab {
  readonly quality: number
  readonly text: string
}

/** Shows all skills that souls can have, by quality. */
export class SoulSkillsWin extends BaseWinComp<{ readonly tabIdx?: number } | undefined> {
  override initEvents(): void {
    this.get('listTabs', XList)?.setSelectHandler((_: Node | null, __: number, tab: QualityTab | undefined) => {
      if (tab) {
        this.showQuality(tab.quality)
      }
    })
    this.setOnClickButton('btnPrevious', () => this.get('listTabs', XList)?.scrollTo(0, 0.2))
    this.setOnClickButton('btnNext', () => this.get('listTabs', XList)?.scrollToBottom(0.2))
  }

  override initView(): void {
    const skills = zq.cfg.get('Equip').get('SoulSkillspool').values
    const tabs = new Map<number, QualityTab>()
    for (const { id } of skills) {
      const quality = skillQuality(id)
      tabs.set(quality, tabs.get(quality) ?? { quality, text: qualityWord(id) })
    }
    const list = this.updateXList('listTabs', [...tabs.values()])
    list.setClickIndex(this._vdata?.tabIdx ?? 0)
  }

  private showQuality(quality: number): void {
    const hasFlames = GameUtils.checkOpenLimit(UIID.SoulFlamePlane, false)
    showPool(this, quality, hasFlames ? [FLAME_TYPE, ...DRAWERS] : DRAWERS)?.scrollToHeader()
  }

  tapSkill([skill, level]: SoulSkill): void {
    openSkill(skill, level)
  }
}

/** Shows the tab of a quality. */
export class SkillQualityItem extends XListItem<QualityTab> {
  override initShow(): void {}

  override onSelected(isSelected: boolean): void {
    const colour = isSelected ? '#441b0a' : '#decba2'
    this.updateImg('imgItemBg', `friend2#btn_yeqian_0${isSelected ? 1 : 2}`)
    this.updateLabel('labText', { text: this.data?.text ?? '', colour })
  }
}

register('SkillQualityItem', SkillQualityItem)
