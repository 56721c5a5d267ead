// What festivals play: red packets that fall, and skins that are for sale.
import { skinIcons } from '../features/skinSales'
import { figureFor } from '../people'
import { coinRain, fallingPacket, risingLanterns } from '../rig/effects/redPackets'
import { faceInRing, unveil } from '../rig/effects/unveil'
import type { Effects } from '../shown'

export const effects: Effects = {
  // packets, and what moves behind them
  51060901: { effect: fallingPacket, tone: 'gold' },
  51060902: { effect: coinRain, tone: 'gold' },
  51060903: { effect: risingLanterns, tone: 'fire' },
  // paintings that unroll before a skin is seen, and faces in place of icons
  51000311: { effect: unveil, tone: 'fire' },
  51000312: { effect: unveil, tone: 'violet' },
  51000313: { effect: unveil, tone: 'gold' },
  ...Object.fromEntries(
    skinIcons().map(([id, skin]) => [id, { effect: faceInRing(figureFor(skin)), tone: 'sky' }] as const),
  ),
}
