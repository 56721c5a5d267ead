/*
 * Fills the feast by a command, then opens its page on each tab; undefined gives the first.
 */
import { Ask } from '../../../proto'
import { zq } from '../../app/zq'
import type { Samples } from '../../samples'

export const samples: Samples = {
  ImmortalsActPage: () => {
    zq.net.sendMsg(Ask.gmCommand, { command: 'immortals 260 160' })
    return [undefined, { tabIdx: 1 }, { tabIdx: 2 }]
  },
}
