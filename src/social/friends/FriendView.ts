/*
 * Runs the tab that shows the friends and the black list, with a button that gives and claims all
 * gifts at once. The look of the button and its tap both depend on `hasGifts` of the store, so the
 * two agree; the store's lists change only after the server has confirmed the request.
 */
import { UIID } from '../../app/registry'
import { zq } from '../../app/zq'
import { register } from '../../engine'
import { BasePanelComp, XButton } from '../../ui'
import { FriendModel } from '../FriendModel'
import { FriendVal } from './FriendVal'
import './FriendBlackViewCom'
import { FriendViewCom } from './FriendViewCom'

const { Red } = FriendVal

/** The tab with the friends and the black list. */
export class FriendView extends BasePanelComp {
  override initEvents(): void {
    this.get('friends', FriendViewCom, { isShowList: true })
    this.setOnClickButton('btnOneGet', this.onGifts)
    this.setOnClickButton('btnMgr', () => zq.module.open(UIID.FriendManageWin))
  }

  override initShow(): void {
    this.bindRed(Red.giftRecive, undefined, 'btnOneGet')
    this.bindRed(Red.apply, undefined, 'btnMgr')
    this.keepDrawn(this.drawGifts)
  }

  private drawGifts(): void {
    this.get('btnOneGet', XButton)?.setGrayScale(!FriendModel.ins.hasGifts())
  }

  private onGifts(): void {
    // Asked again at the tap, so that a round without gifts ends in a toast and not in a request.
    if (FriendModel.ins.hasGifts()) {
      zq.proxy.friendProxy.reqGiveReceiveOneKey()
    } else {
      zq.module.toast('friend.noGifts', true)
    }
  }
}

register('FriendView', FriendView)
