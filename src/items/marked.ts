import type { ItemPair } from '../app/cfg/rows'
import { Handler } from '../app/Handler'
import { GameUtils } from '../app/items/GameUtils'
import type { ItemObject } from '../app/items/itemKinds'

/** How an award stands that is claimed by a tap on its things; a plain one is only looked at. */
export const AwardMark = { plain: 'plain', locked: 'locked', ready: 'ready', claimed: 'claimed' } as const
export type AwardMark = (typeof AwardMark)[keyof typeof AwardMark]

const READY_EFFECT = 50000001
const PRIZE_EFFECT = 50000011

/** Lets the main things of a paid offer shine. */
export function prized(things: ItemObject[]): ItemObject[] {
  for (const thing of things) {
    thing.carry({ effectId: PRIZE_EFFECT })
  }
  return things
}

/** The mark of an award that is claimed by a tap. */
export const markOf = (isReady: boolean, isClaimed: boolean): AwardMark =>
  isClaimed ? AwardMark.claimed : isReady ? AwardMark.ready : AwardMark.locked

/** Things of an award for item cells: locked, shining and ready for a tap that claims them, or ticked off. */
export function markedAward(award: readonly ItemPair[], mark: AwardMark, claim: () => void): ItemObject[] {
  const things = GameUtils.createProps(award)
  const isReady = mark === AwardMark.ready
  for (const thing of things) {
    thing.carry({
      isLock: mark === AwardMark.locked,
      getImgVisible: mark === AwardMark.claimed,
      ...(isReady
        ? { effectId: READY_EFFECT, extraHandler: Handler.create(null, claim) }
        : { removeExtraHandler: true }),
    })
  }
  return things
}
