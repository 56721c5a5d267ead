/*
 * Shows the skill places of one way of cultivation and, below them, the skills that fit the
 * selected place. The way's id arrives as the window's data. drawPlaces fills the tabs from it,
 * and selecting an active one lets drawChoices ask the hero for the skills of that place's idx.
 * Nothing is changed from here: a choice's button only answers with a toast.
 */
import { CfgUtils } from '../../../app/cfg/CfgUtils'
import type { SkillConfigRow } from '../../../app/cfg/rows'
import { zq } from '../../../app/zq'
import { type Node, register } from '../../../engine'
import { isPassive, SkillIcon } from '../../../items/widgets/SkillIcon'
import { BaseWinComp, BtnColorType, XButton, XList, XListItem } from '../../../ui'
import { RoleModel } from '../../RoleModel'

const WORDS = '6F5948'

interface SkillPlace {
  readonly id: number
  readonly activate: boolean
  /**
   * Counts from 0, while the label shows it from 1.
   */
  readonly idx: number
  /** it has the picture of the skill that stands for it everywhere */
  readonly isCommon?: boolean
  /**
   * drawPlaces sets neither this nor isCommon, so in this window an active place shows its type
   * and the icon of its own id.
   */
  readonly hideType?: boolean
}
interface SkillChoice {
  readonly id: number
  readonly level: number
  /**
   * The skill that holds the place now; the item compares its own id with it to mark the one in
   * use.
   */
  readonly curId: number
  readonly idx: number
}

/** Which skills a way of cultivation has for each place. */
export class RoleSetSkillWin extends BaseWinComp<{ readonly occId: number }> {
  private shown = -1

  override initEvents(): void {
    this.get('listTab', XList)?.setSelectHandler((node: Node | null, at: number, place: SkillPlace | undefined) => {
      if (node && place) {
        this.onSelect(at, place)
      }
    })
  }

  override initView(): void {
    this.keepDrawn(this.drawPlaces)
    // If no place is active this is -1, the same as shown before a first selection.
    this.tabs.selectedId = this.tabs.data.findIndex(({ activate }) => activate)
  }

  private get tabs(): XList<SkillPlace> {
    return this.get('listTab', XList) as XList<SkillPlace>
  }

  private drawPlaces(): void {
    // Level 0 means not opened: an entry [id, 0, 2] becomes an inactive place labelled 3.
    const places = RoleModel.ins.vo
      .getCommonSkills(this._vdata.occId)
      .map(([id, level, idx]): SkillPlace => ({ id, activate: level > 0, idx }))
    this.updateXList('listTab', places)
  }

  private onSelect(at: number, { activate }: SkillPlace): void {
    if (!activate) {
      // An inactive place can't stay selected; the selection returns to the last active one, and
      // the choices below remain.
      this.tabs.selectedId = this.shown
      return
    }
    this.shown = at
    this.keepDrawn(this.drawChoices)
  }

  private drawChoices(): void {
    const { id, idx } = this.tabs.data[this.shown] as SkillPlace
    // The place is asked for by its idx and not by its position among the tabs.
    const choices = RoleModel.ins.vo.getSkillsByPlot(idx, this._vdata.occId)
    this.updateXList(
      'listSkill',
      choices.map(([skill, level]): SkillChoice => ({ id: skill, level, curId: id, idx })),
    )
  }
}

/** A place for a skill; those that the hero hasn't opened yet stay empty. */
export class RoleSetSkillIcon extends XListItem<SkillPlace> {
  override dataChanged(): void {
    const { id, activate, idx, isCommon, hideType } = this.data
    const skill: SkillConfigRow | null = CfgUtils.getSkillByCode(id)
    this.updateLabel('labIdx', idx + 1)
    this.setShown('imgType', activate && !hideType)
    this.setShown('imgIcon', activate)
    this.setShown('labName', activate)
    this.setShown('imgLock', !activate)
    // An inactive cell keeps whatever picture and name it had before, which is harmless because
    // those nodes have just been hidden.
    if (activate) {
      this.updateImg('imgType', `common1_zh#icon_${isPassive(id) ? 'b' : 'z'}d2`)
      // A missing or zero common_id falls back to the skill's own id.
      this.updateImg('imgIcon', CfgUtils.getIconByCode((isCommon && skill?.common_id) || id))
      this.updateLabel('labName', skill?.name ?? '')
    }
    // The frame depends on activate too, so new data has to settle it again even if the selection
    // hasn't moved.
    this.onSelected()
  }

  override onSelected(): void {
    this.setShown('imgSelect', this.selected && this.data.activate)
  }
}

/** A skill for the chosen place; which one is used, is up to the way of cultivation. */
export class RoleSetSkillItem extends XListItem<SkillChoice> {
  override dataChanged(): void {
    const { id, level, curId } = this.data
    // Level 0 is read as 1, so an unlearnt skill is described by its first level.
    const cfg = CfgUtils.getSkillEffByCode(id, level || 1)
    const isUsed = id === curId
    this.get('SkillIcon', SkillIcon)?.setData({ cfg, owner: RoleModel.ins.vo, isGray: false })
    this.updateLabel('labName', cfg?.name ?? '')
    this.updateRichText('richDesc', [{ text: CfgUtils.transferCfgDesc(cfg?.dec), textColor: WORDS }])
    this.get('btnSet', XButton)
      ?.setBtnLabel(this.localized(isUsed ? 'role.yizhuangpei' : 'equip.zhuangpei'))
      .setDefaultBgByType(isUsed ? BtnColorType.Small_Green : BtnColorType.Small_Yellow)
    // Set again with each change of data, because the handler holds the name of the skill it was
    // made for.
    this.setOnClickButton('btnSet', () => zq.module.toast(this.localized('role.skillInUse', cfg?.name ?? '')))
  }
}

register('RoleSetSkillIcon', RoleSetSkillIcon)
register('RoleSetSkillItem', RoleSetSkillItem)
