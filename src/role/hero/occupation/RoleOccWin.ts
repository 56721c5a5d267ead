/*
 * Shows the ways as tabs and compares the hero's present attributes with those of the selected
 * one. drawTabs turns the rows into tab data, and a selection passes through onSelect, which
 * either refuses a locked tab or stores its place and has drawPage fill the lists and the button.
 * The item classes at the end draw single cells from that data. Openness is judged by the default
 * measure here, not by refining.
 */
import { AttrEnum } from '../../../app/attributes/AttrEnum'
import type { OccupationRow } from '../../../app/cfg/rows'
import { UIID } from '../../../app/registry'
import { zq } from '../../../app/zq'
import { type Node, register } from '../../../engine'
import '../../../items/widgets/SkillIcon'
import { BaseWinComp, BtnColorType, XButton, XList, XListItem } from '../../../ui'
import { RoleModel } from '../../RoleModel'
import { compareOccupations, differenceText, type OccupationChange } from './compare'
import { askForChange, currentWords, isCurrent, isOpen, lockWords, occupations, skillCells } from './occupations'

interface OccupationTab {
  readonly code: number
  readonly orienta: number
  readonly unlock: boolean
  readonly isCur: boolean
  readonly cfg: OccupationRow
}

/** The hero's way of cultivation: the differences to the others, and the button to change it. */
export class RoleOccWin extends BaseWinComp {
  /**
   * -1 is no tab's place, so the first selection always counts as new, and chosen is undefined
   * until then.
   */
  private shown = -1

  override initEvents(): void {
    this.get('listTab', XList)?.setSelectHandler((node: Node | null, place: number, tab: OccupationTab | undefined) => {
      if (node && tab) {
        this.onSelect(place, tab)
      }
    })
    this.setOnClickButton('btnChange', this.onChange)
    this.setOnClickButton('btnSkillSet', () => {
      const { chosen } = this
      if (chosen) {
        zq.module.open(UIID.RoleSetSkillWin, { occId: chosen.id })
      }
    })
  }

  override initView(): void {
    // The search below reads the list's data, so the tabs have to be drawn first.
    this.keepDrawn(this.drawTabs)
    const { tabs } = this
    // Without a current way, -1 becomes 0 and the first tab is selected.
    tabs.selectedId = Math.max(
      tabs.data.findIndex(({ isCur }) => isCur),
      0,
    )
  }

  private get tabs(): XList<OccupationTab> {
    return this.get('listTab', XList) as XList<OccupationTab>
  }

  private get chosen(): OccupationRow | undefined {
    return this.tabs.data[this.shown]?.cfg
  }

  private drawTabs(): void {
    const { vo } = RoleModel.ins
    const tabs = occupations().map(
      (cfg): OccupationTab => ({
        code: cfg.id,
        orienta: cfg.orienta ?? 0,
        unlock: isOpen(vo, cfg),
        isCur: isCurrent(vo, cfg),
        cfg,
      }),
    )
    this.updateXList('listTab', tabs)
  }

  private onSelect(place: number, { unlock, cfg }: OccupationTab): void {
    // A refused tab sets the selection back to the shown place; if that reports a selection again,
    // it ends here without a redraw.
    if (place === this.shown) {
      return
    }
    if (!unlock) {
      zq.module.toast(lockWords(cfg, cfg.name ?? ''))
      // With tab 0 shown, picking a locked tab 2 moves the selection back to 0, and the page below
      // stays as it is.
      this.tabs.selectedId = this.shown
      return
    }
    this.shown = place
    this.keepDrawn(this.drawPage)
  }

  private drawPage(): void {
    // onSelect stores the place of an existing tab before it registers this method, so the cast
    // holds.
    const cfg = this.chosen as OccupationRow
    const { vo } = RoleModel.ins
    this.updateXList('listAttr', compareOccupations(vo, cfg))
    // The row lists bare skill ids. Each is paired with level 1 to fit skillCells, and showLevel
    // is off because that level says nothing about the hero.
    this.updateXList(
      'listSkill',
      skillCells(
        (cfg.skill ?? []).map((skill) => [skill, 1]),
        vo,
        { showName: true, isGray: false, showLevel: false },
      ),
    )
    const isOwn = isCurrent(vo, cfg)
    this.get('btnChange', XButton)
      ?.setBtnLabel(this.localized(isOwn ? 'role.dqzy' : 'role.xzzy'))
      .setDefaultBgByType(isOwn ? BtnColorType.Small_Green : BtnColorType.Small_Yellow)
  }

  private onChange(): void {
    const { chosen } = this
    if (!chosen) {
      return
    }
    if (isCurrent(RoleModel.ins.vo, chosen)) {
      zq.module.toast(currentWords())
    } else {
      // The callback closes the window only after the player has agreed; a refused question leaves
      // it open.
      askForChange(this.localized('role.shifougenghuanzhiye', chosen.name ?? ''), chosen, () => this.close())
    }
  }
}

/** A way of cultivation. */
export class RoleOccTabItem extends XListItem<OccupationTab> {
  override dataChanged(): void {
    const { unlock, isCur } = this.data
    this.setShown('imgCur', isCur)
    this.setShown('imgLock', !unlock)
    this.drawFace()
  }

  /**
   * Selection changes the face alone; the two badges depend on data and needn't be set again.
   */
  override onSelected(): void {
    this.drawFace()
  }

  private drawFace(): void {
    const { unlock, orienta } = this.data
    // An open, selected tab with orienta 2 uses "zhiyel_2", otherwise "zhiye_2". A locked tab
    // keeps the plain face even if it is selected for a moment.
    this.updateImg('imgBg', `role4_zh#zhiye${unlock && this.selected ? 'l' : ''}_${orienta}`, false)
  }
}

/** An attribute as it is, and as the other way would have it. */
export class RoleOccAttrItem extends XListItem<OccupationChange> {
  override dataChanged(): void {
    const { key, curValue, targetValue } = this.data
    // Rows 0, 2, 4 get the background and odd ones don't, which makes stripes; a missing listId
    // counts as 0.
    this.setShown('imgBg', (this.listId ?? 0) % 2 === 0)
    this.updateImg('imgAttr', AttrEnum.getAttrIcon(key))
    this.updateLabel('labName', curValue.name)
    // The difference is empty for equal values, so the value then stands alone. Its colour needs
    // rich text.
    this.updateRichText('labNow', `${curValue.showValue}${differenceText(this.data)}`)
    this.updateLabel('labNext', targetValue.showValue)
  }
}

// These names must match the "is" values in the prefab, which tie the cells to their classes.
register('RoleOccTabItem', RoleOccTabItem)
register('RoleOccAttrItem', RoleOccAttrItem)
