import type { Message } from '../../../proto'
import { DateUtils } from '../../app/utils/DateUtils'
import { zq } from '../../app/zq'
import { register } from '../../engine'
import { BaseWinComp, XListItem } from '../../ui'
import { GuildModel } from '../GuildModel'
import { logLine } from '../logLine'

type Event = Message<'Guild_Event'>
interface Day {
  readonly day: string
  readonly events: readonly Event[]
}

const DAY = 3
/** the date without the century */
const dayOf = ({ time }: Event): string => DateUtils.getFormatBySecond8(time, DAY).slice(2)
const latestFirst = (a: Event, b: Event): number => b.time - a.time

/** Groups the log by days: the newest day and the newest event come first. */
export function byDays(events: readonly Event[]): Day[] {
  const days = new Map<string, Event[]>()
  for (const event of [...events].reverse().sort(latestFirst)) {
    const day = dayOf(event)
    days.set(day, [...(days.get(day) ?? []), event])
  }
  return [...days].map(([day, own]) => ({ day, events: own }))
}

/** The time of day and the text of an event. */
export function lineOf({ time, string_id, params }: Event): string {
  const text = zq.cfg.get('Guild').get('LogString').get(string_id)?.dec ?? ''
  return `${DateUtils.formatTime(time * 1000, 'hh:mm:ss')}    ${logLine(text, params)}`
}

/** Shows the guild's log. */
export class GuildRecordWin extends BaseWinComp<undefined> {
  override initView(): void {
    this.keepDrawn(this.drawLog)
    this.keepAsked(this.ask)
  }

  private drawLog(): void {
    this.updateXList('listView', byDays(GuildModel.ins.log.value))
  }

  private ask(): void {
    zq.proxy.guild.reqGuildLog(0)
  }
}

/** One day of the log. */
export class GuildRecordItem extends XListItem<Day> {
  override dataChanged(): void {
    this.updateLabel('labTime', this.data.day)
    this.updateRichText('labContent', this.data.events.map(lineOf).join('<br/>'))
  }
}

register('GuildRecordItem', GuildRecordItem)
