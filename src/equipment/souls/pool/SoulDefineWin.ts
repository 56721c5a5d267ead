import { Ask } from '../../../../proto'
import { CfgUtils } from '../../../app/cfg/CfgUtils'
import { GameUtils } from '../../../app/items/GameUtils'
import { UIID } from '../../../app/registry'
import { zq } from '../../../app/zq'
import { register } from '../../../engine'
import type { ItemVO } from '../../../items/ItemVO'
import { BaseWinComp, type ClickRecord, ComScrollAdapter, XButton, XList, XListItem } from '../../../ui'
import { SoulVO } from '../../SoulVO'
import { drawSoul, drawSoulName, GREY_BOX } from '../cells'
import { type SoulSkill, skillColour, skillRow } from '../skills'
import { type PoolView, showPool } from './poolCells'
import { skillWords } from './SoulWishWin'

const DEFINE = Ask.defineSoul
const DRAWERS = [1, 2, 3] as const
const INVITATION = '188D1C'

/** Makes a soul from an item. The player chooses its skills. */
export class SoulDefineWin extends BaseWinComp<ItemVO> implements PoolView {
  private soul!: SoulVO
  private chosen: readonly SoulSkill[] = []

  override initEvents(): void {
    this.setOnClickButton('btnSure', this.onSure)
    this.setOnClickButton('btnCancel', this.close)
    this.setOnClickButton('btnSkills', () => zq.module.open(UIID.SoulSkillsWin))
    this.get('listChosen', XList)?.setClickListener(({ index }: ClickRecord) =>
      this.choose(this.chosen.filter((_, at) => at !== index)),
    )
    this.onResActionSuc(DEFINE, this.close)
  }

  override initView(): void {
    const { code, star } = GameUtils.transferPropIdToStruct(this.image, 'star')
    this.soul = new SoulVO({ code, star })
    drawSoul(this, this.soul)
    drawSoulName(this, this.soul)
    showPool(this, this.soul.quality, DRAWERS)
    this.drawChosen()
  }

  /** item id of the soul */
  private get image(): number {
    return this._vdata.cfg?.image ?? 0
  }

  private get places(): number {
    return this.soul.cfg?.skills ?? 0
  }

  isChosen([skill]: SoulSkill): boolean {
    return this.chosen.some(([one]) => one === skill)
  }

  tapSkill(skill: SoulSkill): void {
    if (this.isChosen(skill)) {
      this.choose(this.chosen.filter(([one]) => one !== skill[0]))
    } else if (this.chosen.length < this.places) {
      this.choose([...this.chosen, skill])
    } else {
      zq.module.toast('equip.soul_define_max_prompt', true, [this.places])
    }
  }

  holdSkill(skill: SoulSkill): void {
    const cfg = skillRow(skill)
    GameUtils.openSkillInfo({ cfg, owner: this.soul, level: skill[1] })
  }

  private choose(chosen: readonly SoulSkill[]): void {
    this.chosen = chosen
    this.drawChosen()
    this.get('listPool', ComScrollAdapter)?.updateAll()
  }

  private drawChosen(): void {
    const places = Array.from({ length: this.places }, (_, at) => ({ skill: this.chosen[at] ?? null }))
    this.updateXList('listChosen', places)
    this.get('btnSure', XButton)?.setClickEnable(this.chosen.length === this.places, true)
  }

  private onSure(): void {
    const skills = this.chosen.map(([value], key) => ({ key, value }))
    GameUtils.openAlertWin({
      content: this.localized('equip.soul_define_ok_prompt'),
      sureObj: { func: () => this.reqModuleAction(DEFINE, { code: this.image, skills }) },
    })
  }
}

/** Shows a place for a chosen skill. */
export class ChosenSkillItem extends XListItem<{ readonly skill: SoulSkill | null }> {
  override dataChanged(): void {
    const { skill } = this.data
    this.updateImg('imgSkill', skill ? CfgUtils.getIconByCode(skill[0]) : GREY_BOX)
    this.setShown('imgAdd', skill === null)
    this.setShown('labName', skill !== null)
    if (skill) {
      this.updateLabel('labName', { text: skillRow(skill)?.name ?? '', colour: skillColour(skill[0]) })
    }
    this.updateRichText(
      'richDesc',
      skill ? skillWords(skill) : `<color=#${INVITATION}>${this.localized('equip.soul_define_selecting')}</color>`,
    )
  }
}

register('ChosenSkillItem', ChosenSkillItem)
