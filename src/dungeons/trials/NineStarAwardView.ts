/*
 * Lists the star awards of one chapter, where a row either claims or leads to the map. The window
 * builds the rows from the Nine tables when it opens, and each row asks NineTrialsModel for its
 * state by chapter and award number. ShowNineChaperView, sent by a row that is not ready, also
 * closes this window.
 */
import type { ItemPair } from '../../app/cfg/rows'
import { Claim } from '../../app/claims'
import { GameUtils } from '../../app/items/GameUtils'
import { zq } from '../../app/zq'
import { register } from '../../engine'
import { BaseWinComp, ClaimButton, claimOf, XListItem } from '../../ui'
import { NineTrialsModel } from './NineTrialsModel'
import { ALL_STARS, STARS, USUAL } from './stars'

interface StarAward {
  readonly chaperId: number
  /** 1 to 3 */
  readonly award: number
  readonly needed: number
  readonly things: readonly ItemPair[]
}

/** Shows the awards for a chapter's stars. */
export class NineStarAwardView extends BaseWinComp<{ readonly chaperId: number }> {
  override initEvents(): void {
    this.addEvent('ShowNineChaperView', () => this.close())
  }

  override initView(): void {
    const { chaperId } = this._vdata
    const row = zq.cfg.get('Nine').get('Chapter').get(chaperId)
    this.updateLabel('labTitle', row?.name ?? '')
    const awards = STARS.map((award): StarAward => {
      // Awards count from 1, the array from 0. Without star_require the usual 9, 18 and 27 apply,
      // so award 2 needs 18 stars.
      const needed = (row?.star_require ?? USUAL.forAwards)[award - 1] ?? ALL_STARS
      return { chaperId, award, needed, things: row?.[`star_award_${award}`] ?? [] }
    })
    this.updateXList('listView', awards)
  }
}

export class NideChapterAwardListItem extends XListItem<StarAward> {
  /**
   * Worked out at each access, so a press acts on the present state and not on the one last drawn.
   * An award without an entry counts as pending.
   */
  private get state(): Claim {
    const { chaperId, award } = this.data
    return NineTrialsModel.ins.getChaperAwardState(chaperId)[award - 1] ?? Claim.pending
  }

  override initEvents(): void {
    this.setOnClickButton('btnGet', this.onButton)
  }

  override dataChanged(): void {
    const { needed, things } = this.data
    const { state } = this
    this.updateLabel('labNeeded', this.localized('nineBattle.needed', [needed]))
    this.updateXList('listAward', GameUtils.createProps(things))
    this.get('btnGet', ClaimButton, { state: claimOf(state === Claim.ready, state === Claim.claimed) })
  }

  private onButton(): void {
    const { chaperId } = this.data
    if (this.state === Claim.ready) {
      // The request names the chapter but not the award of this row.
      zq.proxy.main.reqJctjStarAward(chaperId, 0)
    } else {
      zq.gms.dispatchEvent('ShowNineChaperView', { chaperId })
    }
  }
}

register('NideChapterAwardListItem', NideChapterAwardListItem)
