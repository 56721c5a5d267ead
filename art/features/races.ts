// Limited-time rankings: their scenery, titles and tabs.
import { composed, type Drawing, landscape, type Pictures, part } from '../drawing'
import { eventTab } from '../events'
import type { IconName } from '../kit/icons'
import { defs, radial, times } from '../kit/svg'
import { title } from '../signs'

type Mood = 'dawn' | 'jade' | 'dusk' | 'night'

interface Look {
  readonly words: string
  readonly mood: Mood
  readonly sign: IconName
}

/** by the number of the ranking */
const LOOKS: { readonly [ranking: string]: Look } = {
  34: { words: '孵化榜', mood: 'dusk', sign: 'eggFire' },
  35: { words: '仙灵榜', mood: 'night', sign: 'spirit' },
  36: { words: '宝树榜', mood: 'jade', sign: 'worldTree' },
  53: { words: '藏宝榜', mood: 'dusk', sign: 'chestGold' },
  56: { words: '寻仙榜', mood: 'dawn', sign: 'lotus' },
  61: { words: '灵玉榜', mood: 'jade', sign: 'immortalJade' },
  21: { words: '登塔榜', mood: 'dawn', sign: 'tower' },
}
/** rankings of draws and fights, by their events */
const RUSHES: { readonly [look: string]: Look } = {
  602701: { words: '灯会夺魁', mood: 'night', sign: 'paperLantern' },
  1102701: { words: '镇魔榜', mood: 'dusk', sign: 'skull' },
  302701: { words: '九霄夺宝', mood: 'jade', sign: 'chestGold' },
}
const WEEK: Look = { words: '本周论道', mood: 'dawn', sign: 'ranking' }
const lookOf = (kind: string, number: string): Look => (kind === '27' ? RUSHES : LOOKS)[number] ?? WEEK

const [WIDTH, HEIGHT] = [720, 366] as const

/** Draws the scenery with light on the winner's place. */
function scenery({ words, mood }: Look): Drawing {
  const land = landscape(`race ${words}`, WIDTH, HEIGHT, { mood, ground: 'clouds', horizon: 0.68 })
  const ray = (at: number) => {
    const [x, wide] = [360 + (at - 2) * 150, 34 + 10 * (at % 2)]
    return `<path d="M360 -60L${x - wide} ${HEIGHT}H${x + wide}Z" fill="#fff3c4" opacity=".1"/>`
  }
  return composed(WIDTH, HEIGHT, () => [
    defs(radial('crown', ['#fff0b855', '#fff0b800'])),
    part(land, { x: 0, y: 0 }),
    times(5, ray),
    '<ellipse cx="360" cy="210" rx="250" ry="170" fill="url(#crown)"/>',
  ])
}

export const names = Object.keys(LOOKS).flatMap((number) => [
  `yunying33_0#bg_${number}`,
  `yunying33_0#title_${number}`,
  `welfare_zh#icon_paihang${number}_1`,
  `welfare_zh#icon_paihang${number}_2`,
])

export const pictures: Pictures = [
  [/^yunying(27|33)_0#bg_(\d+)$/, ([, kind = '', number = '']) => scenery(lookOf(kind, number))],
  [/^yunying(27|33)_0#title_(\d+)$/, ([, kind = '', number = '']) => title(lookOf(kind, number).words, 50)],
  [
    /^welfare_zh#icon_paihang(\d+)_([12])$/,
    ([, number = '', look]) => {
      const { words, sign } = LOOKS[number] ?? WEEK
      return eventTab(words, sign, look === '1')
    },
  ],
]
