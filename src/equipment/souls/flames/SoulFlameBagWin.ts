/*
 * Lets the player choose the flame of one soul, showing the current flame apart from the list of
 * the selected tab. Choosing a tab stores it and redraws everything through drawFlames. Each entry
 * carries the window, so a row calls setFlame or openWays there and compares its flame's owner
 * with the window's soul. Setting a flame either sends a request at once or first opens a
 * question, depending on who holds the flame.
 */
import { CfgUtils } from '../../../app/cfg/CfgUtils'
import { models, UIID } from '../../../app/registry'
import { zq } from '../../../app/zq'
import { type Node, register } from '../../../engine'
import { headOf } from '../../../items/headOf'
import { RoleIcon } from '../../../role/widgets/RoleIcon'
import { BaseWinComp, BtnColorType, RichEventComp, XButton, XList, XListItem } from '../../../ui'
import type { FlameVO } from '../../FlameVO'
import type { SoulVO } from '../../SoulVO'
import { goToFirst, wayLinks } from '../../wayLinks'
import { GREY_BOX } from '../cells'
import { soulConfig } from '../forge/choice'
import { briefMark, soulsBeside } from '../repeats'
import { markPieces } from '../skillNames'
import { skillColour } from '../skills'
import { onlyFor } from '../tips/exclusive'

const Tab = { loose: 0, set: 1 } as const
const EXCLUSIVE = 'c1281f'

interface FlameEntry {
  /** null for the entry with the ways to get more */
  readonly flame: FlameVO | null
  readonly view: SoulFlameBagWin
}

/** Lets the player choose the flame of a soul. */
export class SoulFlameBagWin extends BaseWinComp<{ readonly vo: SoulVO }> {
  static readonly links = ['onClickWay']
  private tab: number = Tab.loose

  override initEvents(): void {
    this.get('richWay', RichEventComp)?.setReceiver(this)
    this.get('listTabs', XList)?.setSelectHandler((_: Node | null, tab: number) => {
      this.tab = tab
      this.keepDrawn(this.drawFlames)
    })
    this.setOnClickButton('btnTakeOff', () => {
      // drawFlames only greys this button when there is no flame, so a tap without one is answered
      // by a toast instead of a request.
      if (this.soul.getFlame()) {
        zq.proxy.partner.reqTakeOffSoulFire(this.soul.soul_id)
      } else {
        zq.module.toast('equip.noFlame', true)
      }
    })
  }

  override initView(): void {
    this.get('btnTakeOff', XButton)?.setBtnLabel(this.localized('equip.xiexia'))
    this.updateRichText('richWay', this.localized('equip.huoquhunhuotishi', [wayLinks(soulConfig().skip_module4)]))
    const words = ['equip.xiangqian', 'equip.yixiangqian'].map((key) => ({ text: this.localized(key) }))
    // The list's select handler is the one caller of drawFlames, so the first drawing depends on
    // this selection.
    this.updateXList('listTabs', words).selectedId = Tab.loose
  }

  get soul(): SoulVO {
    return this._vdata.vo
  }

  private drawFlames(): void {
    const { BagModel } = models
    const flames = this.tab === Tab.loose ? BagModel.getAllFlamesInBag(false) : BagModel.getAllFlames(1, false)
    const current = this.soul.getFlame()
    const entry = (flame: FlameVO | null): FlameEntry => ({ flame, view: this })
    // This list has one row or none, as a soul holds at most one flame here.
    this.updateXList('listNow', current ? [entry(current)] : [])
    this.setShown('labNoFlame', current === null)
    this.get('btnTakeOff', XButton)?.setGrayScale(current === null)
    // Two flames give three rows, the last with a null flame for the ways to get more. No flames
    // give no rows, and emptyNode is shown.
    this.updateXList('listFlames', flames.length > 0 ? [...flames.map(entry), entry(null)] : [])
    this.setShown('emptyNode', flames.length === 0)
  }

  /** Takes the flame out of this soul, or puts it in. The player is asked if the flame is in another soul. */
  setFlame(flame: FlameVO): void {
    const { soul } = this
    // Owners are compared as objects, so the flame has to refer to the very SoulVO that the window
    // was opened with.
    if (flame.owner === soul) {
      zq.proxy.partner.reqTakeOffSoulFire(soul.soul_id)
    } else if (flame.owner) {
      // No request is sent here; FlameReplaceWin sends it from its move method.
      zq.module.open(UIID.FlameReplaceWin, { vo: soul, other: { flame } })
    } else {
      zq.proxy.partner.reqWearSoulFire(flame.uid, soul.soul_id)
    }
  }

  openWays(): void {
    // Uses the same configured ways as the hint text, but goes straight to one of them and then
    // closes the window.
    goToFirst(soulConfig().skip_module4)
    this.close()
  }

  onClickWay(_event: unknown, module: string): void {
    zq.module.openModule(module)
  }
}

/** Shows a flame with a button that puts it in or takes it out. */
export class SoulFlameItem extends XListItem<FlameEntry> {
  override initEvents(): void {
    // The window can be kept because drawFlames puts the same one into each entry. The flame is
    // read from data at the tap, since the row may have been given another.
    const { view } = this.data
    this.setOnClickButton('btnSkill', () =>
      this.data.flame ? zq.display.openTips(this.data.flame, false, {}) : view.openWays(),
    )
    this.setOnClickButton('btnMore', () => view.openWays())
    this.setOnClickButton('btnSet', () => this.data.flame && view.setFlame(this.data.flame))
  }

  override dataChanged(): void {
    const { flame, view } = this.data
    const skill = flame?.getSkillCfg() ?? null
    this.updateImg('imgSkill', skill ? CfgUtils.getIconByCode(skill.id) : GREY_BOX)
    this.setShown('imgAdd', flame === null)
    this.setShown('btnMore', flame === null)
    this.setShown('btnSet', flame !== null)
    this.drawName(flame)
    this.updateLabel('labDesc', CfgUtils.transferCfgDesc(skill?.dec))
    this.drawHolder(flame?.owner ?? null)
    // For the entry without a flame this compares undefined with the soul and gives false.
    const isHere = flame?.owner === view.soul
    this.get('btnSet', XButton)
      ?.setBtnLabel(this.localized(isHere ? 'role.xx' : 'role.cd'))
      .setDefaultBgByType(isHere ? BtnColorType.Small_Green : BtnColorType.Small_Yellow)
  }

  private drawName(flame: FlameVO | null): void {
    const skill = flame?.getSkillCfg()
    // The repeat mark is worked out against the souls beside the one being fitted, not beside the
    // soul that holds the flame now. An entry without a flame gets an empty name and no mark from
    // briefMark.
    this.updateRichText('richName', [
      { text: skill?.name ?? '', textColor: skill ? skillColour(skill.id) : '' },
      { text: onlyFor(flame?.cfg?.partner_id), textColor: EXCLUSIVE },
      ...markPieces(skill ? briefMark(skill.id, soulsBeside(this.data.view.soul)) : ''),
    ])
  }

  private drawHolder(soul: SoulVO | null): void {
    // A flame in a worn soul shows the partner's head, and one in an unworn soul shows the soul's.
    // A loose flame gives null, which hides the icon.
    const head = soul && headOf(soul.owner ?? soul)
    this.setShown('RoleIcon', head !== null)
    if (head) {
      this.get('RoleIcon', RoleIcon)?.setHead(head)
    }
  }
}

register('SoulFlameItem', SoulFlameItem)
