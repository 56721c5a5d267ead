import type { ItemPair } from '../../app/cfg/rows'
import { GameUtils } from '../../app/items/GameUtils'
import { ComBuyButton, XListItem } from '../../ui'
import type { FloorRow } from './LadderModel'
import type { Floor } from './LadderPage'
import { playUnlock } from './unlocking'

/** The content of a floor's button. */
export interface Offer {
  readonly words: string
  /** a challenge is yellow, a sweep green */
  readonly isFight?: boolean
  readonly costs?: readonly ItemPair[]
  readonly isRed?: boolean
  readonly isOff?: boolean
}

/** A floor: won, to be swept, to be fought next, or still out of reach. */
export abstract class LadderItem<Row extends FloorRow = FloorRow> extends XListItem<Floor<Row>> {
  protected abstract showAwards(isPassed: boolean): void
  /** the button for the next floor, and for the highest won one */
  protected abstract offer(isNext: boolean): Offer
  protected abstract fight(): void
  protected abstract sweep(): void
  /** a note beside the button */
  protected abstract note(isPassed: boolean, isOffered: boolean): string

  override initEvents(): void {
    this.setOnClickButton('btnGo', () => (this.isNext ? this.fight() : this.sweep()))
  }

  protected get progress(): number {
    const { page } = this.data
    return page.model.progressOf(page.ladder)
  }

  protected get isNext(): boolean {
    return this.data.row.id === this.progress + 1
  }

  override dataChanged(): void {
    const { row, page } = this.data
    const { progress, isNext } = this
    const isPassed = progress >= row.id
    this.updateLabel('labIndex', this.localized('copy.ceng', [(this.listId ?? 0) + 1]))
    this.showAwards(isPassed)
    this.setShown('icon_received12', progress > row.id)
    const isLocked = progress < row.id - 1
    this.setShown('imgLock', isLocked)
    this.setShown('imgLock2', isLocked)
    // pictures in the soft end of the list would shine through each other
    this.setShown('imgBg', !isLocked)
    const isOffered = isNext || row.id === progress
    const isUnlocking = isNext && page.unlocks
    this.setShown('btnGo', isOffered && !isUnlocking)
    this.get('effect')?.destroyAllChildren()
    this.updateRichText('freeTimesTxt', isUnlocking ? '' : this.note(isPassed, isOffered))
    if (isUnlocking) {
      playUnlock(this, 'effect', () => {
        page.unlocks = false
        page.drawContents()
      })
    } else if (isOffered) {
      this.showOffer(this.offer(isNext))
    }
  }

  private showOffer({ words, isFight, costs, isRed, isOff }: Offer): void {
    this.get('btnGo', ComBuyButton)
      ?.setCost(costs)
      .setActionText(words)
      .setBgImg(ComBuyButton.BgTypes[isFight ? 'Small_Yellow' : 'Small_Green'])
      .setClickEnable(!isOff, isOff)
      .showRed(!!isRed)
  }

  protected showThings(...lists: readonly (readonly ItemPair[] | undefined)[]): void {
    this.updateXList(
      'rlist',
      lists.flatMap((list) => GameUtils.createProps(list ?? [])),
    )
  }
}
