import { GameUtils } from '../../../app/items/GameUtils'
import { models } from '../../../app/registry'
import { DateUtils } from '../../../app/utils/DateUtils'
import { zq } from '../../../app/zq'
import type { EventConfig } from '../../tables'
import { YunActModel } from '../../YunActModel'

/** What both kinds of events with red packets say of themselves. */
export interface PacketConfig extends EventConfig {
  /** of every day, in seconds since midnight */
  readonly open_time: readonly [from: number, to: number]
  /** packets a day */
  readonly smoke: number
  /** things that may lie in them */
  readonly show: readonly number[]
  /** effects: a packet, and what lies behind all of them */
  readonly effect1: number
  readonly effect2?: number
  /** greetings that make it rain */
  readonly text?: { readonly [number: string]: string }
}

type Said = 'act.timetip1' | 'act.timetip2' | 'act.timetip3'

/** An event with red packets: so many a day, within a window of hours. */
export abstract class RedPacketModel extends YunActModel {
  /** packets that were opened today */
  abstract getCount(): number

  /** Asks for what lies in a packet. */
  abstract openPacket(): void

  /** Nobody looks at the packets any more. */
  endRain(): void {}

  get isRaining(): boolean {
    return true
  }

  getConfig(activityId = this.type): PacketConfig {
    return this.getCfg(activityId)?.get('Config') as PacketConfig
  }

  get isSpent(): boolean {
    return this.getCount() >= this.getConfig().smoke
  }

  /** When packets fall. */
  getTimeDec(activityId = this.type): string {
    return this.getConfig(activityId)
      .open_time.map((time) => DateUtils.getFormatBySecond17(time))
      .join('-')
  }

  /** Null within the window of hours, else what keeps it shut. */
  protected whyShut(activityId: number, isEarly: (time: number, from: number) => boolean): Said | null {
    if (!models.YunModel.checkOpen(activityId)) {
      return 'act.timetip3'
    }
    const time = zq.timer.getTodayPassTime()
    const [from, to] = this.getConfig(activityId).open_time
    return isEarly(time, from) ? 'act.timetip1' : time >= to ? 'act.timetip2' : null
  }

  protected say(why: Said | null, activityId: number, isTold: boolean): boolean {
    if (why && isTold) {
      const hours = why === 'act.timetip1' ? [this.getTimeDec(activityId)] : []
      zq.module.toast(GameUtils.localized(why, hours))
    }
    return why === null
  }
}
