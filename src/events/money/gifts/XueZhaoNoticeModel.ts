import type { ItemPair } from '../../../app/cfg/rows'
import { models } from '../../../app/registry'
import type { EventConfig } from '../../tables'
import { YunActModel } from '../../YunActModel'

/** `type` says on which days of the server which of its lists of things is shown. */
export type NoticeConfig = EventConfig & {
  readonly type: { readonly [field: string]: readonly [from: number, to: number] }
  readonly [things: `award_${string}`]: readonly ItemPair[]
}

/** Advertises another event. */
export class XueZhaoNoticeModel extends YunActModel {
  get config(): Partial<NoticeConfig> {
    return this.getCfg()?.get('Config') ?? {}
  }

  /** The event that it leads to. */
  get target(): number {
    return Number(this.config.skip ?? 0)
  }

  getAward(): readonly ItemPair[] {
    const { config } = this
    const day = models.YunModel.getActOpenDayById(this.type)
    const [field] = Object.entries(config.type ?? {}).find(([, [from, to]]) => from <= day && day <= to) ?? []
    return field ? ((config as { readonly [field: string]: unknown })[field] as readonly ItemPair[]) : []
  }
}
