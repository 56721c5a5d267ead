// Pictures of the dungeons.
import { composed, landscape, type Pictures, part } from '../drawing'
import type { IconName } from '../kit/icons'
import type { Ground, Mood } from '../kit/scenery'
import { figureFor } from '../people'
import { figure, iconOn } from '../signs'

interface Mode {
  readonly mood: Mood
  readonly ground: Ground
  /** who is met there */
  readonly who: string
}
/** the hub's cards */
const MODES: { readonly [id: string]: Mode | undefined } = {
  1001: { mood: 'dusk', ground: 'terrace', who: '12035200' },
  1002: { mood: 'jade', ground: 'terrace', who: '12013100' },
  1003: { mood: 'dusk', ground: 'terrace', who: '12000500' },
  1004: { mood: 'dawn', ground: 'clouds', who: '12055300' },
  1005: { mood: 'demon', ground: 'terrace', who: '12000700' },
  1006: { mood: 'dawn', ground: 'meadow', who: '12034100' },
  1007: { mood: 'jade', ground: 'clouds', who: '12000300' },
  1008: { mood: 'night', ground: 'clouds', who: '' },
  1009: { mood: 'dawn', ground: 'clouds', who: '12023200' },
  1010: { mood: 'dusk', ground: 'meadow', who: '12000600' },
  1011: { mood: 'dawn', ground: 'meadow', who: '12025100' },
  1012: { mood: 'demon', ground: 'clouds', who: '12000400' },
  1013: { mood: 'night', ground: 'terrace', who: '12045100' },
  1014: { mood: 'jade', ground: 'terrace', who: '12024100' },
  1015: { mood: 'dawn', ground: 'terrace', who: '12054100' },
  1016: { mood: 'demon', ground: 'terrace', who: '12033200' },
  1017: { mood: 'jade', ground: 'meadow', who: '12044100' },
  1018: { mood: 'night', ground: 'clouds', who: '12014200' },
}
const WIDTH = 332
const HEIGHT = 196
const EDGE = '<rect x="4" y="4" width="324" height="188" rx="18"'

function modeCard(id: string) {
  const { mood, ground, who } = MODES[id] ?? (MODES[1001] as Mode)
  const land = landscape(`mode${id}`, WIDTH, HEIGHT, { mood, ground, horizon: 0.74 })
  const one = who ? figure(figureFor(who), 136) : null
  return composed(WIDTH, HEIGHT, () => [
    `<clipPath id="card">${EDGE}/></clipPath><g clip-path="url(#card)">`,
    part(land, { x: 0, y: 0 }),
    one ? part(one, { x: WIDTH - 86 - one.width / 2, y: HEIGHT - 34 - 136 }) : '',
    '</g>',
    `${EDGE} fill="none" stroke="#e8b550" stroke-width="5"/>`,
  ])
}

const light = () => composed(WIDTH, HEIGHT, () => [`${EDGE} fill="#fff6c8" fill-opacity=".28"/>`])

/** the list's signs, by what its rows call them */
const SIGNS: { readonly [name: string]: IconName | undefined } = {
  ...{ fyt: 'tower', zmsy: 'mountain', dft: 'arena', kljd: 'mountain', tmtz: 'skull' },
  ...{ tgyj: 'map', ywbk: 'chestGold', yjdf: 'arena', sjzc: 'worldTree', xswb: 'forge' },
}

export const pictures: Pictures = [
  [/^copy1#mode_(\d+)$/, ([, id = '']) => modeCard(id)],
  [/^copy1#mode_press$/, () => light()],
  [
    /^copy1#img_(\w+)_([12])$/,
    ([, name = '', state]) => iconOn(state === '1' ? 'select' : 'medal', SIGNS[name] ?? 'tower', 60),
  ],
]
