/*
 * Shows what places in two leaderboards earn, with a tab for each, and highlights the player's own
 * award. The selected tab's index is the one shared state: the ranking to request, the award sheet
 * and the player's place all derive from it. A label with the season's time is refreshed every
 * second.
 */
import { ArenaAwardItem } from '../../pvp/arena/ArenaAwardItem'
import { askRank } from '../../ranks/askRank'
import { RankEnum } from '../../ranks/RankEnum'
import { RankModel } from '../../ranks/RankModel'
import { BaseWinComp, TabBarCom, XList } from '../../ui'
import { awardsOf, bandsOf, type Sheet } from './bands'
import { seasonWords } from './seasonWords'

const { GuildFreePerson, GuildFreeGuild } = RankEnum.Type
const RANKINGS = [GuildFreePerson, GuildFreeGuild] as const

/** Shows the awards for places in the two leaderboards. */
export class GuildFreePkAwardsWin extends BaseWinComp<undefined> {
  /**
   * Matches no tab, so the first selection passes the check in select.
   */
  private tab = -1

  override initEvents(): void {
    this.addEvent('GlobalPerSecond', this.showTime)
  }

  override initView(): void {
    this.get('tabBarCom', TabBarCom)
      ?.setClick(({ index }: { index: number }) => this.select(index))
      .setTabData([{ text: this.localized('melee.ownAwards') }, { text: this.localized('melee.guildAwards') }])
    this.showTime()
  }

  private showTime(): void {
    this.updateLabel('labEndTime', seasonWords())
  }

  private select(tab: number): void {
    if (tab !== this.tab) {
      this.tab = tab
      this.keepDrawn(this.drawBands)
      this.keepAsked(this.ask)
      this.get('rankList', XList)?.scrollTo(0)
    }
  }

  private ask(): void {
    askRank(RANKINGS[this.tab] ?? GuildFreePerson)
  }

  private drawBands(): void {
    // Sheets count from 1: tab 0 reads sheet 1 and tab 1 reads sheet 2.
    const sheet = (this.tab + 1) as Sheet
    const place = RankModel.ins.getRankDatas(RankEnum.Tag.RankMine, RANKINGS[this.tab] ?? GuildFreePerson)?.index ?? 0
    this.updateXList('rankList', bandsOf(sheet))
    // Place 0 stands for no known place, so the cell gets -1 and an empty award list.
    this.get('ArenaAwardItem', ArenaAwardItem, {
      data: { rank: [place > 0 ? place : -1], rank_award: place > 0 ? awardsOf(sheet, place) : [] },
    })
  }
}
