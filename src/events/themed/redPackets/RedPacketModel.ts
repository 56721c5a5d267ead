import { GameUtils } from '../../../app/items/GameUtils'
import { models } from '../../../app/registry'
import { DateUtils } from '../../../app/utils/DateUtils'
import { zq } from '../../../app/zq'
import type { EventConfig } from '../../tables'
import { YunActModel } from '../../YunActModel'

/** Settings that both kinds of events with red packets share. */
export interface PacketConfig extends EventConfig {
  /** daily hours, in seconds since midnight */
  readonly open_time: readonly [from: number, to: number]
  /** number of packets in a day */
  readonly smoke: number
  /** possible items of the packets */
  readonly show: readonly number[]
  /** effects: of a packet, and of the background */
  readonly effect1: number
  readonly effect2?: number
  /** greetings that start a rain */
  readonly text?: { readonly [number: string]: string }
}

type Said = 'act.timetip1' | 'act.timetip2' | 'act.timetip3'

/** Base of events with red packets, which have a daily number and certain hours. */
export abstract class RedPacketModel extends YunActModel {
  /** number of packets opened today */
  abstract getCount(): number

  /** requests the award of a packet */
  abstract openPacket(): void

  /** Hook: called when the window of the packets closes. */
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

  /** Gives the hours of the packets as text. */
  getTimeDec(activityId = this.type): string {
    return this.getConfig(activityId)
      .open_time.map((time) => DateUtils.getFormatBySecond17(time))
      .join('-')
  }

  /** Gives the reason why no packets fall now; null if they do. */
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
