/*
 * Shows the players who can be caught and lets the player ask for a new list once a waiting time
 * is over. The list and the time of its last refresh lie in FriendModel, from which the window
 * draws; a tick each second moves the countdown on. A row opens FriendCatchWin with its own
 * record, and the window closes once the end of a servant fight has been accepted.
 */
import { Ask } from '../../../proto'
import { UIID } from '../../app/registry'
import { DateUtils } from '../../app/utils/DateUtils'
import { MathUtls } from '../../app/utils/MathUtls'
import { zq } from '../../app/zq'
import { register } from '../../engine'
import type { RoleInfoVO } from '../../role/RoleInfoVO'
import { BaseWinComp, XButton, XListItem } from '../../ui'
import { FriendModel } from '../FriendModel'
import { drawLogin } from '../friends/rows'
import { drawServant, servantRules } from './drawing'

/** Lists players who can be caught as servants. */
export class FriendCatchListWin extends BaseWinComp<undefined> {
  override initEvents(): void {
    this.setOnClickButton('btnFresh', () => zq.proxy.friendProxy.reqCatchList(1))
    this.addEvent('GlobalPerSecond', this.drawTime)
    this.onResActionSuc(Ask.endServantFight, this.close)
  }

  override initView(): void {
    this.keepDrawn(this.drawList)
    this.keepDrawn(this.drawTime)
    this.keepAsked(this.ask)
  }

  private ask(): void {
    zq.proxy.friendProxy.reqCatchList()
  }

  private drawList(): void {
    this.updateXList('listView', FriendModel.ins.getData('CatchList'))
  }

  /**
   * With a refresh at 1000 and a catch_cd of 60, 30 seconds are left at 1030. At 1060 the result
   * is 0, which still shows a time and keeps the button off; it works from 1061 on.
   */
  private drawTime(): void {
    const since = FriendModel.ins.getData('refreshCatchTime') ?? 0
    const left = since + servantRules().catch_cd - zq.timer.getServerTime()
    this.updateLabel('labTime', left >= 0 ? DateUtils.getFormatBySecond(left) : '')
    this.get('btnFresh', XButton)?.setClickEnable(left < 0, true)
  }
}

export class FriendCatchItem extends XListItem<RoleInfoVO> {
  override initEvents(): void {
    this.setOnClickButton('btnCatch', () => zq.module.open(UIID.FriendCatchWin, this.data))
  }

  override dataChanged(): void {
    const player = this.data.getMeta()
    drawServant(this, 'RoleIcon', player)
    this.updateLabel('labName', player.name)
    this.updateLabel('labPower', `${this.localized('copy.zl')}${MathUtls.toOneSimple(player.power)}`)
    this.updateLabel('labStage', `${this.localized('copy.gk')}${player.passage}`)
    // Exactly 1 counts as an overlord here; any other value, also a missing one, gives the second
    // picture.
    this.updateImg('imgState', `friend1_zh#${player.is_master === 1 ? 'img_xz1' : 'img_wxz'}`, false)
    drawLogin(this, 'labLogin', player.online_time)
  }
}

register('FriendCatchItem', FriendCatchItem)
