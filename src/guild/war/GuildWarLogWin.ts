/*
 * Shows the war's fights grouped by day, newest first. The first tab takes the won fights from all
 * logs that `GuildWarModel` holds, the second all fights of the player. Both tabs read the answer
 * to a single request for the own guild's log, so changing tabs draws again without asking.
 */
import { models } from '../../app/registry'
import { DateUtils } from '../../app/utils/DateUtils'
import { zq } from '../../app/zq'
import { WON } from '../../battle/rules'
import { register } from '../../engine'
import { BaseWinComp, XListItem } from '../../ui'
import { TwoTabs } from '../TwoTabs'
import { GuildWarModel, type WarLog } from './GuildWarModel'
import { logWords } from './logWords'

const GAP = '       '

interface Day {
  readonly day: string
  readonly logs: readonly WarLog[]
  readonly isOwn: boolean
}

/** "25-06-24" */
const dayOf = ({ time }: WarLog): string => DateUtils.getFormatBySecond8(time, 3).slice(2)

/** Shows the log of the battlefield, and the log of the player's own fights. */
export class GuildWarLogWin extends BaseWinComp<undefined> {
  private readonly tabs = new TwoTabs(this, ['guild.zhanchang', 'guild.woderizhi1'], () =>
    this.keepDrawn(this.drawDays),
  )

  override initEvents(): void {
    this.tabs.listen()
  }

  override initView(): void {
    this.keepAsked(this.ask)
    this.tabs.select(0)
  }

  private ask(): void {
    zq.proxy.guild.reqWarLog(models.GuildModel.guild_id)
  }

  private get logs(): readonly WarLog[] {
    const { ins } = GuildWarModel
    // Both branches make a new array, because the sort below works in place and the model keeps
    // its logs oldest first.
    const all =
      this.tabs.selected === 0
        ? ins.allLogs.filter(({ result }) => result === WON)
        : [...(ins.getLog(models.GuildModel.guild_id, models.RoleModel.role_id) ?? [])]
    return all.sort((a, b) => b.time - a.time)
  }

  private drawDays(): void {
    // A `Map` keeps the order in which keys were added. As the logs come newest first, 25-06-25 is
    // added before 25-06-24, and the days need no sorting of their own.
    const days = new Map<string, WarLog[]>()
    for (const log of this.logs) {
      days.set(dayOf(log), [...(days.get(dayOf(log)) ?? []), log])
    }
    const isOwn = this.tabs.selected === 1
    this.updateXList(
      'listView',
      [...days].map(([day, logs]): Day => ({ day, logs, isOwn })),
    )
    // The picture for an empty log waits for the answer, since an unknown log is empty too.
    this.setShown('imgNothing', GuildWarModel.ins.knowsLogs(models.GuildModel.guild_id) && days.size === 0)
  }
}

export class GuildWarLogItem extends XListItem<Day> {
  override dataChanged(): void {
    const { day, logs, isOwn } = this.data
    // Log times are in seconds, and the formatter gets milliseconds.
    const line = (log: WarLog) =>
      `${DateUtils.formatTime(log.time * 1000, 'hh:mm:ss')}${GAP}${logWords(log, isOwn)}<br/>`
    this.updateLabel('labTime', day)
    this.updateRichText('labContent', logs.map(line).join(''))
  }
}

register('GuildWarLogItem', GuildWarLogItem)
