/*
 * Lets the player browse the income levels by scrolling and tells the rest of the game which one
 * is in the middle. The choice isn't stored: it is worked out from the scroll position and sent as
 * an event, when the player's own level is shown and whenever scrolling ends.
 */
import { zq } from '../../app/zq'
import { clamp, register } from '../../engine'
import { BaseViewComp, XList, XListItem } from '../../ui'
import { ExploreModel } from '../ExploreModel'

const FLIGHT = 0.25
const FARTHEST = 0.73
const OWN = { image: 'explore2#level_big', size: 34 }
const OTHER = { image: 'explore2#level_small', size: 26 }

declare module '../../app/registry' {
  interface GameEvents {
    /** level of the idle income in the middle of the list */
    ExpAwardSelectGk: number
  }
}

const levels = () => ExploreModel.ins.getCfg('Idle').keys.map(Number)

/** Lists the levels of the idle income side by side; the one in the middle is chosen. */
export class ExpAwardGk extends BaseViewComp {
  private get list(): XList | null {
    return this.get('listGk', XList)
  }

  override initShow(): void {
    const list = this.updateXList('listGk', levels())
    list?.setScollEndHandler(() => this.onScrollEnd())
    list?.setClickListener(({ index }: { index: number }) => list.scrollTo(index, FLIGHT))
    this.scheduleOnce(() => this.showOwn())
  }

  /** Scrolls the player's level to the middle. */
  showOwn(): void {
    this.list?.scrollTo(levels().indexOf(ExploreModel.ins.gain_level))
    this.tell()
  }

  private get middle(): number {
    const { list } = this
    const last = levels().length - 1
    const way = list?.getScrollMaxVal().x ?? 0
    // The scrolled share is mapped onto the indexes: with 11 levels, 230 of 500 gives 4.6, so
    // index 5. A list that can't scroll gives 0 and avoids dividing by zero.
    return way > 0 ? clamp(Math.round(((list?.getScrollNowVal().x ?? 0) / way) * last), 0, last) : 0
  }

  private tell(): void {
    const level = levels()[this.middle]
    if (level !== undefined) {
      zq.gms.dispatchEvent('ExpAwardSelectGk', level)
    }
  }

  private onScrollEnd(): void {
    this.tell()
    // A scroll may end between two levels, so the list moves on to the nearest.
    this.list?.scrollTo(this.middle)
  }
}
register('ExpAwardGk', ExpAwardGk)

export class ExpAwardGkItem extends XListItem<number> {
  /**
   * Null differs from both true and false, so the first update always sets the image and size.
   */
  private isOwn: boolean | null = null

  override dataChanged(): void {
    const { explore = 0 } = ExploreModel.ins.getCfg('Idle').get(this.data) ?? {}
    this.updateLabel('labGk', this.localized('friend.jiesuoguanqia', [explore]))
  }

  override lateUpdate(dt: number): void {
    super.lateUpdate(dt)
    const isOwn = this.data === ExploreModel.ins.gain_level
    if (isOwn !== this.isOwn) {
      this.isOwn = isOwn
      const { image, size } = isOwn ? OWN : OTHER
      this.updateImg('imgGk', image)
      this.updateLabel('labGk', { size })
    }
    const view = this.list?.node
    if (view) {
      const distance = Math.abs(this.node.worldPosition.x - view.worldPosition.x)
      // An item a tenth of the list's width from the middle gets scale 0.9; past 0.27 it stays at
      // 0.73.
      this.get('body')?.setScale(clamp(1 - distance / view.width, FARTHEST, 1))
    }
  }
}
register('ExpAwardGkItem', ExpAwardGkItem)
