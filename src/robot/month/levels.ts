// Spends spirit energy, which all levels share: the ladder with the least progress goes first, so that none stays behind.
import { Ask } from '../../../proto'
import { cfg } from '../../../world/config'
import type { Player } from '../../../world/Player'
import type { ItemPair } from '../../app/cfg/rows'
import { FRUIT } from '../../app/items/things'
import { type Asking, membersOf, type Press } from './gathering'

interface Climb {
  readonly top: number
  readonly level: () => number | undefined
  readonly presses: (count: number) => readonly Press[]
  /** how little the ladder helps at first: such a ladder is climbed late */
  readonly late?: number
}

/** steps into which a ladder is divided */
const STEPS = 50
const PIECES = [1, 2, 3, 4] as const
/** weights of gear, and of things that only support the line-up */
const [WORN, BESIDE] = [0.7, 0.5] as const

const lastOf = (table: string, subTable: string): number =>
  Number(
    cfg
      .get(table as 'Role')
      .get(subTable as 'Practice')
      .getLast()?.id ?? 1,
  )

/** Raises the gear of all members evenly, because a fight is lost where the weakest member falls. */
function gear(player: Player): Climb {
  const levelsOf = (code: number): number =>
    (player.facts.partners[code]?.sub_equipments ?? []).reduce((sum, { level = 0 }) => sum + level, 0)
  const barest = (): number => membersOf(player).sort((a, b) => levelsOf(a) - levelsOf(b))[0] ?? 0
  const equipments = (count: number) => PIECES.map((key) => ({ key, value: Math.ceil(count / PIECES.length) }))
  return {
    top: PIECES.length * lastOf('Equip', 'EquipUpgrade'),
    level: () => levelsOf(barest()),
    presses: (count) => [[Ask.strengthenAllGear, { uid: barest(), equipments: equipments(count) }]],
    late: WORN,
  }
}

/** Returns the ladder of one kind of companions. */
function companions(
  { facts }: Player,
  kind: 121 | 122 | 124,
  topOf: (code: number) => number | undefined,
  presses: (code: number, count: number) => Press[],
): Climb[] {
  const levelOf = (code: number): number | undefined => {
    const one: { level?: number; level_id?: number } | undefined = facts.companions[kind][code]
    return one?.level ?? one?.level_id
  }
  return Object.keys(facts.companions[kind])
    .map(Number)
    .map((code) => ({
      top: topOf(code) ?? 1,
      level: () => levelOf(code),
      presses: (count) => presses(code, count),
      late: BESIDE,
    }))
}

/** Raises each companion to the last level of its quality. */
function allCompanions(player: Player): Climb[] {
  const [beauty, fairy] = [cfg.get('Beauty'), cfg.get('Fairy')]
  return [
    ...companions(
      player,
      121,
      (code) => beauty.get('Config').max_lv[beauty.get('Beauty').get(code)?.quality ?? 0],
      (code, count) => [[Ask.levelPower, { code, count }]],
    ),
    ...companions(
      player,
      122,
      (code) => fairy.get('Config').max_lv[fairy.get('Fairy').get(code)?.quality ?? 0],
      (code, count) => [
        [Ask.levelFairy, { code, count }],
        [Ask.breakFairy, { code }],
      ],
    ),
    ...companions(
      player,
      124,
      () => lastOf('Precious', 'PreciousUp'),
      (code, count) => [[Ask.levelPrecious, { code, count }]],
    ),
  ]
}

/** Raises the hero only when his level limits his partners, since he gains little himself. */
function hero(player: Player): Climb {
  const level = (): number => player.facts.hero.level ?? 1
  const isInTheWay = (): boolean =>
    membersOf(player).some((code) => (player.facts.partners[code]?.level ?? 0) >= level())
  return {
    top: lastOf('Role', 'Practice'),
    level,
    presses: (count) =>
      isInTheWay()
        ? [
            [Ask.levelHero, { count }],
            [Ask.breakHero, { msg: 1 }],
          ]
        : [],
  }
}

/** levels before a break at which the player begins to save for it */
const SOON = 2

const countIn = (costs: readonly ItemPair[] | undefined, thing: number): number =>
  costs?.find(([code]) => code === thing)?.[1] ?? 0

/** Returns the amount of an item that is kept for the hero's next break. */
function keptFor({ facts }: Player, thing: number): number {
  const { level = 1, break_level = 0 } = facts.hero
  const levels = cfg.get('Role').get('Practice')
  const isNear = (levels.get(level + SOON, 1)?.breakthrough ?? 0) > break_level
  return isNear ? countIn(cfg.get('Role').get('PracticeBreak').get(break_level, 1)?.break_cost, thing) : 0
}
/** Tells whether the player can spend so many and still has enough for the hero's next break. */
export const canSpare = (player: Player, thing: number, count = keptFor(player, thing) / 2): boolean =>
  player.count(thing) - count >= keptFor(player, thing)

/** Returns the fruits that the next realm needs. */
function fruitsForRealm({ facts }: Player): number {
  const stage = (facts.hero.refining_break_level ?? 0) + 1
  return countIn(cfg.get('Role').get('RefiningBreak').get(stage)?.break_cost, FRUIT)
}

const realm = (player: Player): Climb => ({
  top: lastOf('Role', 'Refining'),
  level: () => player.facts.hero.refining_level,
  presses: (count) => [
    [Ask.refineRealm, { count }],
    ...(canSpare(player, FRUIT, fruitsForRealm(player)) ? [[Ask.breakRealm, { type: 1 }] as const] : []),
  ],
  late: BESIDE,
})

const climbs = (player: Player): Climb[] => [
  hero(player),
  ...membersOf(player).map(
    (code): Climb => ({
      top: lastOf('Partner', 'PartnerLv'),
      level: () => player.facts.partners[code]?.level,
      presses: (count) => [
        [Ask.levelPartner, { code, count }],
        [Ask.breakPartner, { code }],
      ],
    }),
  ),
  gear(player),
  realm(player),
  ...allCompanions(player),
]

const heightOf = ({ top, level, late = 1 }: Climb): number => ((level() ?? 0) / top) ** late

/** Raises levels until the player can't pay any more. */
export function levelAll(player: Player, ask: Asking): void {
  let growing = climbs(player)
  while (growing.length > 0) {
    const next = growing.reduce((lowest, one) => (heightOf(one) < heightOf(lowest) ? one : lowest))
    const many = Math.ceil(next.top / STEPS)
    const isRisen = [...next.presses(many), ...next.presses(1)].some(([id, body]) => ask(id, body))
    growing = isRisen ? growing : growing.filter((one) => one !== next)
  }
}
