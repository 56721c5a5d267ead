// Limited-time rankings: their scenery, titles and tabs.
import { eventKind } from '../../src/app/events/rules'
import { composed, type Draw, type Drawing, landscape, type Pictures, part } from '../drawing'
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

/** recurring rankings and that of the tower, by number */
const LOOKS: { readonly [ranking: string]: Look } = {
  34: { words: '孵化榜', mood: 'dusk', sign: 'eggFire' },
  35: { words: '仙灵榜', mood: 'night', sign: 'spirit' },
  36: { words: '宝树榜', mood: 'jade', sign: 'worldTree' },
  53: { words: '藏宝榜', mood: 'dusk', sign: 'chestGold' },
  56: { words: '寻仙榜', mood: 'dawn', sign: 'lotus' },
  61: { words: '灵玉榜', mood: 'jade', sign: 'immortalJade' },
  21: { words: '登塔榜', mood: 'dawn', sign: 'tower' },
}
/** rankings of events, by the event's id */
const EVENTS: { readonly [event: string]: Look } = {
  602701: { words: '灯会夺魁', mood: 'night', sign: 'paperLantern' },
  1102701: { words: '镇魔榜', mood: 'dusk', sign: 'skull' },
  302701: { words: '九霄夺宝', mood: 'jade', sign: 'chestGold' },
  2503301: { words: '本周论道', mood: 'dawn', sign: 'ranking' },
}

function lookOf(ranking = ''): Look {
  const look = LOOKS[ranking] ?? EVENTS[ranking]
  if (!look) {
    throw new Error(`art/features/races.ts has no look for the ranking ${ranking}`)
  }
  return look
}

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

const ground: Draw = ([, ranking]) => scenery(lookOf(ranking))
const heading: Draw = ([, ranking]) => title(lookOf(ranking).words, 50)
const eventsOf = (kind: number) => Object.keys(EVENTS).filter((event) => eventKind(Number(event)) === kind)
const RECURRING = Object.keys(LOOKS)

export const pictures: Pictures = [
  [/^yunying27_0#bg_(\d+)$/, ground, eventsOf(27)],
  [/^yunying27_0#title_(\d+)$/, heading, eventsOf(27)],
  [/^yunying33_0#bg_(\d+)$/, ground, [...RECURRING, ...eventsOf(33)]],
  [/^yunying33_0#title_(\d+)$/, heading, [...RECURRING, ...eventsOf(33)]],
  [
    /^welfare_zh#icon_paihang(\d+)_([12])$/,
    ([, ranking, look]) => {
      const { words, sign } = lookOf(ranking)
      return eventTab(words, sign, look === '1')
    },
    RECURRING,
  ],
]
