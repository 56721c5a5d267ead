import type { ItemPair } from '../../app/cfg/rows'
import { zq } from '../../app/zq'
import { storage } from '../../framework'
import { type BaseViewComp, uiidOf } from '../../ui'
import { openPassOffer, passOf } from './passKinds'

/** The data of the window that sells a pass. */
export interface OrderOffer {
  readonly charge_id: number
  readonly free_award: readonly ItemPair[]
  readonly pay_award: readonly ItemPair[]
  /** its event may end while the window stands open */
  readonly isOver?: () => boolean
}

/** The button that leads to a pass: it calls while something can be claimed there. */
export class PassButton {
  private action = ''

  constructor(
    private readonly view: BaseViewComp,
    private readonly effect: number,
    private readonly red: number,
  ) {}

  /** From now on it follows its badge, which is lit a little later than what it stands for changes. */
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

/** Offers the pass once a day, until it is bought, but to no newcomer; `seen`: where the local store keeps that. */
export function offerDaily(type: number, seen: string): void {
  const { offers } = zq.guide.logic
  if (offers.mayGreet && !passOf(type).model().getBuyOrderState() && !storage.getNumber(seen)) {
    storage.set(seen, 1)
    offers.came(uiidOf(passOf(type).offer))
    openPassOffer(type)
  }
}
