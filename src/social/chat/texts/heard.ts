import { zq } from '../../../app/zq'
import type { BaseViewComp } from '../../../ui'
import { ChatModel } from '../ChatModel'

/** seconds after which a line without an answer counts as lost */
const LATE = 15

/**
 * For a connection that broke after a line was sent, with the text back in the input: when the next login brings the line as
 * sent, `forget` clears the text.
 */
export function onceHeard(view: BaseViewComp, words: string, forget: () => void): void {
  const since = zq.timer.getServerTime() - LATE
  view.onceToldAnew(() => ChatModel.ins.hasSaid(words, since) && forget())
}
