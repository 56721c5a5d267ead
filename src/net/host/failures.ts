import type { Words } from '../../app/registry'
import type { Request } from '../../app/requests'
import { zq } from '../../app/zq'

/** The player has asked the host for something: when it can't be had he reads so, and his button works again. */
export function tellFailure(answer: unknown, words: keyof Words, asked?: Request): void {
  if (answer instanceof Promise) {
    answer.catch(() => {
      asked?.settle('refused')
      zq.module.toast(words, true)
    })
  }
}
