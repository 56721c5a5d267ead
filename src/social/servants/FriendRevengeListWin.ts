/*
 * Lists the lost servants together with the players who hold them now, and lets the player start
 * the revenge for one of them. The rows are drawn from the FriendModel, whose list is replaced by
 * the server's answer to ask(). A confirmed end of a servant fight asks again, since the fight may
 * have changed who holds whom.
 */
import { Ask } from '../../../proto'
import { DateUtils } from '../../app/utils/DateUtils'
import { MathUtls } from '../../app/utils/MathUtls'
import { zq } from '../../app/zq'
import { register } from '../../engine'
import { BaseWinComp, XListItem } from '../../ui'
import { FriendModel } from '../FriendModel'
import { drawServant } from './drawing'
import { FriendUtils } from './lookups'
import type { Revenge } from './records'

const [TIME, WORDS] = ['188d1c', '5e3a28']

/** Lists the servants that other players have taken from this player. */
export class FriendRevengeListWin extends BaseWinComp<undefined> {
  override initEvents(): void {
    this.onResActionSuc(Ask.endServantFight, this.ask)
  }

  override initView(): void {
    this.keepDrawn(this.drawLost)
    this.keepAsked(this.ask)
  }

  private drawLost(): void {
    this.updateXList('listView', FriendModel.ins.lostServants)
  }

  private ask(): void {
    zq.proxy.friendProxy.reqRevengeList()
  }
}

export class FriendRevengeItem extends XListItem<Revenge> {
  override initEvents(): void {
    // The data are read at the click, so the id belongs to the entry that the row shows at that
    // moment.
    this.setOnClickButton('btnRevenge', () => FriendUtils.FriendGetRevengeObj.ins.reqSlaveInfo(this.data.id))
  }

  /**
   * `info` describes the present holder, whose portrait, name and power are drawn; `name` is that
   * of the lost servant.
   */
  override dataChanged(): void {
    const { info, time, name } = this.data
    const holder = info.getMeta()
    drawServant(this, 'RoleIcon', holder)
    this.updateLabel('labName', holder.name)
    this.updateLabel('labPower', `${this.localized('copy.zl')}${MathUtls.toOneSimple(holder.power)}`)
    this.updateRichText('labTime', [
      { text: DateUtils.getFormatBySecond5(Number(time)) ?? '', textColor: TIME },
      { text: this.localized('friend.duoqunupu'), textColor: WORDS },
    ])
    this.updateLabel('labServant', name)
  }
}

register('FriendRevengeItem', FriendRevengeItem)
