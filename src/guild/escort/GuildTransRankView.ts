/*
 * Fills a small board with the first three places of one of the two escort rankings and, below
 * them, the player's own place and points. initShow sets up the tabs and asks for both rankings; a
 * chosen tab is remembered and makes drawPlaces read the rows from RankModel. The own place comes
 * from the persons' ranking on either tab.
 */
import type { RankRow } from '../../app/ranks'
import { UIID } from '../../app/registry'
import { MathUtls } from '../../app/utils/MathUtls'
import { zq } from '../../app/zq'
import { register } from '../../engine'
import { askRank } from '../../ranks/askRank'
import { RankEnum } from '../../ranks/RankEnum'
import { RankModel } from '../../ranks/RankModel'
import { BaseViewComp, TabBarCom, XListItem } from '../../ui'
import { escortRanks } from './escortRanks'

const { Tag } = RankEnum
const PLACES = [0, 1, 2] as const
/**
 * Index of the persons both among the tabs and in escortRanks(), so TABS has to keep that order.
 */
const PERSONS = 0
const TABS = ['guild.rm2', 'guild.rm1'] as const

interface Entry {
  readonly tab: number
  readonly row: RankRow | undefined
}

/** Part of other screens: the first three places of the escorts' rankings, and the player's own place. */
export class GuildTransRankView extends BaseViewComp {
  private tab = PERSONS

  override initEvents(): void {
    this.setOnClickButton('btnMore', () =>
      zq.module.open(UIID.RankPage, { ranks: escortRanks(), tabIdx: String(this.tab) }),
    )
  }

  override initShow(): void {
    // The handler is set before the tabs get their data, because drawPlaces is started from
    // nowhere else in this class.
    this.get('tabs', TabBarCom)
      ?.setClick(({ index }: { index: number }) => {
        this.tab = index
        this.keepDrawn(this.drawPlaces)
      })
      .setTabData(TABS.map((key) => ({ text: this.localized(key) })))
    this.keepAsked(this.ask)
  }

  private ask(): void {
    for (const ranking of escortRanks()) {
      askRank(ranking)
    }
  }

  private drawPlaces(): void {
    const [persons = 0] = escortRanks()
    const rows = RankModel.ins.getRankDatas(Tag.Rank, escortRanks()[this.tab] ?? persons)
    // Without an entry of the player's own both numbers become 0, and index 0 is then shown in
    // words as having no place.
    const { index = 0, value = 0 } = RankModel.ins.getRankDatas(Tag.RankMine, persons) ?? {}
    this.setShown('list', rows.length > 0)
    // Three entries are passed even when fewer rows exist. With two rows the third entry has no
    // row, and its line shows the text for a free place and no points. With no rows at all the
    // list is hidden.
    this.updateXList(
      'list',
      PLACES.map((at): Entry => ({ tab: this.tab, row: rows[at] })),
    )
    this.updateLabel(
      'labRank',
      this.localized('common.ownPlace', [index > 0 ? index : this.localized('guild.weishanbang')]),
    )
    this.updateLabel('labScore', this.localized('guild.escortPoints', [MathUtls.toOneSimple(value)]))
  }
}

export class GuildTransRankViewItem extends XListItem<Entry> {
  override dataChanged(): void {
    const { tab, row } = this.data
    // listId counts from 0, so the third line has 2 and shows rank_3.
    this.updateImg('imgRank', `rank1#rank_${(this.listId ?? 0) + 1}`)
    this.updateLabel('labName', (tab === PERSONS ? row?.name : row?.guild_name) ?? this.localized('rank.rank_null'))
    this.updateLabel(
      'labScore',
      row ? this.localized('guild.escortPoints', [MathUtls.toOneSimple(row.value ?? 0)]) : '',
    )
  }
}

register('GuildTransRankView', GuildTransRankView)
register('GuildTransRankViewItem', GuildTransRankViewItem)
