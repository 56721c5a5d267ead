/*
 * Shows which awards belong to which range of places, for guilds on the first tab and for players
 * on the second. A chosen tab makes drawBands take the ranges and awards from awardBands, join
 * them into rows, and look up the range that holds the own place, whose awards stand in a separate
 * list. The rankings asked for in initView supply only that own place.
 */
import type { ItemPair } from '../../app/cfg/rows'
import { GameUtils } from '../../app/items/GameUtils'
import { register } from '../../engine'
import { askRank } from '../../ranks/askRank'
import { bandText, showPlace } from '../../ranks/marks'
import { RankEnum } from '../../ranks/RankEnum'
import { RankModel } from '../../ranks/RankModel'
import { BaseWinComp, TabBarCom, XList, XListItem } from '../../ui'
import { awardBands } from './awards'
import { escortRanks } from './escortRanks'
import type { Places } from './tables'

/**
 * Counts rows of the list, not places: the first three rows get a medal.
 */
const MEDALS = 3

interface BandEntry {
  readonly band: Places
  readonly awards: readonly ItemPair[]
}

/** Shows the awards for places in the escorts' rankings, for guilds and for players. */
export class GuildTransRankWin extends BaseWinComp<undefined> {
  private tab = 0

  override initView(): void {
    this.get('tabs', TabBarCom)
      ?.setClick(({ index }: { index: number }) => this.choose(index))
      .setTabData(['guild.rm3', 'guild.rm4'].map((key) => ({ text: this.localized(key) })))
    this.keepAsked(this.ask)
  }

  private ask(): void {
    for (const ranking of escortRanks()) {
      askRank(ranking)
    }
  }

  private choose(tab: number): void {
    this.tab = tab
    this.keepDrawn(this.drawBands)
    // The tabs have different lists, so the new one starts from its top.
    this.get('listView', XList)?.scrollTo(0)
  }

  /** In this window the guilds' tab comes first. */
  private drawBands(): void {
    // escortRanks() puts the persons first while the tabs begin with the guilds, so tab 0 has to
    // take the second ranking.
    const [persons = 0, guilds = 0] = escortRanks()
    const ranking = this.tab === 0 ? guilds : persons
    const { bands, rows } = awardBands(ranking)
    // cid counts from 1: the row with cid 4 takes bands[3]. A cid without a range gets [0, 0].
    const entries = rows.map(
      ({ cid, rank_award }): BandEntry => ({
        band: bands[cid - 1] ?? [0, 0],
        awards: rank_award,
      }),
    )
    const place = Number(RankModel.ins.getRankDatas(RankEnum.Tag.RankMine, ranking)?.index ?? 0)
    // Both ends belong to the range: with [4, 10], places 4 and 10 match and 11 does not.
    const own = entries.find(({ band: [first, last] }) => first <= place && place <= last)
    this.updateLabel('labTip', this.localized('guild.jiangli'))
    this.updateXList('listView', entries)
    this.updateXList('myAward', GameUtils.createProps(own?.awards, 0))
    const words = place > 0 ? `${place}` : this.localized('guild.weishanbang')
    this.updateLabel('labMyRank', place > 0 ? `${this.localized('guild.dangrank')}${words}` : words)
  }
}

export class GuildTransRankItem extends XListItem<BandEntry> {
  override dataChanged(): void {
    const { band, awards } = this.data
    const number = (this.listId ?? 0) + 1
    // Row 2 gets its own background and the medal 2, with an empty label. Row 4 gets the plain
    // background, showPlace with 0, and its range as text.
    const hasMedal = number <= MEDALS
    this.updateImg('imgBg', `rank1#img_liebiao${hasMedal ? number : ''}_g9`)
    showPlace(this, hasMedal ? number : 0)
    this.updateLabel('labRank', hasMedal ? '' : bandText(band))
    this.updateXList('listAward', GameUtils.createProps(awards, 0))
  }
}

register('GuildTransRankItem', GuildTransRankItem)
