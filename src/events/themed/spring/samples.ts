import { Ask } from '../../../../proto'
import { zq } from '../../../app/zq'
import type { Samples } from '../../../samples'

const SPRING = 601701
const [DRAW, CLAIM] = [1, 2]

/** Takes part in the feast: some prizes are used up, and the first target is claimed. */
function feasted(): void {
  for (const [action, key] of [
    [DRAW, 100],
    [CLAIM, 1],
  ]) {
    zq.net.sendMsg(Ask.eventAction, { id: SPRING, action, key } as never)
  }
}

export const samples: Samples = {
  YunyingPage: () => {
    feasted()
    return [{ bigId: 6, actId: SPRING }]
  },
}
