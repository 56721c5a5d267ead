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

export const ChongBanRankVal = { Keys: {}, _default: {}, Red: { dianzan: 1 } } as const
/** rushes that others name */
export const ChongbanType = { YuanXiao: 602701 } as const
const [LIKED, LAST_PLACE, DAY] = [3, 5, 8] as const
/** an event may put a thing of its own in its place */
export const GENERAL_PRIZE = 9999
const LIKE = 1
const RANKING = Ask.eventRanking

/** A band of places; the first row speaks for the whole ranking. */
export interface RankEventRow {
  readonly ranking: readonly [first: number, last: number]
  /** what the place takes that the row's key names */
  readonly limit?: number
  /** before a value */
  readonly saw?: string
  readonly dec_title?: string
  readonly dec?: string
  /** where the player is led who wants to rise */
  readonly skip?: number
  readonly [award: `reward${number}`]: readonly ItemPair[] | undefined
}

export interface RankEventConfig extends EventConfig {
  readonly good_limit?: number
  /** each round has a sheet of its own */
  readonly cycle?: number
}

/** An event that ranks its players. */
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

  // ---------------------------------------------------------------- what places bring

  private get sheet(): CfgTable<RankEventRow> | null {
    const { config } = this
    const cycle = this.getCycle()
    const sheets = this.getCfg()?.get('Ranking') ?? null
    return cycle && config.cycle ? (sheets?.get(cycle) ?? null) : sheets
  }

  get rankings(): readonly RankEventRow[] {
    return this.sheet?.values ?? []
  }

  /** What is said of the ranking as a whole. */
  get about(): Partial<RankEventRow> {
    return this.rankings[0] ?? {}
  }

  /** the day of the server whose contents hold; that on which the event began when absent */
  protected get contentDay(): number | undefined {
    return undefined
  }

  get reward(): `reward${number}` {
    return `reward${models.YunModel.getKeyByFly({ actId: this.type, day: this.contentDay }) ?? 1}`
  }

  /** A thing of the event's own may take the place of a general one. */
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

  /** Whoever isn't ranked learns what it takes to be. */
  needOf(place: number): string {
    const { limit } = (place > 0 ? this.sheet?.get(place) : this.rankings.at(-1)) ?? {}
    if (!limit) {
      return ''
    }
    const key = `rank.tf${this.type}`
    const need = language.has(key) ? localized(key, [MathUtls.toOneSimple(limit)]) : `${limit}${localized('rank.chou')}`
    return localized('rank.dec_shang', [need])
  }

  // ---------------------------------------------------------------- likes, and the place that was seen last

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
    return this.get(LAST_PLACE) ?? 0
  }

  protected override checkRed(): void {
    this.showRed(ChongBanRankVal.Red.dianzan, this.likesLeft > 0)
  }
}

/** A rush for the first places while an event runs. */
export class ChongBanRankModel extends RankEventModel {}

/** Who comes furthest in a week. */
export class Yunying33Model extends RankEventModel {
  protected override get contentDay(): number | undefined {
    return this.get(DAY) || undefined
  }

  getKeyByDay(): number | undefined {
    return models.YunModel.getKeyByFly({ actId: this.type, day: this.contentDay })
  }

  override transformBigAward(code: number): number {
    const own = models.YunModel.getActOpenData(this.type)?.custom_schedule
    return code === GENERAL_PRIZE && own ? own : code
  }
}
