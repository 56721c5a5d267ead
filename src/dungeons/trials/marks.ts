// Marks on the map of a chapter: strongholds, and boxes for stars.
import { Claim } from '../../app/claims'
import { register } from '../../engine'
import { XListItem } from '../../ui'
import { STARS, STRONGHOLDS } from './stars'

export interface Stronghold {
  /**
   * From 1 to 9; the last one gets the palace icon.
   */
  readonly cid: number
  readonly stars: number
  readonly isOpen: boolean
  readonly isChosen: boolean
}

export class StrongholdMark extends XListItem<Stronghold> {
  override dataChanged(): void {
    const { cid, stars, isOpen, isChosen } = this.data
    const kind = cid === STRONGHOLDS ? 'palace' : 'fort'
    // An open first stronghold gives nine1#fort_1, a closed ninth one nine1#palace_0.
    this.updateImg('imgIcon', `nine1#${kind}_${isOpen ? 1 : 0}`)
    this.setShown('imgLock', !isOpen)
    this.setShown('imgChosen', isChosen)
    // A closed stronghold hides its star images altogether; an open one with no stars shows three
    // empty ones.
    for (const star of STARS) {
      this.setShown(`imgStar${star}`, isOpen)
      this.updateImg(`imgStar${star}`, star <= stars ? 'skin#star' : 'skin#starEmpty')
    }
  }
}

export interface StarBox {
  readonly needed: number
  readonly state: Claim
}

export class StarBoxMark extends XListItem<StarBox> {
  override dataChanged(): void {
    const { needed, state } = this.data
    this.updateLabel('labNeeded', needed)
    // Pending and ready awards share the closed chest, so the red mark below is what tells them
    // apart.
    this.updateImg('imgBox', state === Claim.claimed ? 'icon#chestOpen' : 'icon#chestGold')
    this.showRed(state === Claim.ready)
  }
}

register('StrongholdMark', StrongholdMark)
register('StarBoxMark', StarBoxMark)
