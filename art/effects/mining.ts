import { blast, drilling, miner, picking, splinters } from '../rig/effects/mining'
import { twinkle } from '../rig/effects/signs'
import type { Effects } from '../shown'

/** the shaft: splinters, tools, items in cells, the automatic miner and its button */
export const effects: Effects = {
  51010101: { effect: splinters, tone: 'gold' },
  51010102: { effect: picking, tone: 'gold' },
  51010103: { effect: drilling, tone: 'gold' },
  51010104: { effect: blast, tone: 'fire' },
  51010106: { effect: twinkle, tone: 'gold' },
  51010107: { effect: miner, tone: 'gold' },
  51010108: { effect: twinkle, tone: 'gold' },
}
