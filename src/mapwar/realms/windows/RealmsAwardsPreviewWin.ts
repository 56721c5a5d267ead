/*
 * Shows which awards belong to which places, with one tab for players and one for guilds. Choosing
 * a tab turns the configured rows into bands, fills the list, starts the countdown to the season's
 * end and asks the server for the matching ranking. The player's own row is drawn from RankModel.
 */
import { Ask } from '../../../../proto'
import { zq } from '../../../app/zq'
import { ArenaAwardItem, type AwardBand } from '../../../pvp/arena/ArenaAwardItem'
import { RankEnum } from '../../../ranks/RankEnum'
import { RankModel } from '../../../ranks/RankModel'
import { BaseWinComp, TabBarCom, XList } from '../../../ui'
import { RealmsModel } from '../RealmsModel'

const { Tag, Type } = RankEnum
/**
 * Indexed by tab. The order must match the groups of the award table, which `show` reads as tab +
 * 1: 1 for people, 2 for guilds.
 */
const RANKS = [Type.RealmsMine, Type.GuildRealms] as const
const MEDALS = 4

/** Shows the awards for places, for players and for the members of a guild. */
export class RealmsAwardsPreviewWin extends BaseWinComp<undefined> {
  /**
   * No tab yet; -1 keeps the first `show(0)` from being taken for a repeated tap.
   */
  private tab = -1

  override initView(): void {
    const tabs = ['guild.rm4', 'guild.rm3'].map((key) => ({ text: this.localized(key) }))
    this.get('tabBarCom', TabBarCom)
      ?.setClick(({ index }: { index: number }) => this.show(index))
      .setTabData(tabs)
  }

  private show(tab: number): void {
    if (tab === this.tab) {
      return
    }
    this.tab = tab
    const rows = RealmsModel.ins.getRankConfig(tab + 1)
    // A row stores just its last place, so the first one follows from the row before: after a row
    // ending at 3, a row with rank 10 covers 4 to 10. Rows with `cid` 1 to 3 stand for a single
    // place.
    const bands = rows.map(
      ({ cid, rank, rank_award }, at): AwardBand => ({
        rank: cid < MEDALS ? [rank, rank] : [(rows[at - 1]?.rank ?? 0) + 1, rank],
        rank_award,
      }),
    )
    this.updateXList('rankList', bands)
    this.get('rankList', XList)?.scrollTo(0)
    this.keepDrawn(this.drawOwn)
    const left = () => RealmsModel.ins.season.season_end - zq.timer.getServerTime()
    this.tellTimeLeft('labEndTime', left, { words: 'copy.sjdjs', colours: ['5e3a28', '188d1c'] })
    this.keepAsked(this.ask)
  }

  private ask(): void {
    this.reqModuleAction(Ask.ranking, { type: this.ranking })
  }

  private get ranking(): number {
    return RANKS[this.tab] ?? Type.RealmsMine
  }

  private drawOwn(): void {
    const type = this.ranking
    const [own] = [RankModel.ins.getRankDatas(Tag.RankMine, type)].flat()
    // 0 means unranked; the row then gets -1 for both places and no awards.
    const rank = Number(own?.index ?? 0)
    const data = { rank: [rank || -1, rank || -1], rank_award: rank ? RealmsModel.ins.getRankAwards(type, rank) : [] }
    this.get('ArenaAwardItem', ArenaAwardItem, { data })
  }
}
