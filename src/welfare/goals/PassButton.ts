import { zq } from '../../app/zq'
import { storage } from '../../framework'
import { type BaseViewComp, uiidOf } from '../../ui'
import { openPassOffer, passOf } from './passKinds'

/** The button that opens a pass. It plays another animation while the player can claim awards there. */
export class PassButton {
  private action = ''

  constructor(
    private readonly view: BaseViewComp,
    private readonly effect: number,
    private readonly red: number,
  ) {}

  /** Shows the button. From now on its animation follows its badge. */
  show(): void {
    this.view.bindRed(this.red, undefined, 'btnOrder')
    this.view.keepDrawn(this.call)
  }

  private readonly call = (): void => {
    const action = zq.rd.checkRedTimes(this.red) > 0 ? 'award' : 'effect'
    if (action !== this.action) {
      this.action = action
      const place = this.view.get('nodeOrder')
      zq.display.addSkeletonNode(this.effect, place, { isAutoPlay: true, loop: true, actName: action })
    }
  }
}

/**
 * Offers the pass once a day until the player has bought it, but not to newcomers. `seen`: key in the local store that
 * marks today's offer.
 */
export function offerDaily(type: number, seen: string): void {
  const { offers } = zq.guide.logic
  if (offers.mayGreet && !passOf(type).model().getBuyOrderState() && !storage.getNumber(seen)) {
    storage.set(seen, 1)
    offers.came(uiidOf(passOf(type).offer))
    openPassOffer(type)
  }
}
