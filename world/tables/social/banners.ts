import { modes } from '../names'

/** The texts of banners across the screen; events with lanterns have a background of their own. */
export const PrizeBanner = { usual: 900623, lanterns: 900643, risen: 901801 } as const

const WON = [900623, 900625, 900626, 900642, 900643, 900644, 900650, 900670, 900672] as const
const RISEN = [901801, 901802, 901803] as const
const marquee = (ids: readonly number[], dec: string) => ids.map((id) => ({ id, type: 1, tips_type: [2], dec }))

export const bannerTips = [
  ...marquee(WON, '恭喜{0}喜得{1}，福泽满山！'),
  ...marquee(RISEN, `恭喜{0}于${modes.tierMatch}中晋升{1}！`),
]
