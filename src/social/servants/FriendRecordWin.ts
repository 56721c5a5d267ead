/*
 * Shows the log of fights over servants, one list row for each day. The window groups the entries,
 * and a row turns the entries of its day into rich text in which the players' names are links. A
 * click on a name comes back to the row through the handler name in the link, with the role id as
 * its parameter. Drawing the log also marks it as read.
 */
import { GameUtils } from '../../app/items/GameUtils'
import { replaceText } from '../../app/items/texts'
import { DateUtils } from '../../app/utils/DateUtils'
import { zq } from '../../app/zq'
import { register } from '../../engine'
import { BaseWinComp, type Rich, RichEventComp, XListItem } from '../../ui'
import { FriendModel } from '../FriendModel'
import type { ServantLog } from './records'

const [TIME, NAME] = ['6f5948', '236f2a']
const DAY = 2
const DATE = 3

const latestFirst = (a: ServantLog, b: ServantLog): number => b.log_dt - a.log_dt

/** Groups the log by days: the latest day and the latest entry come first. */
export function byDays(log: readonly ServantLog[]): ServantLog[][] {
  const days = new Map<string, ServantLog[]>()
  for (const line of log) {
    // Entries for which the formatter gives no text share the empty key, so they are still listed.
    const day = DateUtils.getFormatBySecond5(line.log_dt, DAY) ?? ''
    days.set(day, [...(days.get(day) ?? []), line])
  }
  // Days are compared by the first entry collected for them, before the entries themselves are
  // sorted. Times 10 and 30 on one day and 50 on the next give [[50], [30, 10]]. The sorting in
  // place touches arrays made here, not the log in the store.
  return [...days.values()]
    .sort(([a], [b]) => latestFirst(a as ServantLog, b as ServantLog))
    .map((lines) => lines.sort(latestFirst))
}

const link = (name: string, roleId: number): Rich =>
  zq.display.setStyleTexts([
    {
      text: name,
      textColor: NAME,
      props: { underline: true, clickHandler: { handlerName: 'onClickName', param: roleId } },
    },
  ])

/** Time and text of an entry; empty for an entry that the tables don't know. */
function textOf({ type, identity, result, log_dt, name_first, role_first, name_two, role_two }: ServantLog): string {
  const rows = zq.cfg.get('Friend').get('WarMessage').get(type)?.values ?? []
  // If several rows fit the same status and result, the last one counts.
  const row = rows.filter((one) => one.status === identity && one.result === result).at(-1)
  if (!row) {
    return ''
  }
  const time = DateUtils.getFormatBySecond16(log_dt, 2)
  const words = replaceText(row.dec, [link(name_first, role_first), link(name_two, role_two)])
  return `<color=#${TIME}>${time}</color>  ${words}`
}

/** The log of fights for servants. */
export class FriendRecordWin extends BaseWinComp<undefined> {
  override initView(): void {
    this.keepDrawn(this.drawLog)
  }

  private drawLog(): void {
    this.updateXList('listView', byDays(FriendModel.ins.getData('SlaveLog')))
    // Runs with each drawing, so entries that arrive and are drawn while the window is open count
    // as read too.
    FriendModel.ins.setAllRead()
  }
}

/** One day of the log. */
export class FriendRecordItem extends XListItem<readonly ServantLog[]> {
  /**
   * Must stay equal to the handlerName in link() and to the name of the method below.
   */
  static readonly links = ['onClickName']

  override initEvents(): void {
    this.get('labContent', RichEventComp)?.setReceiver(this)
  }

  override dataChanged(): void {
    this.updateLabel('labTime', DateUtils.getFormatBySecond8(this.data[0]?.log_dt ?? 0, DATE))
    // Entries without a text are dropped before the join, so they leave no blank lines.
    this.updateRichText('labContent', this.data.map(textOf).filter(Boolean).join('<br/>'))
  }

  onClickName(_event: unknown, roleId: string): void {
    GameUtils.checkPlayerInfo(roleId)
  }
}

register('FriendRecordItem', FriendRecordItem)
