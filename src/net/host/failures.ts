import type { Words } from '../../app/registry'
import type { Request } from '../../app/requests'
import { zq } from '../../app/zq'

/** Tells the player that the host has failed to do what he asked for, and frees his button. */
export function tellFailure(answer: unknown, words: keyof Words, asked?: Request): void {
  if (answer instanceof Promise) {
    answer.catch(() => {
      asked?.settle('refused')
      zq.module.toast(words, true)
    })
  }
}
