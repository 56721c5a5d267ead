/*
 * Draws the award table of one ranking, with the player's own place and the awards for it. The
 * ranking type in the view data picks an entry of `PLACES`, which gathers rows, place and texts
 * from the right model. `drawPlaces` then treats all rankings alike, and each row draws its place
 * and awards by itself.
 */
import type { ItemPair } from '../../app/cfg/rows'
import { GameUtils } from '../../app/items/GameUtils'
import { models } from '../../app/registry'
import { register } from '../../engine'
import type { PlaceAwardRow } from '../../ranks/placeAwards'
import { RankEnum } from '../../ranks/RankEnum'
import { BaseItem, BaseWinComp, coloured, XListItem } from '../../ui'
import { AncientGodModel } from './AncientGodModel'
import { AncientGodYJModel, Ranked } from './AncientGodYJModel'

const { AncientGod, AncientGodYJPerson, AncientGodYJGuild } = RankEnum.Type
const MEDALS = 3
/** the last place of a range without an end */
const LAST_PLACE = 10_000
/**
 * A row has three award slots; awards beyond the third are not drawn.
 */
const SLOTS = [0, 1, 2] as const

interface Places {
  readonly rows: readonly PlaceAwardRow[]
  /**
   * 0 while the player or guild has no place.
   */
  readonly own: number
  readonly awards: readonly ItemPair[]
  /** time at which the awards are given */
  readonly at: string
  /**
   * Key of the text that takes the place and the time, in this order.
   */
  readonly words: string
}

function ofSeason(kind: number): Places {
  const { ins } = AncientGodYJModel
  const own = ins.getRank(kind)
  const words = 'copy.paimingyulanmiaoshu1'
  return { rows: ins.getRankConfig(kind), own, awards: ins.getRankAwards(own, kind), at: '00:00', words }
}

/**
 * The entries are functions, so the models are read at each drawing and not when the module loads.
 * An unknown type has no entry, and the window then draws nothing.
 */
const PLACES: { readonly [type: number]: (() => Places) | undefined } = {
  [AncientGod]() {
    const { ins } = AncientGodModel
    const { rank: own } = ins
    return {
      rows: ins.getRankConfig(),
      own,
      awards: ins.getRankAwards(),
      at: '23:55',
      words: 'copy.paimingyulanmiaoshu',
    }
  },
  [AncientGodYJPerson]: () => ofSeason(Ranked.persons),
  [AncientGodYJGuild]: () => ofSeason(Ranked.guilds),
}

/** Shows the awards for places in the damage ranking of a god. */
export class AncientGodRankWin extends BaseWinComp<number> {
  override initView(): void {
    this.keepDrawn(this.drawPlaces)
  }

  private drawPlaces(): void {
    const places = PLACES[this._vdata]?.()
    if (!places) {
      return
    }
    const { rows, own, awards, at, words } = places
    // Place 0 is replaced by a localized text instead of appearing as a number.
    const place = own > 0 ? own : this.localized('common.wsb')
    this.updateXList('rankList', rows)
    const text = this.localized(words, [place, coloured(at, '016E03')])
    this.updateRichText('labMyRank', `<color=#4D3528>${text}</color>`)
    this.updateXList('awardList', GameUtils.createProps(awards))
    this.setShown('labNone', awards.length === 0)
  }
}

/** A place or a range of places, with the awards. */
export class AncientGodRankItem extends XListItem<PlaceAwardRow> {
  override dataChanged(): void {
    const { rank, rank_award } = this.data
    // `rank` holds one place or the two ends of a range: [2] is second place, [4, 10] is places 4
    // to 10.
    const [first = 0, last] = rank
    // Only a single place from 1 to 3 gets a medal; a range starting at 1 is written as text.
    const hasMedal = last === undefined && first <= MEDALS
    this.setShown('imgRank', hasMedal)
    this.setShown('labRank', !hasMedal)
    this.updateImg('imgRank', hasMedal ? `rank1#rank_${first}` : '')
    // Place 2 gives `rank1#img_liebiao2_g9`; a row without a medal gives `rank1#img_liebiao_g9`.
    this.updateImg('imgBg', `rank1#img_liebiao${hasMedal ? first : ''}_g9`)
    this.updateLabel('labRank', last === undefined ? first : last > LAST_PLACE ? `${first}+` : `${first}-${last}`)
    const things = GameUtils.createProps(models.ExploreModel.byTime(rank_award))
    // Unused slots are hidden and given null: with two awards, `item2` is cleared so that a reused
    // row keeps no old award.
    for (const slot of SLOTS) {
      this.setShown(`item${slot}`, slot < things.length)
      this.get(`item${slot}`, BaseItem, { data: things[slot] ?? null })
    }
  }
}

register('AncientGodRankItem', AncientGodRankItem)
