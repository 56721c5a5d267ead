import type { ItemPair } from '../../../app/cfg/rows'
import { models } from '../../../app/registry'
import type { EventConfig } from '../../tables'
import { YunActModel } from '../../YunActModel'

/** `type`: days of the server on which each list of awards is shown. */
export type NoticeConfig = EventConfig & {
  readonly type: { readonly [field: string]: readonly [from: number, to: number] }
  readonly [things: `award_${string}`]: readonly ItemPair[]
}

/** Holds the notice about another event. */
export class XueZhaoNoticeModel extends YunActModel {
  get config(): Partial<NoticeConfig> {
    return this.getCfg()?.get('Config') ?? {}
  }

  /** Number of the announced event. */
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
