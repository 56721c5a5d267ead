import { zq } from '../../app/zq'
import '../../pvp/arena/ArenaAwardItem'
import type { AwardBand } from '../../pvp/arena/ArenaAwardItem'
import { BaseWinComp } from '../../ui'

/** Shows the awards of members for their guild's place in the war. */
export class GuildWarAwardWin extends BaseWinComp<undefined> {
  override initView(): void {
    const rows = zq.cfg.get('Faction').get('Playoff').get(1)?.values ?? []
    this.updateXList(
      'listView',
      rows.map(({ rank: [first = 0, last = first], rank_award }): AwardBand => ({ rank: [first, last], rank_award })),
    )
  }
}
