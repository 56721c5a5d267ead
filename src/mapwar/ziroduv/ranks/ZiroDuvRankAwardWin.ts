/*
 * Shows the award bands of guilds or players, with the own place and its award in a separate row
 * below. Choosing a tab sets curIdx, from which both the sheet of awards and the own ranking row
 * are taken. Those rows reach SettlementRows through ZiroDuvSettlementEvent, and are requested
 * only while the own place is unknown.
 */
import { models } from '../../../app/registry'
import { zq } from '../../../app/zq'
import { ArenaAwardItem, type AwardBand } from '../../../pvp/arena/ArenaAwardItem'
import { BaseWinComp, TabBarCom } from '../../../ui'
import type { WarAwardRow } from '../tables'
import { SettlementRows } from './SettlementRows'

const TABS = ['ziroduvmeet.zongmenA', 'ziroduvmeet.gerenA'] as const
const SHEETS = ['RewardGuild', 'RewardRole'] as const
const GUILDS = 0

/** The rows of a sheet: merged servers have the last group, other servers the last group whose day has come. */
function groupOf(sheet: (typeof SHEETS)[number]): readonly WarAwardRow[] {
  const { isFly, open_days } = models.ServerModel
  const groups = zq.cfg.get('Vazoziz').get(sheet).values
  // The first row's id is the day a group starts, and day 1 is the least. With groups starting on
  // days 1, 8 and 15 and open_days 10, the first two have begun and the second is used. This
  // relies on the sheet listing groups by rising day.
  const begun = groups.filter(({ values }) => (values[0]?.id ?? 0) <= Math.max(1, open_days || 1))
  return (isFly ? groups.at(-1) : begun.at(-1))?.values ?? []
}

/** Each band begins behind the one before it; the first band is a single place. */
export function bandsOf(rows: readonly WarAwardRow[]): AwardBand[] {
  // Ranks 1, 2, 3 and 10 give the bands [1, 1], [2, 2], [3, 3] and [4, 10]. The rows must be in
  // rising order of rank.
  return rows.map(({ rank, rank_award }, at) => ({ rank: [(rows[at - 1]?.rank ?? rank - 1) + 1, rank], rank_award }))
}

/** Shows the awards for places in the war. */
export class ZiroDuvRankAwardWin extends BaseWinComp<undefined> {
  private readonly rows = new SettlementRows()
  private curIdx = GUILDS

  override initEvents(): void {
    this.addEvent('ZiroDuvSettlementEvent', (_, news) => this.rows.hear(news))
  }

  override initView(): void {
    this.get('tabBarCom', TabBarCom)
      ?.setClick(({ index }: { index: number }) => this.select(index))
      .setTabData(TABS.map((key) => ({ text: this.localized(key) })))
  }

  private get place(): number {
    return (this.curIdx === GUILDS ? this.rows.ownGuild : this.rows.ownRole)?.index ?? 0
  }

  private select(index: number): void {
    this.curIdx = index
    this.keepDrawn(this.drawBands)
    if (this.place === 0) {
      this.keepAsked(index === GUILDS ? this.rows.askForGuilds : this.rows.askForPeople)
    }
  }

  private drawBands(): void {
    const { place } = this
    const bands = bandsOf(groupOf(SHEETS[this.curIdx] ?? 'RewardGuild'))
    // The first band that ends at or behind the place contains it, as the bands follow on without
    // gaps. Place 0 would also match the first band, so the award is only used when place is above
    // 0; a place behind the last band has no award.
    const own = bands.find(({ rank: [, last = 0] }) => place <= last)
    this.updateXList('listAward', bands)
    this.get('ownAward', ArenaAwardItem, {
      data: { rank: place > 0 ? [place, place] : [-1], rank_award: place > 0 ? (own?.rank_award ?? []) : [] },
    })
  }

  override onDispose(): void {
    this.dispatchEvent('ZiroDuvViewActiveState', true)
  }
}
