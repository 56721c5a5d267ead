/*
 * Holds the player's values for the season god and derives tries, targets, rankings and the badge
 * from them. The values sit in the store of the base class under the numbers in `Keys`, and the
 * getters compute their results on each read. The god and the end of the fights come from the
 * cross-server data, so without these the season counts as 0 and no time is left. A changed reset
 * time must empty the store before the rest of its message goes in.
 */
import { BaseModel } from '../../app/BaseModel'
import type { ModuleRecord } from '../../app/BaseModuleData'
import { CrossModel } from '../../app/CrossModel'
import type { ItemPair } from '../../app/cfg/rows'
import { GameUtils } from '../../app/items/GameUtils'
import { models, UIID } from '../../app/registry'
import { zq } from '../../app/zq'
import { awardsAt, type PlaceAwardRow } from '../../ranks/placeAwards'
import { AncientGodYJVal } from './AncientGodVal'
import { godOfSeason, MOST_BOUGHT, REST } from './rules'
import type { SeasonGodRow, SeasonTargetRow } from './tables'

const { Keys, Red, _default, award } = AncientGodYJVal

const tables = () => zq.cfg.get('Ancientgod')

/** The kinds of rankings: players and guilds. */
export const Ranked = { persons: 1, guilds: 2 } as const

/** The god that all servers of a season fight. */
export class AncientGodYJModel extends BaseModel {
  declare static readonly ins: AncientGodYJModel

  /** the record when the last fight began */
  last_hurt = 0

  /**
   * Only the keys in `_default` get a value; ranks and award marks stay absent and read as 0
   * through `number`.
   */
  override setModuleDefaultDatas(notify = false): void {
    this.setDatas(_default, notify)
  }

  /** A new reset time clears all values, before the other values of the message are stored. */
  override onBeforeSetMetaDatas(_keys: readonly number[], record: ModuleRecord): void {
    const mark = record[Keys.reset_time]
    // A message without a reset time is a partial update and leaves the store alone. The first
    // reset time ever received differs from the missing one and clears as well.
    if (mark !== undefined && mark !== this.get(Keys.reset_time)) {
      // Clearing first also drops the ranks and award marks, which have no defaults to overwrite
      // them.
      this.clearData()
      for (const [key, value] of Object.entries(_default)) {
        this.setData(Number(key), value, false)
      }
    }
  }

  /**
   * Missing values count as 0, so callers need no check of their own.
   */
  private number(key: number): number {
    return Number(this.get(key) ?? 0)
  }

  get hurt(): number {
    return this.number(Keys.hurt)
  }

  /** number of fights so far */
  get fights(): number {
    return this.number(Keys.challengeTime)
  }

  get id(): number {
    return godOfSeason(CrossModel.ins.crossData?.season ?? 0, tables().get('CrossBossConfig').values.length)
  }

  /**
   * All fights count against the free tries first: with 3 free and 5 fights this is 0, not -2.
   */
  get freeTime(): number {
    return Math.max(0, tables().get('CrossConfig').fight_free - this.fights)
  }

  /** tries left, free and bought */
  get challengeTime(): number {
    // Despite its name this is not the value under `Keys.challengeTime`, which counts fights made.
    // With 3 free tries, 2 bought and 4 fights, 1 is left.
    return Math.max(0, this.number(Keys.buyTime) + tables().get('CrossConfig').fight_free - this.fights)
  }

  /** today another try is for sale */
  get canBuy(): boolean {
    return this.number(Keys.buyTime) < MOST_BOUGHT
  }

  private get targets(): readonly SeasonTargetRow[] {
    return tables().get('CrossAwardConfig').get(this.id)?.values ?? []
  }

  get award_state(): { readonly key: number; readonly value: number }[] {
    // The mark of target 12 lies under key 1012. The order is that of `targetAward`, so equal
    // indexes mean the same target.
    return this.targets.map(({ cid }) => ({ key: cid, value: this.number(award + cid) }))
  }

  get targetAward(): (readonly [damage: number, award: ItemPair])[] {
    return this.targets.map(({ target_hurt, target_award }) => [target_hurt, target_award])
  }

  getBossConfigByKey(key: number | string = this.id): SeasonGodRow | null {
    return tables().get('CrossBossConfig').get(key)
  }

  getNextBossCfg(): SeasonGodRow | null {
    // When the lookup past the current god finds no row, the order starts again with the first.
    return tables().get('CrossBossConfig').get(this.id, 1) ?? tables().get('CrossBossConfig').getFirst()
  }

  getRankConfig(kind: number): readonly PlaceAwardRow[] {
    // Any kind other than `persons` reads the guild sheet; `getRank` decides the same way, so rows
    // and place match.
    const sheet = kind === Ranked.persons ? 'CrossRankConfig' : 'GuildRankConfig'
    return tables().get(sheet).get(this.id)?.values ?? []
  }

  getRankAwards(rank: number, kind: number): readonly ItemPair[] {
    return models.ExploreModel.byTime(awardsAt(this.getRankConfig(kind), rank))
  }

  getRank(kind: number): number {
    return this.number(kind === Ranked.persons ? Keys.rank : Keys.guildRank)
  }

  /** Seconds until the fights end. */
  getLastTime(): number {
    // Fights stop `REST` seconds before the season itself ends; the result never goes below 0.
    return Math.max(0, (CrossModel.ins.crossData?.season_end ?? 0) - zq.timer.getServerTime() - REST)
  }

  checkOpen(): boolean {
    return GameUtils.checkOpenLimit(`${UIID.AncientGodPage}#1`, false) && (CrossModel.ins.crossData?.dlc ?? 0) >= 1
  }

  /** Players who can't enter get no badge. */
  protected override checkRed(): void {
    // Bought tries do not light the badge, only free ones do.
    const isThere = this.getLastTime() > 0 && !!models.GuildModel.guild_id
    const isWaiting = isThere && this.freeTime > 0 && !GameUtils.checkDuringCross()
    zq.rd.setRdTimes(Red.free, Number(isWaiting))
  }
}
