import { Ask } from '../../../proto'
import { models } from '../../app/registry'
import { DateUtils } from '../../app/utils/DateUtils'
import { zq } from '../../app/zq'
import { EditBox, register, tween } from '../../engine'
import { BasePanelComp, XButton } from '../../ui'
import { FriendModel } from '../FriendModel'
import type { FriendInfoVO } from './FriendInfoVO'
import { inOrder, PlayerRow } from './rows'

const [OWN_NAME, NOBODY] = [901015, 901016]
/** seconds by which each row comes in later than the one above it */
const STEP = 0.1

/** How a recommended player is shown. */
interface FriendRecommendItemData {
  /** he is simply there */
  isNoTween?: boolean
  /** he has been asked */
  btnAddGray?: boolean
}

interface Row {
  readonly player: FriendInfoVO
  readonly options: FriendRecommendItemData | null
}

const uidOf = (player: FriendInfoVO): string => String(player.getMeta('uid'))

/** The tab of those who might become friends: recommended ones, or who was searched for. */
export class FriendRecommendView extends BasePanelComp {
  private rows: Row[] = []
  /** what is searched for; null once the answer is shown */
  private pending: string | null = ''
  /** who was asked stays so, whoever else is told of */
  private readonly asked = new Set<string>()

  override initEvents(): void {
    this.setOnClickButton('btnFree', () => zq.proxy.friendProxy.reqRecommend(1))
    this.setOnClickButton('btnOneKeyAdd', this.addAll)
    this.setOnClickButton('btnSearch', this.search)
    this.setOnClickButton('btnClearSearch', this.clear)
    this.addEvent('UpdateRecommendList', () => this.pending !== null && this.showRecommended())
    this.addEvent('GlobalPerSecond', this.drawTime)
    this.addEvent('UpdateFriendListByAdd', (_, players) => this.onAdded(players))
    this.addEvent('UpdateBlackListByAdd', this.showRecommended)
    this.addEvent('UpdateFriendListByOtherAgree', this.showRecommended)
    this.addEvent('FriendSearchList', (_, found) => this.showFound(found))
    this.onResActionFail(Ask.searchPlayers, this.onLost)
    const input = this.get('edbName')
    input?.on('text-changed', this.drawClear, this)
    input?.on('editing-ended', this.drawClear, this)
  }

  override initShow(): void {
    this.setShown('btnFresh', false)
    this.drawClear()
    this.keepDrawn(this.drawTime)
    this.show([], 'friend.tuijianhaoyou')
    zq.proxy.friendProxy.reqRecommend(FriendModel.ins.getData('recommend')?.length === 0 ? 1 : 0)
  }

  // ---------------------------------------------------------------- who is shown

  private rowsOf(players: readonly FriendInfoVO[]): Row[] {
    const options = { isNoTween: true, btnAddGray: true }
    return players.map((player) => ({ player, options: this.asked.has(uidOf(player)) ? options : null }))
  }

  private show(rows: Row[], title: string): void {
    this.rows = rows
    this.updateXList('listView', rows).setItemsPlayedShowAnim(false)
    this.updateLabel('labTip', this.localized(title))
  }

  private showRecommended(): void {
    this.pending ??= ''
    this.setShown('btnNode', true)
    this.updateLabel('labEmpty', this.localized('friend.zanwutuijianhaoyou'))
    this.show(this.rowsOf(inOrder(FriendModel.ins.getData('recommend') ?? [])), 'friend.tuijianhaoyou')
    this.setShown('boxEmpty', this.rows.length === 0)
  }

  private showFound(found: readonly FriendInfoVO[]): void {
    this.pending = null
    this.updateLabel('labEmpty', this.localized('friend.chawuciren'))
    this.show(this.rowsOf(found), 'friend.sousuojieguo')
    this.setShown('boxEmpty', found.length === 0)
    if (found.length === 0) {
      zq.module.toast(NOBODY)
    }
  }

  // ---------------------------------------------------------------- others

  private drawTime(): void {
    const { apply_free_cd } = zq.cfg.get('Friend').get('Friend')
    const since = FriendModel.ins.getData('refreshRecommendTime') ?? 0
    const left = since + apply_free_cd - zq.timer.getServerTime()
    this.get('btnFree', XButton)
      ?.setBtnLabel(left >= 0 ? DateUtils.getFormatBySecond(left) : this.localized('friend.shuaxin'))
      .setClickEnable(left < 0, true)
  }

  private addAll(): void {
    const uids = this.rows.map(({ player }) => player.getMeta('uid') ?? 0)
    if (uids.length > 0) {
      zq.proxy.friendProxy.reqAdd(uids)
    }
  }

  /** Who was asked can't be asked again. */
  private onAdded(players: readonly FriendInfoVO[]): void {
    for (const player of players) {
      this.asked.add(uidOf(player))
    }
    const [one, ...others] = players
    if (others.length > 0) {
      this.rows = this.rowsOf(players)
    } else {
      const isAsked = ({ player }: Row) => !one || uidOf(player) === uidOf(one)
      this.rows = this.rows.map((row) => ({
        ...row,
        options: { ...(row.options ?? { isNoTween: true }), ...(isAsked(row) && { btnAddGray: true }) },
      }))
    }
    const order = inOrder(this.rows.map(({ player }) => player))
    this.rows.sort((a, b) => order.indexOf(a.player) - order.indexOf(b.player))
    this.updateXList('listView', this.rows)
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
      zq.module.toast(OWN_NAME)
    } else if (words) {
      this.setShown('btnNode', false)
      this.pending = words
      zq.proxy.friendProxy.reqSearch(words)
    } else if (this.pending) {
      this.pending = ''
      this.showRecommended()
    }
  }

  /** The search was refused, or went with the connection. */
  private onLost(): void {
    this.pending = ''
    this.setShown('btnNode', true)
  }

  private clear(): void {
    this.get('edbName', EditBox, { text: '' })
    this.drawClear()
    if (this.pending === null) {
      this.showRecommended()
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
