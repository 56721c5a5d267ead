import type { ItemPair } from '../../app/cfg/rows'
import { GameUtils } from '../../app/items/GameUtils'
import { register } from '../../engine'
import { bandText } from '../../ranks/marks'
import { BaseItem, XListItem } from '../../ui'

/** A range of places with their awards; a single place has no second number, or the same one twice. */
export interface AwardBand {
  readonly rank: readonly number[]
  readonly rank_award: readonly ItemPair[]
}

const SHOWN = 4
const MEDALS = 3

/** Shows the awards for a range of places; without a place, only the awards. */
export class ArenaAwardItem extends XListItem<AwardBand | undefined> {
  override dataChanged(): void {
    const { rank = [], rank_award = [] } = this.data ?? {}
    const [from = 0, to] = rank
    const isRanked = from > 0
    const hasMedal = isRanked && from <= MEDALS && from === to
    this.setShown('labNull', !isRanked)
    this.setShown('awardNode', isRanked)
    this.setShown('rank_icon', hasMedal)
    this.updateImg('rank_icon', hasMedal ? `rank1#rank_${from}` : '')
    this.setShown('img_zsdi', isRanked && !hasMedal)
    this.updateLabel('lab_rankl', bandText(rank))
    for (let at = 0; at < SHOWN; at++) {
      const award = rank_award[at]
      this.setShown(`item${at}`, !!award)
      if (award) {
        this.get(`item${at}`, BaseItem, { data: GameUtils.createOneProp(award) })
      }
    }
  }
}

register('ArenaAwardItem', ArenaAwardItem)
