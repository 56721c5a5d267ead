// Effects of festivals: falling red packets, and skins for sale.
import { skinIcons } from '../features/skinSales'
import { figureFor } from '../people'
import { coinRain, fallingPacket, risingLanterns } from '../rig/effects/redPackets'
import { faceInRing, unveil } from '../rig/effects/unveil'
import type { Effects } from '../shown'
import { portrait } from '../signs'

const inRing = (skin: number) => faceInRing((size) => portrait(figureFor(skin), size))

export const effects: Effects = {
  // red packets, and the effects behind them
  51060901: { effect: fallingPacket, tone: 'gold' },
  51060902: { effect: coinRain, tone: 'gold' },
  51060903: { effect: risingLanterns, tone: 'fire' },
  // paintings that unroll in front of a skin, and faces in place of icons
  51000311: { effect: unveil, tone: 'fire' },
  51000312: { effect: unveil, tone: 'violet' },
  51000313: { effect: unveil, tone: 'gold' },
  ...Object.fromEntries(skinIcons().map(([id, skin]) => [id, { effect: inRing(skin), tone: 'sky' }] as const)),
}
