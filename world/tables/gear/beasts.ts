import { table } from '../../table'
import { uiidOf } from '../../views'
import { DEW } from '../welfare/things'
import { ATTACK, DEFENCE, fromTo, HP, rising, SPEED } from './growth'
import { gearSkill } from './skills'

const SUITS = ['睚眦', '狻猊'] as const
const HOLES = [
  ['之齿', ATTACK, 45],
  ['之鳞', DEFENCE, 25],
  ['之骨', HP, 450],
  ['之瞳', SPEED, 3],
] as const
/** the worth in the score, counted in attack as combat power does */
const WORTH = { [ATTACK]: 1, [DEFENCE]: 1.5, [HP]: 0.13, [SPEED]: 2.7 } as const
/** 1% of a partner's attack after some three days */
const RATE_WORTH = 200
const QUALITIES = fromTo(3, 6)
const LAST_LEVEL = 60
/** Up to this level random attributes rise, too; above it the soul's main attribute does, faster and faster. */
export const ROLLS_UNTIL = 20
/** attributes that a soul can roll: [id, value at birth, worth in the score] */
const RANDOM = [
  [HP, 250, WORTH[HP]],
  [ATTACK, 25, WORTH[ATTACK]],
  [DEFENCE, 15, WORTH[DEFENCE]],
  [2315, 0.0125, RATE_WORTH],
  [2305, 0.0125, RATE_WORTH],
  [2311, 0.0125, RATE_WORTH],
] as const
/** the share of its first value by which one of them rises */
const RAISE = 0.6

const forQualities = <T>(name: string, worth: (quality: number) => T) =>
  Object.fromEntries(QUALITIES.map((quality) => [`${name}${quality}`, worth(quality)]))

/** The fourth digit of a code is the quality. */
export const beastSoulCode = (quality: number, suit: number, hole: number): number =>
  38000000 + quality * 10000 + suit * 1000 + hole * 100

/** the last digits differ from those of rolled souls */
export const PRESET_SOUL = beastSoulCode(6, 1, 1) + 99

export const beastTables = [
  table(
    'MonsterSoul',
    'MonsterSoul',
    QUALITIES.flatMap((quality) =>
      SUITS.flatMap((suit, at) =>
        HOLES.map(([part, attribute, worth], hole) => ({
          id: beastSoulCode(quality, at + 1, hole + 1),
          name: `${suit}${part}`,
          quality,
          hole: hole + 1,
          belong: at + 1,
          attribute_1: { [attribute]: worth * quality },
          point: WORTH[attribute],
          dec: `${suit}残魂所化。`,
        })),
      ),
    ),
  ),
  table(
    'MonsterSoul',
    'MonsterSoulLv',
    fromTo(0, LAST_LEVEL).map((level) => ({
      id: level,
      main_up: 0.15 * rising(level, ROLLS_UNTIL),
      ...(level > 0 && level <= ROLLS_UNTIL && level % 4 === 0 && { extra_up: RAISE }),
      ...forQualities('exp_', (quality) => (level === 0 ? 0 : 40 * quality * level)),
      ...forQualities('exp_all_', (quality) => 20 * quality * level * (level + 1)),
    })),
  ),
  table(
    'MonsterSoul',
    'Extra',
    QUALITIES.map((quality) => ({
      id: quality,
      exp: 50 * quality,
      extra_attribute_limit: quality - 2,
      lab: `${quality - 2}条`,
    })),
  ),
  table(
    'MonsterSoul',
    'ExtraValue',
    RANDOM.map(([id, roll, worth]) => ({
      id,
      extra_point: worth,
      extra_attribute: roll,
    })),
  ),
  table(
    'MonsterSoul',
    'MonsterSoulGroup',
    SUITS.flatMap((suit, at) =>
      [2, 4].map((pieces) => ({
        id: at + 1,
        cid: pieces,
        group_name: suit,
        // the second half of a suit is worth as much as another pair, and teaches something
        ...Object.fromEntries(
          fromTo(2, 6).flatMap((tier) => [
            [`suit_${tier}`, { [ATTACK]: 60 * tier }],
            ...(pieces === 4 ? [[`suit_all_${tier}`, gearSkill('beastSuits', at, tier - 1)]] : []),
          ]),
        ),
      })),
    ),
  ),
  table('MonsterSoul', 'CustomMonsterSoul', [
    { id: PRESET_SOUL, extra_value1: HP, extra_value2: ATTACK, extra_value3: 2305, extra_value4: 2311, lab: '4条' },
  ]),
  table('MonsterSoul', 'Config', {
    exp_change: 0.8,
    exp_materials: { [DEW]: 100 },
    get_way: String(uiidOf('BeastSoulCopyPage')),
    tips_dec: '同脉兽魂相伴，可激发其力。',
  }),
  table('Systemopen', 'SystemOpen', [{ id: String(uiidOf('BeastSoulCopyPage')), name: '魂域' }]),
]
