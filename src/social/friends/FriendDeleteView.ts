/*
 * Collects ticked friends and ends those friendships with one request after a confirmation. A
 * row's toggle dispatches FriendDeleteChoose with its new state and its list index, and the view
 * turns that index into a player id. The chosen ids outlive a redraw of the rows, so ticks follow
 * the player and not the position.
 */
import { openAlertWin } from '../../app/items/alerts'
import { zq } from '../../app/zq'
import { register } from '../../engine'
import { BasePanelComp, coloured, rich, XToggle } from '../../ui'
import { FriendModel } from '../FriendModel'
import type { FriendInfoVO } from './FriendInfoVO'
import { inOrder, PlayerRow } from './rows'

interface Row {
  readonly player: FriendInfoVO
  isTicked: boolean
}

type Uid = string | number
const uidOf = (player: FriendInfoVO): Uid => player.getMeta('uid') ?? 0

/** the question names up to so many friends, and gives the number of the others */
const NAMED = 3
const GREEN = '#188d1c'

/** The tab to end several friendships at once. */
export class FriendDeleteView extends BasePanelComp {
  private rows: Row[] = []
  /** ids in the order in which the rows were ticked */
  private chosen: Uid[] = []

  override initEvents(): void {
    this.setOnClickButton('btnDel', this.onDelete)
    this.addEvent('FriendDeleteChoose', (_, choice) => this.choose(choice))
  }

  override initShow(): void {
    this.chosen = []
    this.keepDrawn(this.drawFriends)
  }

  /** Keeps the ticks when the list changes. */
  private drawFriends(): void {
    const players = inOrder(FriendModel.ins.getData('friendList'))
    this.rows = players.map((player) => ({ player, isTicked: this.chosen.includes(uidOf(player)) }))
    this.updateXList('listView', this.rows)
  }

  private choose([isTicked, at]: readonly [boolean, number]): void {
    const row = this.rows[at]
    if (row) {
      const uid = uidOf(row.player)
      // Taking the id out first keeps it single if the same tick is reported twice, and puts a
      // player ticked again at the end.
      const others = this.chosen.filter((one) => one !== uid)
      this.chosen = isTicked ? [...others, uid] : others
      // A row that is drawn again sets its toggle from isTicked, so the record has to follow the
      // click.
      row.isTicked = isTicked
    }
  }

  private onDelete(): void {
    // Ids stay in chosen when their player leaves the list, and drop out here: with 7 and 9 chosen
    // and 9 gone, only 7 is found, and the empty array for 9 vanishes in flatMap.
    const players = this.chosen.flatMap((uid) => this.rows.find(({ player }) => uidOf(player) === uid)?.player ?? [])
    if (players.length === 0) {
      zq.module.toast('friend.xuanzeshanchuhaoyou', true)
      return
    }
    const names = players.slice(0, NAMED).map((player) => player.getMeta('name'))
    const listed = coloured(names.join('、'), GREEN)
    // The phrase gets the count of all chosen players: 5 ticked friends give three names and the
    // number 5.
    const more = players.length > NAMED ? this.localized('friend.dengren', players.length) : ''
    // The handler holds the players found above, so a list that changes while the question is open
    // doesn't alter whom the request names.
    openAlertWin({
      content: this.localized('friend.querenshanchu', rich(`${listed}${more}`)),
      sureObj: { func: () => zq.proxy.friendProxy.reqDel(players.map(uidOf)) },
    })
  }
}

export class FriendDeleteViewItem extends PlayerRow<Row> {
  protected override get player(): FriendInfoVO {
    return this.data.player
  }

  override initEvents(): void {
    this.get('toggle', XToggle)?.setOnClickToggle(({ isChecked }: { readonly isChecked: boolean }) =>
      this.dispatchEvent('FriendDeleteChoose', [isChecked, this.listId ?? 0]),
    )
  }

  override dataChanged(): void {
    super.dataChanged()
    this.get('toggle', XToggle, { isChecked: this.data.isTicked })
  }
}

register('FriendDeleteView', FriendDeleteView)
register('FriendDeleteViewItem', FriendDeleteViewItem)
