// Makes a short motif for each partner and companion: skills choose its instruments, the name its tones.
import { fairyDesigns } from '../../world/tables/companions/designs/fairies'
import { matrixDesigns } from '../../world/tables/companions/designs/matrices'
import { powerDesigns } from '../../world/tables/companions/designs/powers'
import type { SupportKind } from '../../world/tables/companions/supportKinds'
import { roster } from '../../world/tables/partners/roster'
import { pick, type Random, randomFrom } from '../kit/svg'
import type { Effect } from './effects'
import type { Player } from './instruments'
import { SCALE } from './scale'

/** the leading instrument, the one that joins at the end, and the octave */
type Band = readonly [lead: Player, second: Player, octave: number]

/** warrior, shield, master, healer, assassin */
const OF_CLASSES: readonly Band[] = [
  ['horns', 'drums', -1],
  ['bows', 'kettle', -1],
  ['dulcimer', 'celesta', 0],
  ['bamboo', 'harp', 0],
  ['lute', 'block', 0],
]

const OF_KINDS: { readonly [Kind in SupportKind]: Band } = {
  petals: ['zither', 'chimes', 0],
  lance: ['lute', 'drums', 0],
  rain: ['dulcimer', 'harp', 0],
  frost: ['celesta', 'chimes', 1],
  venom: ['fiddle', 'plucks', 0],
  blaze: ['horns', 'drums', 0],
  mend: ['flute', 'harp', 0],
  spring: ['bamboo', 'harp', 0],
  veil: ['harp', 'choir', 0],
  insight: ['celesta', 'harp', 0],
  cleanse: ['flute', 'chimes', 1],
  opening: ['zither', 'bell', 0],
  shelter: ['strings', 'bell', 0],
  bombard: ['horns', 'kettle', -1],
  ward: ['harp', 'bell', 0],
  battleCry: ['horns', 'drums', -1],
  recovery: ['flute', 'celesta', 0],
  wash: ['flute', 'harp', 0],
  drizzle: ['bamboo', 'harp', 0],
  sparks: ['horns', 'drums', 0],
  freeze: ['celesta', 'chimes', 1],
  fate: ['dulcimer', 'harp', 0],
  fallenStar: ['lute', 'drums', 0],
  snowfall: ['zither', 'chimes', 0],
  dusk: ['horns', 'drums', 0],
  cloudRobe: ['harp', 'choir', 0],
  shadow: ['fiddle', 'plucks', 0],
  tides: ['dulcimer', 'harp', 0],
  suns: ['horns', 'drums', 0],
  decree: ['celesta', 'harp', 0],
  dawnBell: ['harp', 'bell', 0],
  mist: ['harp', 'choir', 0],
  mountainRobe: ['flute', 'celesta', 0],
  wineCourage: ['horns', 'drums', -1],
  droppedStitches: ['dulcimer', 'kettle', 0],
  eveningRobe: ['harp', 'bell', 0],
  thinIce: ['celesta', 'chimes', 1],
  wetStockings: ['harp', 'bell', 0],
  stillWater: ['flute', 'celesta', 0],
  wayHome: ['flute', 'celesta', 0],
  unseenSteps: ['zither', 'chimes', 0],
  tracklessSnow: ['flute', 'celesta', 0],
  jadeDew: ['bamboo', 'harp', 0],
  evergreen: ['horns', 'drums', -1],
  hoarfrost: ['dulcimer', 'harp', 0],
  coldVoice: ['horns', 'drums', -1],
  crucible: ['horns', 'drums', 0],
  trueFire: ['harp', 'bell', 0],
  moonlight: ['harp', 'bell', 0],
  yinYang: ['zither', 'bell', 0],
  fourBeasts: ['harp', 'bell', 0],
  sevenSteps: ['harp', 'bell', 0],
  nineHalls: ['harp', 'bell', 0],
  threeInPeace: ['harp', 'bell', 0],
  fiveElements: ['harp', 'bell', 0],
  noEscape: ['harp', 'bell', 0],
  gateOfLife: ['harp', 'bell', 0],
  noStarMissing: ['harp', 'bell', 0],
}

/** each rhythm takes two and a half beats */
const RHYTHMS = ['_ _ _ .', '. _ ', '_. = . =', '= = _ .', '_ . _', '_ = = .', '= _ = .', '. = ='] as const
const HIGHEST = 8

/** writes a step of the scale, counted from the lowest */
const written = (step: number): string =>
  `${SCALE[step % SCALE.length] ?? 1}${"'".repeat(Math.floor(step / SCALE.length))}`

/** Makes a motif that leaps first and then settles on its last tone. */
function motif(random: Random, last: number): string {
  const lengths = pick(RHYTHMS, random).trim().split(' ')
  let step = last
  const steps = [last]
  while (steps.length < lengths.length) {
    const leap = (1 + Math.floor(random() * 3)) * (random() < 0.5 ? -1 : 1)
    step = step + leap < 0 || step + leap > HIGHEST ? step - leap : step + leap
    steps.unshift(step)
  }
  return lengths
    .map((length, i) => `${i === lengths.length - 1 ? '~' : ''}${written(steps[i] ?? 0)}${length}`)
    .join(' ')
}

function voiceOf(name: string, [lead, second, octave]: Band, last: number): Effect {
  const random = randomFrom(`voice ${name}`)
  return {
    over: 5,
    seconds: 1.75,
    takes: [
      [
        { by: lead, tune: motif(random, last), octave, level: 0 },
        { by: second, tune: `0 ${1 + Math.floor(random() * 2)}`, level: -7 },
      ],
    ],
  }
}

const companions = [
  ...fairyDesigns.map((one) => ['fairy', one] as const),
  ...matrixDesigns.map((one) => ['matrix', one] as const),
]

/** motifs, by the name in the tables */
export const voices: { readonly [name: string]: Effect } = Object.fromEntries([
  ...roster.map(({ id, name, camp, orienta }) => [
    `partner_${id}`,
    voiceOf(name, OF_CLASSES[orienta - 1] as Band, camp + 1),
  ]),
  ...powerDesigns.map(({ id, name, quality, skill }) => [`beauty_${id}`, voiceOf(name, OF_KINDS[skill[0]], quality)]),
  ...companions.map(([kind, { id, name, quality, skills }]) => [
    `${kind}_${id}`,
    voiceOf(name, OF_KINDS[skills[0]?.[0] ?? 'mend'], quality),
  ]),
])
