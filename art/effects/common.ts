import { fieryEdge, menace, shock, warning } from '../rig/effects/boss'
import { charm } from '../rig/effects/charms'
import { curtain } from '../rig/effects/curtain'
import { halo } from '../rig/effects/fights'
import { finger, gleam, goodsFlag, lookHere, ripple, tabSpark, twinkle } from '../rig/effects/signs'
import { cloudRide } from '../rig/effects/travel'
import { type Effects, of, PRIZE } from '../shown'

/** prizes, marks and lights of many screens */
export const effects: Effects = {
  50000001: PRIZE,
  50000003: { effect: ripple, tone: 'gold' },
  50000008: { effect: gleam, tone: 'gold' },
  50000005: PRIZE,
  50000009: PRIZE,
  50000010: { effect: tabSpark, tone: 'gold' },
  50000011: PRIZE,
  // flags of recommended goods and of good value, and the benefits of a VIP level
  50000013: { effect: goodsFlag('必买', '#a6242a') },
  50000014: { effect: goodsFlag('超值', '#c9542a') },
  50000015: { effect: twinkle, tone: 'gold' },
  50000016: { effect: twinkle, tone: 'gold' },
  50000017: { effect: twinkle, tone: 'gold' },
  51000020: { effect: twinkle, tone: 'gold' },
  51000018: { effect: curtain, detail: 0.75 },
  51000202: { effect: finger, tone: 'gold' },
  51000203: { effect: lookHere, tone: 'gold' },
  51000342: of('burst', 'fire'),
  51000344: of('burst', 'gold'),
  51000351: PRIZE,
  // around the guard of a floor in the law trial
  51001801: { effect: menace, tone: 'violet' },
  51001007: of('burst', 'gold'),
  51000907: { effect: twinkle, tone: 'gold' },
  // a rising spirit, and a new essence
  51000918: of('levelUp', 'gold'),
  51000919: of('burst', 'gold'),
  51001034: { effect: fieryEdge(true), tone: 'fire' },
  51001035: { effect: fieryEdge(false), tone: 'fire' },
  // around the face of a boss
  51001036: { effect: menace, tone: 'fire' },
  51001038: { effect: warning, tone: 'fire' },
  51001039: { effect: shock, tone: 'fire' },
  51001042: { effect: twinkle, tone: 'gold' },
  51001048: { effect: cloudRide, tone: 'sky' },
  51001026: { effect: twinkle, tone: 'gold' },
  51001043: { effect: halo, tone: 'gold' },
  51001068: { effect: twinkle, tone: 'gold' },
  51001070: { effect: twinkle, tone: 'gold' },
  51001072: { effect: twinkle, tone: 'gold' },
  51001073: { effect: halo, tone: 'gold' },
  // charms of the idle battle
  51009001: { effect: charm('火'), tone: 'fire' },
  51009002: { effect: charm('雷'), tone: 'violet' },
  51009003: { effect: charm('冰'), tone: 'sky' },
  // awakened skills
  51001074: { effect: twinkle, tone: 'gold' },
  51003008: { effect: twinkle, tone: 'gold' },
  51003009: { effect: twinkle, tone: 'gold' },
  // item cells, by quality
  ...Object.fromEntries(
    [1, 2, 3, 4, 5, 6, 7].map((quality) => [51020100 + quality, { effect: twinkle, tone: 'gold' }]),
  ),
  // souls: a wish that is due, washing, a forge, and a new skill by quality
  51000016: { effect: twinkle, tone: 'gold' },
  51000360: { effect: halo, tone: 'gold' },
  ...Object.fromEntries(
    [0, 1, 2, 3, 4, 5, 6].flatMap((quality) => [
      [51040200 + quality, of('burst', quality < 3 ? 'sky' : 'fire')],
      [51040300 + quality, { effect: gleam, tone: 'gold' }],
    ]),
  ),
  // handbook: a raised entry, and entries with a claimable award
  51005101: of('burst', 'gold'),
  51005102: { effect: twinkle, tone: 'gold' },
  51005103: { effect: twinkle, tone: 'gold' },
  51005106: PRIZE,
  51005202: of('burst', 'gold'),
  51005204: of('rays', 'gold'),
  51005208: of('burst', 'gold'),
  51005209: of('levelUp', 'gold'),
  51005210: of('levelUp', 'gold'),
  // bonds, by the number of partners
  51005214: {
    effect: { ...twinkle, names: [2, 3, 4].flatMap((size) => [`award${size}`, `idle${size}`]) },
    tone: 'gold',
  },
  // the forge of artifacts: waiting, finished, and after a success
  51000910: { effect: { ...twinkle, names: ['idle2', 'idle1', 'award2'] }, tone: 'gold' },
  51005211: { effect: gleam, tone: 'gold' },
  // partners of creation, and partners that are presented
  51005218: { effect: halo, tone: 'gold' },
  51005219: { effect: halo, tone: 'violet' },
  51005220: { effect: halo, tone: 'gold' },
  51005221: { effect: halo, tone: 'fire' },
}
