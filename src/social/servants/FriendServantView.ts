/*
 * Draws the player's own card, the overlord and the row of servant slots. Opening the panel draws
 * the own card and requests the servants; the answer changes the FriendModel, from which
 * drawServants fills the rest. The request is repeated when the panel becomes active and after a
 * servant fight or a revolt. A list item works out from its slot number and data whether the place
 * is shut, empty or taken.
 */
import { Ask } from '../../../proto'
import { CfgUtils } from '../../app/cfg/CfgUtils'
import { openAlertWin } from '../../app/items/alerts'
import { GameUtils } from '../../app/items/GameUtils'
import { models, UIID } from '../../app/registry'
import { MathUtls } from '../../app/utils/MathUtls'
import { zq } from '../../app/zq'
import { register } from '../../engine'
import type { RoleInfoVO } from '../../role/RoleInfoVO'
import { BasePanelComp, type BaseViewComp, XListItem } from '../../ui'
import { FriendModel } from '../FriendModel'
import { drawLogin } from '../friends/rows'
import { drawServant, drawTribute, servantRules } from './drawing'
import './StaminaLine'

/** Draws a servant's name, power, stage, last visit and tribute. */
function drawRecord(view: BaseViewComp, player: ReturnType<RoleInfoVO['getMeta']>): void {
  // The panel passes itself here for the overlord and a list item for its servant, so both layouts
  // share these component names.
  view.updateLabel('labName', player.name)
  view.updateLabel('labPower', view.localized('common.zhanli', MathUtls.toOneSimple(player.power || 0)))
  view.updateLabel('labStage', `${view.localized('copy.gk')}${player.passage}`)
  drawLogin(view, 'labLogin', player.online_time)
  // This is `slave_award`; the window for collecting tribute reads another field,
  // `get_slave_award`.
  drawTribute(view, 'imgTribute', 'labTribute', player.slave_award)
}

/** Shows all servants side by side. */
export class FriendServantView extends BasePanelComp {
  override initEvents(): void {
    this.setOnClickButton('btnBack', () => this.dispatchEvent('FriendServantBack'))
    // The overlord is looked up at the click; without one, nothing opens.
    this.setOnClickButton('btnRebel', () => this.master && zq.module.open(UIID.FriendResistWin))
    this.setOnClickButton('btnLog', () => zq.module.open(UIID.FriendRecordWin))
    this.onResActionSuc(Ask.endServantFight, this.ask)
    this.onResActionSuc(Ask.revolt, this.ask)
  }

  override initShow(): void {
    const { role_id, head, head_frame, role_name, power } = models.RoleModel
    const { work_award, work_award_id } = servantRules()
    const thing = CfgUtils.getCfgByCode(work_award_id)?.name ?? ''
    // The share is a fraction: 0.15 is shown as 15. Rounding removes floating-point remainders, as
    // 100 * 0.07 gives slightly more than 7.
    this.updateLabel('labShare', this.localized('friend.buzhuotixing2', [Math.round(100 * work_award), thing]))
    drawServant(this, 'iconOwn', { role_id, head, head_frame })
    this.updateLabel('labOwn', role_name)
    this.updateLabel('labOwnPower', `${this.localized('copy.zl')}${MathUtls.toOneSimple(power)}`)
    // Opening the panel ends the badge for open empty slots, since the store tests this flag
    // first.
    FriendModel.ins.setSlaveLoginRed()
    this.ask()
    this.keepDrawn(this.drawServants)
  }

  override onActive(): void {
    this.ask()
  }

  private ask(): void {
    // While the check returns true nothing is requested, and the panel goes on showing the
    // servants already in the model.
    if (!GameUtils.checkDuringCross(false)) {
      zq.proxy.friendProxy.reqBZPetList()
    }
  }

  private get master(): RoleInfoVO | null {
    return FriendModel.ins.getData('Bazhu')
  }

  private drawServants(): void {
    const { master } = this
    const servants = FriendModel.ins.getData('SlaveList')
    this.setShown('boxLord', !!master)
    this.setShown('labFree', !master)
    this.setShown('btnRebel', !!master)
    // Without an overlord the old card is hidden and not redrawn.
    if (master) {
      drawServant(this, 'iconLord', master.getMeta())
      drawRecord(this, master.getMeta())
    }
    this.updateXList('listServant', servants)
    // Empty slots are null entries and must not be counted. One servant in three slots, two of
    // them open, gives 1 and 2.
    const count = servants.filter((one) => !!one).length
    this.updateLabel('labCount', this.localized('friend.nupushu', [count, FriendModel.ins.getSlaveOpenSum()]))
  }
}

export class FriendServantViewItem extends XListItem<RoleInfoVO | null> {
  override initEvents(): void {
    this.setOnClickButton('btnFind', () => zq.module.open(UIID.FriendCatchListWin))
    this.setOnClickButton('btnFree', this.onFree)
  }

  override dataChanged(): void {
    // List ids start at 0 but slots at 1, so the first item asks for slot 1 and reads
    // staff_open[1].
    const slot = (this.listId ?? 0) + 1
    const servant = this.data?.getMeta()
    const isOpen = FriendModel.ins.checkSlaveOpen(slot)
    this.setShown('boxShut', !isOpen)
    this.updateLabel('labShut', isOpen ? '' : this.localized('friend.jiesuoguanqia', servantRules().staff_open[slot]))
    // A shut slot offers neither button. The record depends on the servant alone, so a servant in
    // a shut slot is still shown but can't be freed here.
    this.setShown('btnFree', isOpen && !!servant)
    this.setShown('btnFind', isOpen && !servant)
    this.setShown('imgAsk', !servant)
    this.setShown('boxRecord', !!servant)
    drawServant(this, 'RoleIcon', servant)
    if (servant) {
      drawRecord(this, servant)
    }
  }

  private onFree(): void {
    // The id is taken before the alert opens, so a redraw of the row in the meantime doesn't
    // change which servant is released.
    const { role_id, name } = this.data?.getMeta() ?? {}
    openAlertWin({
      content: [{ text: this.localized('friend.shifangpaotui', name), textColor: '4B3734', props: { size: 30 } }],
      sureObj: { func: () => zq.proxy.friendProxy.reqRelease(role_id) },
    })
  }
}

register('FriendServantView', FriendServantView)
register('FriendServantViewItem', FriendServantViewItem)
