/*
 * Shows the pending applications, oldest first, and answers them one at a time or all together.
 * Accepting is checked against the room in the friend list before a request goes out, while
 * refusing needs no room.
 */
import { zq } from '../../app/zq'
import { register } from '../../engine'
import { BasePanelComp } from '../../ui'
import { FriendModel } from '../FriendModel'
import { PlayerRow } from './rows'

/**
 * With 48 friends and a limit of 50, 2 more fit (50 <= 50) but 3 don't.
 */
const hasRoomFor = (count: number): boolean =>
  FriendModel.ins.getData('friendList').length + count <= FriendModel.ins.numLimit
const tellFull = (): void => zq.module.toast('friend.haoyouliebiaoyiman', true)

/** The tab of applicants, in the order of their requests. */
export class FriendApplyView extends BasePanelComp {
  override initEvents(): void {
    this.setOnClickButton('btnAgree', this.agreeAll)
    this.setOnClickButton('btnIgnore', () => this.count > 0 && zq.proxy.friendProxy.reqRefuseOneKey())
  }

  override initShow(): void {
    this.keepDrawn(this.drawApplicants)
  }

  private get count(): number {
    return FriendModel.ins.getData('friendApplyList').length
  }

  private drawApplicants(): void {
    // A record without a time counts as 0 and so comes first.
    const time = (player: { getMeta(field: 'apply_time'): number | undefined }) => player.getMeta('apply_time') ?? 0
    // The copy matters: sort works in place and would reorder the model's own list.
    const rows = [...FriendModel.ins.getData('friendApplyList')].sort((a, b) => time(a) - time(b))
    this.updateXList('listView', rows)
  }

  /**
   * All or nothing: if 5 players apply and 3 places are left, no request is sent.
   */
  private agreeAll(): void {
    if (this.count > 0) {
      hasRoomFor(this.count) ? zq.proxy.friendProxy.reqAgreeOneKey() : tellFull()
    }
  }
}

export class FriendApplyViewItem extends PlayerRow {
  override initEvents(): void {
    this.setOnClickButton('btnYes', () => (hasRoomFor(1) ? zq.proxy.friendProxy.reqAgree(this.uid) : tellFull()))
    this.setOnClickButton('btnNo', () => zq.proxy.friendProxy.reqRefuse(this.uid))
  }
}

register('FriendApplyView', FriendApplyView)
register('FriendApplyViewItem', FriendApplyViewItem)
