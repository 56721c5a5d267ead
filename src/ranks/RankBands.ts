/*
 * A subclass supplies the bands through entries; the window lists them and picks out the player's
 * own, while RankBandItem draws each row.
 */
import type { ItemPair } from '../app/cfg/rows'
import { GameUtils } from '../app/items/GameUtils'
import { register } from '../engine'
import { BaseWinComp, XListItem } from '../ui'
import { bandText, showPlace } from './marks'

export type Band = readonly [from: number, to: number]
export interface BandEntry {
  readonly band: Band
  readonly awards: readonly ItemPair[]
}

const MEDALS = 3

/** Lists the awards for each band of places, and those for the player's own place. */
export abstract class RankBandsWin<Data extends { readonly my_rank: number }> extends BaseWinComp<Data> {
  protected abstract entries(): readonly BandEntry[]

  /**
   * Both ends of a band belong to it. Where bands overlap, the last match wins: with [1, 10] and
   * [5, 5], place 5 gets the second. No match gives undefined.
   */
  protected ownEntry(entries: readonly BandEntry[], place: number): BandEntry | undefined {
    return entries.filter(({ band: [from, to] }) => from <= place && place <= to).at(-1)
  }

  override initView(): void {
    const { my_rank } = this._vdata
    const entries = this.entries()
    this.updateXList('listView', entries)
    const own = this.ownEntry(entries, my_rank)
    this.updateXList('myAward', GameUtils.createProps(own?.awards, 0))
    showPlace(this, my_rank, 'labMyRank', 'imgMyRank')
    // Has to follow showPlace, which writes to the same label.
    if (my_rank === 0) {
      this.updateLabel('labMyRank', this.localized('rank.not_rank'))
    }
  }
}

/** A band of places with its awards. */
export class RankBandItem extends XListItem<BandEntry> {
  override dataChanged(): void {
    const { band, awards } = this.data
    showPlace(this, band[0])
    // Beyond the third place the label shows the whole band, not just its first place.
    if (band[0] > MEDALS) {
      this.updateLabel('labRank', bandText(band))
    }
    this.updateXList('listAward', GameUtils.createProps(awards, 0))
  }
}

register('RankBandItem', RankBandItem)
