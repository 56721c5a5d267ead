import { UIID } from '../../app/registry'
import { StorageKey } from '../../app/StorageKey'
import { zq } from '../../app/zq'
import { storage } from '../../framework'
import type { PassOffer } from './PrivilegeBuyWin'
import { StageTrackModel } from './StageTrackModel'

interface Offers {
  /** progress at which a pass is offered */
  readonly at: 'recommended_1' | 'recommended_2'
  /** beginning of the storage keys that mark an offer as shown */
  readonly key: 'Privilege1Push' | 'Privilege2Push'
  /** waited after the progress */
  readonly seconds: number
}

/** Holds a track whose pass is offered in a window when the player reaches certain levels. */
export abstract class OfferingTrackModel extends StageTrackModel {
  protected abstract readonly offers: Offers

  checkPushPop(): void {
    zq.timer.scheduleOnce(() => this.offerNext(), this.offers.seconds)
  }

  private offerNext(): void {
    const { at, key } = this.offers
    const keyOf = (level: number) => `${StorageKey[key]}_${level}`
    const reached = this.getConfigByKey(at)?.filter((level) => this.hasReached(level)) ?? []
    if (reached.some((level) => !storage.getNumber(keyOf(level))) && zq.guide.logic.offers.mayCome()) {
      this.pushPop()
      // all reached levels are marked: on a new device none is, and the player should get a single offer
      for (const level of reached) {
        storage.set(keyOf(level), 1)
      }
    }
  }

  /** Hook: whether the pass of the stage may be offered. */
  protected isOffered(stage: number): boolean {
    return this.isStageOpen(stage)
  }

  pushPop(): void {
    const stage = this.getPrivilegeKeys().find(
      (one) => this.isOffered(one) && this.getPrivilegeOpen(one) && !this.isBought(one),
    )
    const charge_id = stage && this.getPass(stage)
    if (charge_id) {
      const { atOnce, inAll } = this.summaryOf(stage)
      const { index } = this.ladder
      this.offer({ index, cid: 1, state: stage, charge_id, free_award: atOnce, pay_award: inAll, isPush: true })
    }
  }

  protected offer(pass: PassOffer): void {
    zq.module.open(UIID.PrivilegeBuy2Win, pass)
  }
}
