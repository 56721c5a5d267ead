import { Ask } from '../../../proto'
import { models } from '../../app/registry'
import { Tip } from '../../app/tips'
import { DateUtils } from '../../app/utils/DateUtils'
import { zq } from '../../app/zq'
import { EditBox, register, tween } from '../../engine'
import { BasePanelComp, XButton } from '../../ui'
import { FriendModel } from '../FriendModel'
import type { FriendInfoVO } from './FriendInfoVO'
import { inOrder, PlayerRow } from './rows'

/** seconds by which each row appears later than the row above it */
const STEP = 0.1

/** How a recommended player is shown. */
interface FriendRecommendItemData {
  /** the row appears without an animation */
  isNoTween?: boolean
  /** the player has already applied to this one */
  btnAddGray?: boolean
}

interface Row {
  readonly player: FriendInfoVO
  readonly options: FriendRecommendItemData | null
}

const uidOf = (player: FriendInfoVO): string => String(player.getMeta('uid'))

/** The tab to add friends: shows recommended players, or the result of a search. */
export class FriendRecommendView extends BasePanelComp {
  /** the text of the running search */
  private searched = ''
  /** the players that the last search has found, until the player leaves the search */
  private found: readonly FriendInfoVO[] | null = null
  /** ids of players that have got an application; they stay marked in later lists */
  private readonly asked = new Set<string>()
  /** the ids that were listed last */
  private listed = ''

  override initEvents(): void {
    this.setOnClickButton('btnFree', () => zq.proxy.friendProxy.reqRecommend(1))
    this.setOnClickButton('btnOneKeyAdd', this.addAll)
    this.setOnClickButton('btnSearch', this.search)
    this.setOnClickButton('btnClearSearch', this.clear)
    this.addEvent('GlobalPerSecond', this.drawTime)
    this.addEvent('UpdateFriendListByAdd', (_, players) => this.onAdded(players))
    this.addEvent('UpdateBlackListByAdd', this.leaveSearch)
    this.addEvent('UpdateFriendListByOtherAgree', this.leaveSearch)
    this.addEvent('FriendSearchList', (_, found) => this.onFound(found))
    this.onResActionFail(Ask.searchPlayers, this.onLost)
    const input = this.get('edbName')
    input?.on('text-changed', this.drawClear, this)
    input?.on('editing-ended', this.drawClear, this)
  }

  override initShow(): void {
    this.setShown('btnFresh', false)
    this.drawClear()
    this.keepDrawn(this.drawTime)
    this.keepDrawn(this.drawPlayers)
    zq.proxy.friendProxy.reqRecommend(FriendModel.ins.getData('recommend')?.length === 0 ? 1 : 0)
  }

  // ---------------------------------------------------------------- the shown players

  /** Undefined before the server has sent a list. */
  private get players(): readonly FriendInfoVO[] | undefined {
    const recommended = FriendModel.ins.getData('recommend')
    return this.found ?? (recommended && inOrder(recommended))
  }

  private drawPlayers(): void {
    const { players = [], found } = this
    const options = { isNoTween: true, btnAddGray: true }
    const rows = players.map((player): Row => ({ player, options: this.asked.has(uidOf(player)) ? options : null }))
    const list = this.updateXList('listView', rows)
    const listed = players.map(uidOf).join()
    if (listed !== this.listed) {
      this.listed = listed
      list.setItemsPlayedShowAnim(false)
    }
    this.setShown('btnNode', !this.searched && !found)
    this.setShown('boxEmpty', this.players?.length === 0)
    this.updateLabel('labTip', this.localized(found ? 'friend.sousuojieguo' : 'friend.tuijianhaoyou'))
    this.updateLabel('labEmpty', this.localized(found ? 'friend.chawuciren' : 'friend.zanwutuijianhaoyou'))
  }

  // ---------------------------------------------------------------- new recommendations

  private drawTime(): void {
    const { apply_free_cd } = zq.cfg.get('Friend').get('Friend')
    const since = FriendModel.ins.getData('refreshRecommendTime') ?? 0
    const left = since + apply_free_cd - zq.timer.getServerTime()
    this.get('btnFree', XButton)
      ?.setBtnLabel(left >= 0 ? DateUtils.getFormatBySecond(left) : this.localized('friend.shuaxin'))
      .setClickEnable(left < 0, true)
  }

  private addAll(): void {
    const uids = (this.players ?? []).map((player) => player.getMeta('uid') ?? 0)
    if (uids.length > 0) {
      zq.proxy.friendProxy.reqAdd(uids)
    }
  }

  /**
   * Players that have got an application can't get another one. If the answer names none of them, all shown players are
   * marked.
   */
  private onAdded(players: readonly FriendInfoVO[]): void {
    for (const player of players.length > 0 ? players : (this.players ?? [])) {
      this.asked.add(uidOf(player))
    }
    this.found &&= inOrder(this.found)
    this.keepDrawn(this.drawPlayers)
  }

  // ---------------------------------------------------------------- search

  private get words(): string {
    return this.get('edbName', EditBox)?.text ?? ''
  }

  private drawClear(): void {
    this.setShown('btnClearSearch', this.words !== '')
  }

  private search(): void {
    const { words } = this
    if (words === models.RoleModel.role_name) {
      zq.module.toast(Tip.isYourself)
    } else if (words) {
      this.searched = words
      this.keepDrawn(this.drawPlayers)
      zq.proxy.friendProxy.reqSearch(words)
    } else if (this.searched) {
      this.leaveSearch()
    }
  }

  private onFound(found: readonly FriendInfoVO[]): void {
    this.searched = ''
    this.found = found
    this.keepDrawn(this.drawPlayers)
    if (found.length === 0) {
      zq.module.toast(Tip.nobodyFound)
    }
  }

  /** The search was refused, or went with the connection. */
  private onLost(): void {
    this.searched = ''
    this.keepDrawn(this.drawPlayers)
  }

  /** Returns to the recommended players, also after a found player was banned or became a friend. */
  private leaveSearch(): void {
    this.searched = ''
    this.found = null
    this.keepDrawn(this.drawPlayers)
  }

  private clear(): void {
    this.get('edbName', EditBox, { text: '' })
    this.drawClear()
    if (this.found) {
      this.leaveSearch()
    }
  }
}

export class FriendRecommendViewItem extends PlayerRow<Row> {
  protected override get player(): FriendInfoVO {
    return this.data.player
  }

  override initEvents(): void {
    this.setOnClickButton('btnAdd', this.onAdd)
  }

  override dataChanged(): void {
    super.dataChanged()
    this.get('btnAdd', XButton)?.setClickEnable(!this.data.options?.btnAddGray, true)
  }

  private onAdd(): void {
    if (FriendModel.ins.getData('friendList').length < FriendModel.ins.numLimit) {
      zq.proxy.friendProxy.reqAdd([this.uid])
    } else {
      zq.module.toast('friend.haoyouyidashangxian', true)
    }
  }

  override doItemShowAnim(): boolean {
    const isFirst = super.doItemShowAnim()
    if (isFirst && !this.data.options?.isNoTween && this.listId) {
      Object.assign(this.node, { opacity: 0 })
      this.node.setScale(0.9)
      tween(this.node)
        .to(STEP * this.listId, { opacity: 255, scale: 1 })
        .start()
    }
    return isFirst
  }
}

register('FriendRecommendView', FriendRecommendView)
register('FriendRecommendViewItem', FriendRecommendViewItem)
