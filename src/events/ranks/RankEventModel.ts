import { Ask } from '../../../proto'
import type { CfgTable } from '../../app/cfg/CfgTable'
import type { ItemPair } from '../../app/cfg/rows'
import { localized } from '../../app/items/texts'
import type { RankRow } from '../../app/ranks'
import { models } from '../../app/registry'
import { MathUtls } from '../../app/utils/MathUtls'
import { zq } from '../../app/zq'
import { language } from '../../framework/language'
import { RankEnum } from '../../ranks/RankEnum'
import type { EventConfig } from '../tables'
import { YunActModel } from '../YunActModel'
import { bandOf, idsIn } from './bands'
import type { Race } from './Race'
import { CONTENT_DAY, FINAL_PLACE, LIKED } from './rules'

export const ChongBanRankVal = { Keys: {}, _default: {}, Red: { dianzan: 1 } } as const
/** ids of rankings that other files use */
export const ChongbanType = { YuanXiao: 602701 } as const
/** code in the table for an item that differs from event to event */
export const GENERAL_PRIZE = 9999
const LIKE = 1
const RANKING = Ask.eventRanking

/** The awards of a range of places. The first row also has the data of the whole ranking. */
export interface RankEventRow {
  readonly ranking: readonly [first: number, last: number]
  /** value that the place needs */
  readonly limit?: number
  /** text before a value */
  readonly saw?: string
  readonly dec_title?: string
  readonly dec?: string
  /** view in which the player can rise */
  readonly skip?: number
  readonly [award: `reward${number}`]: readonly ItemPair[] | undefined
}

export interface RankEventConfig extends EventConfig {
  readonly good_limit?: number
  /** number of the round; each has a table of its own */
  readonly cycle?: number
}

/** Holds an event with a ranking. */
export class RankEventModel extends YunActModel implements Race {
  override setModuleDefaultDatas(notify = false): void {
    this.setDatas(ChongBanRankVal._default, notify)
    zq.proxy.module.reqModuleAction(RANKING, { type: this.type })
  }

  protected get config(): RankEventConfig {
    return this.getCfg()?.get('Config') ?? {}
  }

  getCycle(): number {
    return models.YunModel.getActOpenData(this.type)?.cycle ?? 0
  }

  // ---------------------------------------------------------------- awards

  private get sheet(): CfgTable<RankEventRow> | null {
    const { config } = this
    const cycle = this.getCycle()
    const sheets = this.getCfg()?.get('Ranking') ?? null
    return cycle && config.cycle ? (sheets?.get(cycle) ?? null) : sheets
  }

  get rankings(): readonly RankEventRow[] {
    return this.sheet?.values ?? []
  }

  /** Data of the whole ranking. */
  get about(): Partial<RankEventRow> {
    return this.rankings[0] ?? {}
  }

  /** day of the server that decides the contents; the first day of the event when absent */
  protected get contentDay(): number | undefined {
    return undefined
  }

  get reward(): `reward${number}` {
    return `reward${models.YunModel.getKeyByFly({ actId: this.type, day: this.contentDay }) ?? 1}`
  }

  /** Hook: gives the event's own item for a general code. */
  transformBigAward(code: number): number {
    return code
  }

  getRankAward(place: number): readonly ItemPair[] {
    const awards = bandOf(this.rankings, place)?.[this.reward] ?? []
    return awards.map(([code, count]) => [this.transformBigAward(code), count])
  }

  get myRankAwards(): readonly ItemPair[] {
    const { index = 0 } = models.RankModel.getRankDatas(RankEnum.Tag.RankMine, this.type) ?? {}
    return index > 0 ? this.getRankAward(index) : []
  }

  worthOf({ value = '0' }: RankRow): string {
    return `${this.about.saw ?? ''}${MathUtls.toOneSimple(value)}`
  }

  /** Gives the value that a place needs. For a player without a place the last one is given. */
  needOf(place: number): string {
    const { limit } = (place > 0 ? this.sheet?.get(place) : this.rankings.at(-1)) ?? {}
    if (!limit) {
      return ''
    }
    const key = `rank.tf${this.type}`
    const need = language.has(key) ? localized(key, [MathUtls.toOneSimple(limit)]) : `${limit}${localized('rank.chou')}`
    return localized('rank.dec_shang', [need])
  }

  // ---------------------------------------------------------------- likes, and the last seen place

  get liked(): readonly string[] {
    return idsIn(this.get<string>(LIKED))
  }

  get likeLimit(): number {
    return this.config.good_limit ?? 0
  }

  get likesLeft(): number {
    return Math.max(0, this.likeLimit - this.liked.length)
  }

  reqLike(role: string): void {
    zq.proxy.yunProxy.reqAction({ id: this.type, action: LIKE, value: role })
  }

  get lastPlace(): number {
    return this.get(FINAL_PLACE) ?? 0
  }

  protected override checkRed(): void {
    this.showRed(ChongBanRankVal.Red.dianzan, this.likesLeft > 0)
  }
}

/** Holds the ranking of a running event. */
export class ChongBanRankModel extends RankEventModel {}

/** Holds the ranking of a week. */
export class Yunying33Model extends RankEventModel {
  protected override get contentDay(): number | undefined {
    return this.get(CONTENT_DAY) || undefined
  }

  getKeyByDay(): number | undefined {
    return models.YunModel.getKeyByFly({ actId: this.type, day: this.contentDay })
  }

  override transformBigAward(code: number): number {
    const own = models.YunModel.getActOpenData(this.type)?.custom_schedule
    return code === GENERAL_PRIZE && own ? own : code
  }
}
