/*
 * Lists what a guild boss pays: for the fight itself, for each range of places, and for the
 * player's present place. The window joins the ranges from the guild's config with the award
 * columns of the boss's row, and hands each pair as a `Tier` to a `GuildBossAwardItem`, which
 * draws one line.
 */
import type { ItemPair } from '../../app/cfg/rows'
import { GameUtils } from '../../app/items/GameUtils'
import { models } from '../../app/registry'
import { zq } from '../../app/zq'
import { register } from '../../engine'
import { RankEnum } from '../../ranks/RankEnum'
import { BaseWinComp, XListItem } from '../../ui'
import { GuildModel } from '../GuildModel'
import { PAID_AGAIN, rangeOf } from './rules'
import type { RankRange } from './tables'

/**
 * Tiers up to this number get a medal picture instead of a text.
 */
const MEDALS = 3
/** the last place of a range without an end */
const NO_END = 9999

interface Tier {
  readonly number: number
  readonly range: RankRange
  readonly awards: readonly ItemPair[]
}

/** Shows the awards for places in the ranking of the shown boss. */
export class GuildBossAwardWin extends BaseWinComp {
  override initView(): void {
    this.keepDrawn(this.drawAwards)
  }

  private drawAwards(): void {
    const { curBossId, nowBossId } = GuildModel.ins
    const row = zq.cfg
      .get('Guild')
      .get('Boss')
      .get(curBossId || nowBossId)
    // Without a row for the boss, the window's content is left as it is.
    if (!row) {
      return
    }
    const { boss_rank } = zq.cfg.get('Guild').get('Config')
    // The range at index 0 belongs to the column `rank_award_1`, and so on. A range without awards
    // gives no tier, so `number` keeps the original position; the index in `tiers` may differ from
    // it.
    const tiers = boss_rank.flatMap((range, at): Tier[] => {
      const awards = row[`rank_award_${at + 1}`]
      return awards ? [{ number: at + 1, range, awards: models.ExploreModel.byTime(awards) }] : []
    })
    this.updateXList('listAward', GameUtils.createProps(models.ExploreModel.byTime(row.fight_award)))
    this.updateXList('list', tiers)
    this.updateLabel('labOnce', this.localized('guild.bossOnce', [PAID_AGAIN]))
    const { index = 0 } = GuildModel.ins.getBossRank(RankEnum.Tag.RankMine)
    // Place 0 means unranked and has no tier. Otherwise the tier is found by its number, as ranges
    // may have been left out.
    const own = index > 0 ? tiers.find(({ number }) => number === rangeOf(boss_rank, index)) : undefined
    this.updateLabel('labRankMy', this.localized('guild.bossPlace', [index > 0 ? index : this.localized('common.wsb')]))
    this.updateXList('listAwardMy', GameUtils.createProps(own?.awards))
  }
}

export class GuildBossAwardItem extends XListItem<Tier> {
  override dataChanged(): void {
    const { number, range, awards } = this.data
    const [first, last] = range
    const hasMedal = number <= MEDALS
    // The end value is not shown as a number: a range from 101 to 9999 is worded with 100, one
    // from 11 to 20 reads 11-20.
    const places = last >= NO_END ? this.localized('guild.bossAfter', [first - 1]) : `${first}-${last}`
    // Tier 2 uses `img_liebiao2_g9`; tiers after the third share `img_liebiao_g9`.
    this.updateImg('imgBg', `rank1#img_liebiao${hasMedal ? number : ''}_g9`)
    this.updateImg('imgRank', hasMedal ? `rank1#rank_${number}` : '')
    this.updateLabel('labRank', hasMedal ? '' : places)
    this.updateXList('listAward', GameUtils.createProps(awards))
  }
}

register('GuildBossAwardItem', GuildBossAwardItem)
