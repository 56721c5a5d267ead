/*
 * Prepares the fight by which the player gets rid of the overlord. The overlord's id comes from
 * the FriendModel; ask() requests that player's record, and the answer fills both the opponent's
 * card and the line-up.
 */
import type { Message } from '../../../proto'
import { Tell } from '../../../proto'
import { heed } from '../../app/reads'
import { zq } from '../../app/zq'
import { FriendModel } from '../FriendModel'
import { asOpponent, ServantFightWin } from './ServantFightWin'
import { fightForFreedom } from './servantFights'

/** The player wants to be free again. */
export class FriendResistWin extends ServantFightWin<undefined> {
  protected readonly title = 'friend.fanpanbazhu'
  protected readonly caption = 'friend.fanpan'
  /**
   * Null until the overlord's record has arrived; until then fight() does nothing.
   */
  private info: Message<'Res_Player'> | null = null

  override initEvents(): void {
    super.initEvents()
    // The message can carry the record of another player, so the role id is compared with the
    // overlord's, both as text.
    this.onProxyMsg(Tell.player, (_, info) => String(info.role_id) === this.master && this.show(info))
  }

  private get master(): string {
    return String(FriendModel.ins.getData('Bazhu')?.getMeta('role_id') ?? '')
  }

  override initView(): void {
    super.initView()
    this.updateRichText('labTip', this.localized('friend.fanpantishi'))
    this.keepAsked(this.ask)
  }

  private ask(): void {
    const master = heed(() => this.master)
    if (master) {
      zq.proxy.main.reqRoleInfo({ role_id: master, server_nid: 0 })
    }
  }

  private show(info: Message<'Res_Player'>): void {
    this.info = info
    this.drawOpponent(asOpponent(info), 'friend2_zh#img_bz1')
    this.drawTeam(info.formation)
  }

  protected override fight(): void {
    if (this.info) {
      // The menu is told to close before the outcome is known; this window closes only if
      // fightForFreedom returns true.
      zq.gms.dispatchEvent('GoCloseLeftMenu')
      if (fightForFreedom(this.info.formation)) {
        this.close()
      }
    }
  }
}
