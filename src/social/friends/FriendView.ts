import { UIID } from '../../app/registry'
import { zq } from '../../app/zq'
import { register } from '../../engine'
import { BasePanelComp, XButton } from '../../ui'
import { FriendModel } from '../FriendModel'
import { FriendVal } from './FriendVal'
import './FriendBlackViewCom'
import { FriendViewCom } from './FriendViewCom'

const { Red } = FriendVal

/** The tab of friends: them, and the black list. */
export class FriendView extends BasePanelComp {
  private hasGifts = false

  override initEvents(): void {
    this.get('friends', FriendViewCom, { isShowList: true })
    this.setOnClickButton('btnOneGet', this.onGifts)
    this.setOnClickButton('btnMgr', () => zq.module.open(UIID.FriendManageWin))
    this.addEvent('FriendListChange', this.lookForGifts)
    this.addEvent('UpdateFriendList', this.lookForGifts)
  }

  override initShow(): void {
    this.bindRed(Red.giftRecive, undefined, 'btnOneGet')
    this.bindRed(Red.apply, undefined, 'btnMgr')
    this.lookForGifts()
  }

  private lookForGifts(): void {
    this.hasGifts = FriendModel.ins.hasGifts()
    this.get('btnOneGet', XButton)?.setGrayScale(!this.hasGifts)
  }

  private onGifts(): void {
    if (this.hasGifts) {
      zq.proxy.friendProxy.reqGiveReceiveOneKey()
    } else {
      zq.module.toast('friend.noGifts', true)
    }
  }
}

register('FriendView', FriendView)
