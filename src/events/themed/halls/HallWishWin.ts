/*
 * Fits the shared `WishWin` to a hall. Wishes and the current choice are read from the hall's
 * draws, and a new choice goes out through its proxy.
 */
import { type Wish, WishWin } from '../../draws/wishes/WishWin'
import { HallVal } from './HallDrawModel'
import { fairyHall, type Hall, monkeyHall } from './halls'

/** Lets the player choose the partner whom the draws of a hall will bring. */
abstract class HallWishWin extends WishWin<undefined> {
  protected abstract readonly hall: Hall

  protected override get wishes(): readonly Wish[] {
    return this.hall.draws.wishes.map((key) => ({ key, thing: [key, 1] }))
  }

  protected override get current(): number | undefined {
    return this.hall.draws.get(HallVal.Keys.wish)
  }

  protected override choose(code: number): void {
    // The choice isn't stored here: `current` changes when the data of the draws does.
    this.hall.proxy.reqChooseWish({ code })
  }
}

export class DemonMonkeyFallWishSelectedWin extends HallWishWin {
  protected override readonly hall = monkeyHall
}

export class FairyDemonHallWishSelectedWin extends HallWishWin {
  protected override readonly hall = fairyHall
}
