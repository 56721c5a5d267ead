import { zq } from '../../../app/zq'
import type { BaseViewComp } from '../../../ui'
import { ChatModel } from '../ChatModel'

/** seconds after which a line that stays silent is known to be gone */
const LATE = 15

/**
 * The line broke behind the player's words, and he has them before him again. If the next login brings them as heard, he
 * needn't say them twice.
 */
export function onceHeard(view: BaseViewComp, words: string, forget: () => void): void {
  const since = zq.timer.getServerTime() - LATE
  view.onceToldAnew(() => ChatModel.ins.hasSaid(words, since) && forget())
}
